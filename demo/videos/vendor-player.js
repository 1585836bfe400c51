// The video vendor's player, which other pages run as their own: here the small one in a frame.
window.bc = (place) => {
  const frame = document.createElement('iframe');
  frame.src = `/videos/embed/${place.dataset.videoId}`;
  frame.allow = 'autoplay; fullscreen';
  frame.style = 'width: 100%; height: 100%; border: 0';
  place.style = 'display: block; height: 100%';
  place.append(frame);
  return {
    on: (_event, listener) => frame.addEventListener('load', listener),
    muted: () => undefined,
    play: () => frame.contentDocument.getElementById('play').click(),
    requestFullscreen: () => frame.requestFullscreen(),
  };
};
