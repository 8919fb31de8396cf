/*
 * Checks that `useThrottledPress` and `useDebouncedCallback` measure time with a clock that
 * doesn't jump. Fake timers let `setSystemTime` change `Date.now()` without affecting
 * `performance.now()`, which the hooks read.
 */
import {act, renderHook} from '@testing-library/react-native';

import {useDebouncedCallback} from './useDebouncedCallback';
import {useThrottledPress} from './useThrottledPress';

const HOUR = 3_600_000;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('useThrottledPress accepts another press after 500 ms, even if the system clock moves back', () => {
  const pay = jest.fn();
  const {result} = renderHook(() => useThrottledPress());
  result.current(pay);
  // With `Date.now()`, the elapsed time would be negative, and presses would be ignored for about
  // an hour.
  jest.setSystemTime(Date.now() - HOUR);
  result.current(pay);
  expect(pay).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(500);
  result.current(pay);
  expect(pay).toHaveBeenCalledTimes(2);
});

test('useDebouncedCallback runs the action after the maximum wait, even if the system clock moves back', () => {
  const action = jest.fn();
  const {result} = renderHook(() => useDebouncedCallback(action, 500, 1000));
  result.current();
  jest.setSystemTime(Date.now() - HOUR);
  // The calls come at 0, 400, 800 and 1200 ms. At 800 ms only 200 ms of the maximum wait are left,
  // so the action runs at 1000 ms. The last call starts a new wait, which is still pending at the
  // end.
  for (let i = 0; i < 3; i += 1) {
    act(() => jest.advanceTimersByTime(400));
    result.current();
  }
  expect(action).toHaveBeenCalledTimes(1);
});
