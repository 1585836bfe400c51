// The library of the outside identity service, in small. The app runs it only with the hash that the
// edition names: after a change here "npm run config" says the new one.
window.sheerId = {
  setOptions() {},
  loadInlineIframe(place, address) {
    const frame = document.createElement('iframe');
    Object.assign(frame, { src: address, title: 'Identity check', className: 'sid-frame' });
    place.replaceChildren(frame);
    return {
      setViewModel(person) {
        frame.addEventListener('load', () =>
          frame.contentWindow.postMessage(person, new URL(frame.src).origin),
        );
      },
    };
  },
};
