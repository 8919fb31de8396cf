import {axios} from '@/platform/http';

import {addJitter, sleep} from './timing';

/** In milliseconds. By then, a phone that switches networks is usually connected again. */
const retryDelay = 500;
/** In milliseconds. On busy phones, a request can fail this much later than its timeout. */
const timeoutTolerance = 2000;

/** True after a failed retry, until a request succeeds. */
let isServerUnreachable = false;

const isNetworkError = (error: unknown) => axios.isAxiosError(error) && error.code === 'ERR_NETWORK';

/**
 * Compares the duration with the timeout, because Android reports timeouts as network errors. If the duration is much
 * longer, the app was in the background.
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
