import {axios} from '@/platform/http';

import {addJitter, sleep} from './timing';

/** Delay in milliseconds. Gives phones time to reconnect after switching networks. */
const retryDelay = 500;
/** Timeout in milliseconds. On busy phones, a request can fail this much later than its timeout. */
const timeoutTolerance = 2000;

/** True after a failed retry, until a request succeeds. */
let isServerUnreachable = false;

const isNetworkError = (error: unknown) => axios.isAxiosError(error) && error.code === 'ERR_NETWORK';

/**
 * Detects timeouts by their duration, because Android reports them as network errors. A much longer duration means that
 * the app was in the background.
 */
const isTimeout = (error: unknown, duration: number) =>
  axios.isAxiosError(error) && Math.abs(duration - (error.config?.timeout || Infinity)) < timeoutTolerance;

/**
 * Retries a request once after a network error. Use it only for requests that don't change data on the server.
 *
 * Doesn't retry after a timeout, because the player would wait twice as long. During an outage, doesn't retry at all,
 * to avoid additional load.
 */
export async function retryOnNetworkError<Response>(sendRequest: () => Promise<Response>) {
  const startTime = performance.now();
  try {
    const response = await sendRequest();
    isServerUnreachable = false;
    return response;
  } catch (error) {
    if (!isNetworkError(error) || isServerUnreachable) throw error;
    if (isTimeout(error, performance.now() - startTime)) throw error;
  }

  await sleep(addJitter(retryDelay));
  return sendRequest().catch(error => {
    isServerUnreachable = isNetworkError(error);
    throw error;
  });
}
