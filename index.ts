require('./src/platform/browser.css');

/**
 * Starts the app. In sandbox builds, the URL can also start the test harness of the navigation or the component
 * gallery, or open a certain screen as a certain player. Release builds don't contain this code.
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

// In browsers, the app starts in a microtask, after this script has ended. The app's first styles contain CSS rules
// that some browsers reject with an error. To locate such an error while a script is running, Chromium parses the whole
// script again, which takes longer than the rest of the start.
if (process.env.EXPO_OS === 'web') queueMicrotask(start);
else start();
