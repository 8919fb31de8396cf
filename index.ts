require('./src/platform/browser.css');

/**
 * Starts the app. In sandbox builds, the URL can open the navigation test harness, the component gallery, or a specific
 * screen instead. Release builds don't contain this code.
 */
function start() {
  if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.search.includes('harness=navigation')) {
    require('expo').registerRootComponent(require('./src/testing/NavigationHarness').NavigationHarness);
  } else if (
    process.env.EXPO_PUBLIC_SANDBOX &&
    /[?&](gallery|signedInAs|screen)\b/.test(globalThis.location?.search)
  ) {
    require('./src/main/openFromUrl');
  } else {
    require('./src/main');
  }
}

// In browsers, start the app after this script has finished. The app's first styles contain CSS rules that Chromium
// rejects with an error. If the script were still running, Chromium would parse all of it again to locate the error,
// which takes longer than the rest of the startup.
if (process.env.EXPO_OS === 'web') queueMicrotask(start);
else start();
