/*
 * Counts how often a read is sent when it fails with a network error: twice after one second, but
 * once after 30 seconds.
 */
import {AxiosError} from 'axios';

import {readAgainIfLost} from './readAgainIfLost';

afterEach(() => jest.useRealTimers());

test.each([
  ['is read once more when the connection breaks', 1000, 2],
  ['is not waited for twice when its time is over, which Android tells alike', 30_000, 1],
])('what gets lost %s', async (_, duration, times) => {
  jest.useFakeTimers({advanceTimers: 100});
  const read = jest.fn(async () => {
    // Moves the fake clock, so that the read seems to take `duration` without a real wait.
    jest.advanceTimersByTime(duration);
    throw new AxiosError('Network Error', 'ERR_NETWORK');
  });
  await expect(readAgainIfLost(read)).rejects.toThrow('Network Error');
  expect(read).toHaveBeenCalledTimes(times);
});
