// Runs in web views that are too old for the app, so it keeps to old syntax.
document.addEventListener('deviceready', function () {
  var plugins = (window.Capacitor && window.Capacitor.Plugins) || {};
  if (plugins.ErrorReporter) plugins.ErrorReporter.init();
  if (!plugins.WebViewChecker) return;
  plugins.WebViewChecker.getCurrentWebViewPackageInfo().then(
    function (info) {
      if (info && Number(info.versionName.split('.')[0]) < 51)
        document.getElementById('webview-outdated-overlay').style.display = 'flex';
    },
    function () {
      // Nobody knows the version: the app may still work.
    },
  );
});
