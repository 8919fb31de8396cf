import {act, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';

import type {WebViewInputs} from '@/navigation/modals';

import {GenericWebView} from './GenericWebView';
import {ProviderPage} from './ProviderPage';

const sandbox = globalThis.__sandbox!;
const source = 'https://a.example/terms';

const show = (inputs: Partial<WebViewInputs> = {}) =>
  render(<GenericWebView source={source} {...inputs} componentId="@general/webview" instanceId="w1" />);
const page = () => screen.UNSAFE_getAllByProps({textZoom: 100})[0]!.props;
const asksFor = (url: string, isTopFrame = true) => page().onShouldStartLoadWithRequest({url, isTopFrame});

beforeEach(() => sandbox.reset());

test('a page whose links belong outside still loads itself, what it redirects to, and its frames', () => {
  show({isUrlExternal: true});
  expect(asksFor(source)).toBe(true);
  expect(asksFor('https://www.a.example/terms/')).toBe(true);
  act(() => page().onLoadEnd());

  expect(asksFor('https://video.example', false)).toBe(true);
  expect(sandbox.getCalls('links.open')).toEqual([]);
  expect(asksFor('https://b.example')).toBe(false);
  expect(sandbox.getCalls('links.open')).toEqual([['https://b.example']]);
});

test('other pages open their links inside', () => {
  show();
  act(() => page().onLoadEnd());
  expect(asksFor('https://b.example')).toBe(true);
});

test('the strip goes once the first page is there or has failed, and never comes back', () => {
  jest.useFakeTimers();
  show();
  act(() => jest.advanceTimersByTime(5000));
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();

  act(() => page().onLoadEnd());
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByRole('progressbar')).toBeNull();

  act(() => page().onLoadEnd());
  expect(screen.queryByRole('progressbar')).toBeNull();
  jest.useRealTimers();
});

test("a payment page of which a part never comes doesn't stay hidden behind its spinner", () => {
  jest.useFakeTimers();
  render(<ProviderPage source={{uri: source}} />);
  const cover = () => StyleSheet.flatten(screen.getByLabelText('Loading').parent!.parent!.props.style);
  expect(cover().backgroundColor).toBeDefined();
  act(() => jest.advanceTimersByTime(10_000));
  expect(cover()).toMatchObject({pointerEvents: 'none'});
  expect(cover().backgroundColor).toBeUndefined();

  act(() => page().onLoadEnd());
  expect(screen.queryByLabelText('Loading')).toBeNull();
  jest.useRealTimers();
});
