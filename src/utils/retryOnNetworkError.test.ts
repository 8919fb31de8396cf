/*
 * Lets the first request fail after a given time on a fake clock, and counts the requests to see
 * whether a second one followed.
 */
import {AxiosError, type InternalAxiosRequestConfig} from 'axios';

import {retryOnNetworkError} from './retryOnNetworkError';

afterEach(() => jest.useRealTimers());

test.each([
  ['retries a request if a network error occurs long before its timeout', 1000, 2],
  ['does not retry a request after a timeout, which Android reports as a network error', 30_100, 1],
  ['retries a request that failed long after its timeout, because the app was in the background', 60_000, 2],
])('retryOnNetworkError %s', async (_, duration, expectedRequests) => {
  jest.useFakeTimers({advanceTimers: 100});
  const config = {timeout: 30_000} as InternalAxiosRequestConfig;
  const sendRequest = jest
    .fn(async () => 'response')
    .mockImplementationOnce(async () => {
      // With the timeout of 30,000 ms, a failure at 30,100 ms is within the tolerance of 2000 ms
      // and counts as a timeout. One at 60,000 ms is too far off, so it is retried.
      jest.advanceTimersByTime(duration);
      throw new AxiosError('Network Error', 'ERR_NETWORK', config);
    });
  // The second request succeeds. If it failed too, the module would remember an outage and stop
  // retrying in later rows.
  await retryOnNetworkError(sendRequest).catch(() => undefined);
  expect(sendRequest).toHaveBeenCalledTimes(expectedRequests);
});
