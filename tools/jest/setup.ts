const {existsSync, readdirSync} = require('node:fs');
const {join} = require('node:path');

// jest-expo has no XMLHttpRequest and its fetch is a native module's; with this one, requests reach a real
// server the way they do on phones.
globalThis.XMLHttpRequest = require('xhr2');

// React asks for the time at each component, and the mock that stands there would keep a record of every call.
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
// Fields have it on phones.
Object.assign(require('@react-native/jest-preset/jest/MockNativeMethods').default, {setSelection() {}});
// Nothing has a size here, so that the real one would show no rows.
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
// The native half of an SDK is missing here, so each service takes what it has for browsers.
const services = join(__dirname, '../../src/platform');
for (const service of readdirSync(services)) {
  const sdk = join(services, service, 'sdk');
  if (existsSync(`${sdk}.ts`)) jest.doMock(sdk, () => jest.requireActual(`${sdk}.ts`));
}
// The player looks at what is tested.
require('react-native').AppState.currentState = 'active';
