import {STATUS_CODES} from '@/constants/networking';
import {network} from '@/platform/network';

import {
  isClientError,
  NetworkingError,
  PlayerChangedError,
  NoResponseError,
  isDefiniteFailure,
} from './errors';
import {readTimeout, sleep, withTimeout} from './timing';

/**
 * Time between the two checks, in milliseconds. Slow servers have usually finished by then, and phones that switch
 * networks are connected again.
 */
const recheckDelay = 3000;

type Options = {
  /**
   * Also checks the change if the server rejects it. Set this for changes that the server accepts only once: it rejects
   * a retry even if the first attempt was saved.
   */
  verifyAfterRejection?: boolean;
};

/** Returns how often to check whether the server has saved the change although the request failed. */
function getNeededChecks(
  error: unknown,
  {wasOffline, verifyAfterRejection}: {wasOffline: boolean; verifyAfterRejection: boolean},
): 'none' | 'one' | 'two' {
  if (!(error instanceof NetworkingError) || error instanceof PlayerChangedError) return 'none';
  if (isClientError(error)) return verifyAfterRejection ? 'one' : 'none';
  if (isDefiniteFailure(error)) return 'none';
  if (wasOffline) return 'one';
  // After a network error, or a gateway error (above 500), the server may still be processing the request.
  const hasServerFinished = error.statusCode !== undefined && error.statusCode <= STATUS_CODES.SERVER_ERROR;
  return hasServerFinished ? 'one' : 'two';
}

/**
 * Waits for a request that changes data on the server. If the response is lost, checks with `isSaved` whether the
 * server has saved the change. Rejects if it hasn't, or if the check fails.
 */
export async function ensureSaved(
  change: Promise<unknown>,
  isSaved: () => Promise<boolean>,
  {verifyAfterRejection = false}: Options = {},
) {
  const wasOffline = network.isOffline;
  try {
    await change;
  } catch (changeError) {
    const neededChecks = getNeededChecks(changeError, {wasOffline, verifyAfterRejection});
    if (neededChecks === 'none') throw changeError;

    const checkIsSaved = () =>
      withTimeout(isSaved(), readTimeout).catch(checkError => {
        // The connection may still be interrupted, so this counts as "not saved yet".
        if (checkError instanceof NoResponseError) return false;
        if (checkError instanceof PlayerChangedError) throw checkError;
        throw changeError;
      });
    if (await checkIsSaved()) return;
    if (neededChecks === 'one') throw changeError;
    await sleep(recheckDelay);
    if (!(await checkIsSaved())) throw changeError;
  }
}
