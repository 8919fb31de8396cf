import {axios} from '@/platform/http';

import {addJitter, sleep} from './timing';

/** In milliseconds. A phone that changes networks has its next connection by then, as a rule. */
const pause = 500;
/** In milliseconds. How late a busy phone tells that a time limit is over. */
const delay = 2000;

/** A second try got lost as well, and nothing has been read since. */
let isOutOfReach = false;

const isLost = (cause: unknown) => axios.isAxiosError(cause) && cause.code === 'ERR_NETWORK';

/**
 * Android tells of a time limit as of a broken connection, and nobody waits for two of them. What broke while the player
 * was elsewhere takes any time.
 */
const wasGivenUp = (cause: unknown, duration: number) =>
  axios.isAxiosError(cause) && Math.abs(duration - (cause.config?.timeout || Infinity)) < delay;

/**
 * Reads once more when the connection breaks before there is an answer. Where many phones share a network that happens
 * all evening, and pages would close for it or say that they failed. In an outage a second try would only add to it.
 */
export async function retryOnNetworkError<Answer>(read: () => Promise<Answer>) {
  const begun = performance.now();
  try {
    const answer = await read();
    isOutOfReach = false;
    return answer;
  } catch (cause) {
    if (!isLost(cause) || isOutOfReach || wasGivenUp(cause, performance.now() - begun)) throw cause;
  }
  await sleep(addJitter(pause));
  return read().catch(cause => {
    isOutOfReach = isLost(cause);
    throw cause;
  });
}
