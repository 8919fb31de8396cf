// Tests of the navigation layer show toy screens instead of the client's; no release build knows them.
if (process.env.EXPO_PUBLIC_SANDBOX && globalThis.location?.search.includes('harness=navigation')) {
  require('expo').registerRootComponent(require('./src/platform/navigation/harness').NavigationHarness);
} else {
  require('./src/app');
}
