require('./src/platform/browser.css');

// Toy screens for the tests of the navigation layer, a gallery of what screens are made of, and addresses that open a
// screen as a player. No release build knows them.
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

// The first styles make a browser fail at rules that only others know. To say where, Chromium would read this whole
// script once more, for longer than all else takes, if the script itself were still running.
if (process.env.EXPO_OS === 'web') queueMicrotask(start);
else start();
