import {AxiosError, type InternalAxiosRequestConfig} from 'axios';

import {retryOnNetworkError} from './retryOnNetworkError';

afterEach(() => jest.useRealTimers());

test.each([
  ['is read once more when the connection breaks', 1000, 2],
  ['is not waited for twice when its time is over, which Android tells alike', 30_100, 1],
  ['while the player was elsewhere for long is read once more', 60_000, 2],
])('what gets lost %s', async (_, duration, times) => {
  jest.useFakeTimers({advanceTimers: 100});
  const config = {timeout: 30_000} as InternalAxiosRequestConfig;
  const read = jest
    .fn(async () => 'a page')
    .mockImplementationOnce(async () => {
      jest.advanceTimersByTime(duration);
      throw new AxiosError('Network Error', 'ERR_NETWORK', config);
    });
  await retryOnNetworkError(read).catch(() => undefined);
  expect(read).toHaveBeenCalledTimes(times);
});
