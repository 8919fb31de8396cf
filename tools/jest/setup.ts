const {existsSync, readdirSync} = require('node:fs');
const {join} = require('node:path');

// Lets tests send real HTTP requests. jest-expo has no XMLHttpRequest, and its `fetch` needs a native module.
globalThis.XMLHttpRequest = require('xhr2');

// Replaces React Native's mock of `performance.now`, which records every call. This is slow, because React calls it for
// each rendered component.
Object.assign(performance, {now: Date.now});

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
jest.mock('react-native-webview', () => {
  const {Component, createElement} = jest.requireActual('react');
  class WebView extends Component {
    injectJavaScript() {}
    requestFocus() {}
    render = () => createElement(jest.requireActual('react-native').View, this.props);
  }
  return {WebView};
});
// React Native's mock of text fields lacks this method.
Object.assign(require('@react-native/jest-preset/jest/MockNativeMethods').default, {setSelection() {}});
// The real FlashList would render no rows, because views have no size in unit tests.
jest.mock('@shopify/flash-list', () => {
  const {FlatList} = jest.requireActual('react-native');
  class FlashList extends FlatList {
    static defaultProps = {initialNumToRender: 100};
    getAbsoluteLastScrollOffset = () => 0;
    getFirstItemOffset = () => 0;
    prepareForLayoutAnimationRender() {}
    scrollToTop() {}
  }
  return {FlashList};
});
// Use the web version of each SDK, because native modules don't exist in unit tests.
const platformFolder = join(__dirname, '../../src/platform');
for (const service of readdirSync(platformFolder)) {
  const sdk = join(platformFolder, service, 'sdk');
  if (existsSync(`${sdk}.ts`)) jest.doMock(sdk, () => jest.requireActual(`${sdk}.ts`));
}

require('react-native').AppState.currentState = 'active';
