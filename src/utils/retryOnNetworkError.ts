import {axios} from '@/platform/http';

import {addJitter, sleep} from './timing';

/** In milliseconds. By then, a phone that switches networks is usually connected again. */
const retryDelay = 500;
/** In milliseconds. Busy phones report a timeout up to this much later. */
const timeoutTolerance = 2000;

/** Whether the last retry failed too, and no request has succeeded since. */
let isServerUnreachable = false;

const isNetworkError = (error: unknown) => axios.isAxiosError(error) && error.code === 'ERR_NETWORK';

/**
 * Detects timeouts by the duration of the request, because Android reports them as network errors. Much longer
 * durations aren't timeouts. They occur after the app was in the background.
 */
const isTimeout = (error: unknown, duration: number) =>
  axios.isAxiosError(error) && Math.abs(duration - (error.config?.timeout || Infinity)) < timeoutTolerance;

/**
 * Sends a request again after a network error, because short interruptions are common when many phones share a network.
 * Doesn't retry after a timeout, because the player would wait twice as long. During an outage, sends each request only
 * once to avoid additional load. Use it only for requests that change nothing on the server.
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
