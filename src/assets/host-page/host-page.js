// Runs in web views that are too old for the app, so it keeps to old syntax.

// The page itself shows the shape of the first screen, as the first edition draws it.
(function () {
  var edition = document.querySelector('meta[name=edition]');
  if (edition && edition.content !== 'lmapp') return;
  if (/^\/(app\/home)?$/.test(location.pathname)) document.documentElement.className += ' at-home';
  if (/\/performances\/\d+(\/\d+)?$/.test(location.pathname))
    document.documentElement.className += ' at-event';
})();

// Whoever asks first for the device's language waits for all that the browser knows of languages.
// Now there is time: the app is still on its way.
setTimeout(function () {
  if (window.Intl) new Intl.DateTimeFormat();
});

function tellOutdated() {
  document.getElementById('webview-outdated-overlay').style.display = 'flex';
}

// Where one of them is missing, the app's scripts can't be read, and the page would stay empty.
document.addEventListener('DOMContentLoaded', function () {
  if (!window.structuredClone || !window.OffscreenCanvas) tellOutdated();
});

// What the page itself names is asked for again when the network has lost it: nobody else could.
document.addEventListener(
  'error',
  function (event) {
    var lost = event.target;
    var isStart = lost.type === 'module';
    if (!isStart && lost.rel !== 'stylesheet') return;
    // Its own files lie beside the page. Others may be refused: whoever adds them looks after them.
    if (/^(\w+:|\/)/.test(lost.getAttribute(isStart ? 'src' : 'href'))) return;
    // What is missing for good is not asked for all the time.
    var isSecond = performance.getEntriesByType('navigation')[0].type === 'reload';
    (function askAgain() {
      setTimeout(
        function () {
          fetch(lost.src || lost.href, { method: 'HEAD', cache: 'no-store' }).then(function (
            answer,
          ) {
            if (answer.status >= 500) askAgain();
            else if (isStart) location.reload();
            else if (answer.ok) lost.replaceWith(lost.cloneNode());
          }, askAgain);
        },
        isSecond ? 30000 : 2000,
      );
    })();
  },
  true,
);

document.addEventListener('deviceready', function () {
  var plugins = (window.Capacitor && window.Capacitor.Plugins) || {};
  if (plugins.ErrorReporter) plugins.ErrorReporter.init();
  if (!plugins.WebViewChecker) return;
  plugins.WebViewChecker.getCurrentWebViewPackageInfo().then(
    function (info) {
      if (info && Number(info.versionName.split('.')[0]) < 51) tellOutdated();
    },
    function () {
      // Nobody knows the version: the app may still work.
    },
  );
});
