import {act, renderHook} from '@testing-library/react-native';

import {useDebouncedCallback} from './useDebouncedCallback';
import {useThrottledPress} from './useThrottledPress';

const HOUR = 3_600_000;

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('presses count again soon, also after the clock was set back', () => {
  const pay = jest.fn();
  const {result} = renderHook(() => useThrottledPress());
  result.current(pay);
  jest.setSystemTime(Date.now() - HOUR);
  result.current(pay);
  expect(pay).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(500);
  result.current(pay);
  expect(pay).toHaveBeenCalledTimes(2);
});

test('what is put off is done in time, also after the clock was set back', () => {
  const read = jest.fn();
  const {result} = renderHook(() => useDebouncedCallback(read, 500, 1000));
  result.current();
  jest.setSystemTime(Date.now() - HOUR);
  for (let i = 0; i < 3; i += 1) {
    act(() => jest.advanceTimersByTime(400));
    result.current();
  }
  expect(read).toHaveBeenCalledTimes(1);
});
