require('./src/platform/browser.css');

/**
 * Starts the app. In sandbox builds, the URL can open the navigation test harness, the component gallery, or a specific
 * screen instead. Release builds don't contain this code.
 */
function start() {
  if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.search.includes('harness=navigation')) {
    require('expo').registerRootComponent(require('./src/testing/NavigationHarness').NavigationHarness);
  } else if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.href.includes('gallery')) {
    require('./src/gallery');
  } else if (
    process.env.EXPO_PUBLIC_SANDBOX &&
    /[?&](signedInAs|screen)=/.test(globalThis.location?.search)
  ) {
    require('./src/main/openFromUrl');
  } else {
    require('./src/main');
  }
}

// In browsers, start the app after this script has finished. Some browsers throw errors for CSS rules in the app's
// first styles. If a script is still running, Chromium parses all of it again to locate such an error, which takes
// longer than the rest of the startup.
if (process.env.EXPO_OS === 'web') queueMicrotask(start);
else start();
