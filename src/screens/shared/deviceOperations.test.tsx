/*
 * Tests three hooks that react to app state and keyboard events, which the sandbox emits in place
 * of the platform. Fake timers make the keyboard delay measurable to the millisecond.
 */
import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {useAppState} from './useAppState';
import {useKeyboardHeight} from './useKeyboardHeight';
import {useLogSearch} from '@/components/contests/useLogSearch';

const sandbox = globalThis.__sandbox!;

beforeEach(() => {
  sandbox.reset();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('useAppState calls its latest callbacks when the app enters the foreground or the background', () => {
  sandbox.setResult('appState.current', 'active');
  const calls: string[] = [];
  const {rerender, unmount} = renderHook(
    ({name}: {name: string}) =>
      useAppState({
        onReturnToForeground: () => calls.push(`${name} foreground`),
        onBackground: name === 'a' ? () => calls.push(`${name} background`) : undefined,
      }),
    {initialProps: {name: 'a'}},
  );
  const emitStates = (...states: string[]) =>
    states.forEach(state => sandbox.emitEvent('appState.onChange', state));

  // Returning from `inactive` alone isn't a return to the foreground, so the first two states add
  // no call. Only `background` does.
  emitStates('inactive', 'active', 'inactive', 'background');
  // Rerendered while in the background, so the return must call b's callback, not the one from the
  // first render. b has no `onBackground`, so its later move to the background adds nothing.
  rerender({name: 'b'});
  emitStates('active', 'background');
  unmount();
  emitStates('active');
  expect(calls).toEqual(['a foreground', 'a background', 'b foreground']);
});

test('useKeyboardHeight changes immediately when the keyboard opens, and after a delay when it resizes or closes', () => {
  const {result} = renderHook(useKeyboardHeight);
  // Converts keyboard heights to positions on a screen 800 high: a height of 300 starts at 500. A
  // closed keyboard still reports a height of 300, so the hook can't get 0 from `height`.
  const createEvent = (from: number, to: number) => ({
    startCoordinates: {screenY: 800 - from},
    endCoordinates: {screenY: 800 - to, height: to || 300},
  });
  const emit = (name: string, event: object) => act(() => sandbox.emitEvent(`keyboard.${name}`, event));
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

  emit('onShow', createEvent(0, 300));
  expect(result.current).toBe(300);

  // Each resize restarts the 100 ms delay. The second event comes at 99 ms, so the height is still
  // 300 at 198 ms and becomes 350 at 199 ms. The 340 in between never appears.
  emit('onShow', createEvent(300, 340));
  wait(99);
  emit('onShow', createEvent(340, 350));
  wait(99);
  expect(result.current).toBe(300);
  wait(1);
  expect(result.current).toBe(350);

  emit('onShow', createEvent(350, 290));
  wait(100);
  expect(result.current).toBe(290);

  emit('onHide', createEvent(290, 0));
  expect(result.current).toBe(290);
  wait(100);
  expect(result.current).toBe(0);

  emit('onHide', {endCoordinates: {screenY: 0}});
  emit('onShow', createEvent(0, 300));
  wait(100);
  expect(result.current).toBe(0);
});

test('useLogSearch logs the current search term when the keyboard closes', () => {
  const {rerender} = renderHook(useLogSearch, {wrapper, initialProps: {searchKey: 'mlb', searchTerm: 'Jo'}});
  const hideKeyboard = () => sandbox.emitEvent('keyboard.onHide', {});
  // A new term alone logs nothing. Closing the keyboard then logs "Jones" instead of the initial
  // "Jo", so the listener must see the latest props.
  rerender({searchKey: 'mlb', searchTerm: 'Jones'});
  expect(sandbox.getCalls('analytics.logSearch')).toEqual([]);
  hideKeyboard();
  rerender({searchKey: '', searchTerm: 'Smith'});
  hideKeyboard();
  rerender({searchKey: 'mlb', searchTerm: ''});
  hideKeyboard();
  expect(sandbox.getCalls('analytics.logSearch')).toEqual([['mlb-Jones'], ['Smith']]);
});
