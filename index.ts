require('./src/platform/browser.css');

// Toy screens for the tests of the navigation layer, and a gallery of what screens are made of. No release build
// knows them.
if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.search.includes('harness=navigation')) {
  require('expo').registerRootComponent(require('./src/platform/navigation/harness').NavigationHarness);
} else if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.href.includes('gallery')) {
  require('./src/gallery');
} else {
  require('./src/app');
}
