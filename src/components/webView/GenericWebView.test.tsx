/*
 * Drives the two web page screens through the props of the web view they render, without loading a
 * real page. The tests call the load request and load end handlers directly, then check the
 * returned decision, the recorded link openings or the loading indicator. Fake timers take the
 * place of animation and slow loading times.
 */
import {act, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';

import type {WebViewInputs} from '@/navigation/modals';

import {GenericWebView} from './GenericWebView';
import {ProviderPage} from './ProviderPage';

const sandbox = globalThis.__sandbox!;
const source = 'https://a.example/terms';

const show = (inputs: Partial<WebViewInputs> = {}) =>
  render(<GenericWebView source={source} {...inputs} componentId="@general/webview" instanceId="w1" />);
/**
 * Looks the props up afresh on each call. The request handler closes over `hasLoaded`, so props
 * kept from before `onLoadEnd` would still treat links as redirects.
 */
const getWebViewProps = () => screen.UNSAFE_getAllByProps({textZoom: 100})[0]!.props;
const requestLoad = (url: string, isTopFrame = true) =>
  getWebViewProps().onShouldStartLoadWithRequest({url, isTopFrame});

beforeEach(() => sandbox.reset());

test('a web view with isUrlExternal opens links in the browser, but loads redirects and frames itself', () => {
  show({isUrlExternal: true});
  expect(requestLoad(source)).toBe(true);
  expect(requestLoad('https://www.a.example/terms/')).toBe(true);
  act(() => getWebViewProps().onLoadEnd());

  // A frame inside the page passes even after the first load, because only requests of the top
  // frame can count as links.
  expect(requestLoad('https://video.example', false)).toBe(true);
  expect(sandbox.getCalls('links.open')).toEqual([]);
  expect(requestLoad('https://b.example')).toBe(false);
  expect(sandbox.getCalls('links.open')).toEqual([['https://b.example']]);
});

test('a web view without isUrlExternal opens links itself', () => {
  show();
  act(() => getWebViewProps().onLoadEnd());
  expect(requestLoad('https://b.example')).toBe(true);
});

test('the progress bar disappears after the first page load and stays hidden for later pages', () => {
  jest.useFakeTimers();
  show();
  act(() => jest.advanceTimersByTime(5000));
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();

  act(() => getWebViewProps().onLoadEnd());
  // The bar needs 300 ms to fill and 200 ms to fade before it unmounts, so one second is enough.
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByRole('progressbar')).toBeNull();

  act(() => getWebViewProps().onLoadEnd());
  expect(screen.queryByRole('progressbar')).toBeNull();
  jest.useRealTimers();
});

test('a payment page that is still loading after ten seconds becomes visible and accepts taps', () => {
  jest.useFakeTimers();
  render(<ProviderPage source={{uri: source}} />);
  const getOverlayStyle = () =>
    StyleSheet.flatten(screen.getByLabelText('Loading').parent!.parent!.props.style);
  expect(getOverlayStyle().backgroundColor).toBeDefined();
  // A slow page swaps the opaque cover for a style that has no background and lets touches
  // through. The spinner itself stays until `onLoadEnd`.
  act(() => jest.advanceTimersByTime(10_000));
  expect(getOverlayStyle()).toMatchObject({pointerEvents: 'none'});
  expect(getOverlayStyle().backgroundColor).toBeUndefined();

  act(() => getWebViewProps().onLoadEnd());
  expect(screen.queryByLabelText('Loading')).toBeNull();
  jest.useRealTimers();
});
