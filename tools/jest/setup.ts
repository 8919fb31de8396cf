// jest-expo has no XMLHttpRequest and its fetch is a native module's; with this one, requests reach a real
// server the way they do on phones.
globalThis.XMLHttpRequest = require('xhr2');

process.env.EXPO_PUBLIC_SANDBOX ??= 'http://127.0.0.1:1';

jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native-webview', () => ({WebView: require('react-native').View}));
