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
    const guess = guessServerState(changeError, {wasOffline, verifyAfterRejection});
    if (guess === 'notSaved') throw changeError;
    if (await confirmSaved(isSaved, changeError)) return;
    if (guess !== 'maybeStillSaving') throw changeError;
    await sleep(recheckDelay);
    if (!(await confirmSaved(isSaved, changeError))) throw changeError;
  }
}

/** Guesses from the error of a request whether the server has saved the change anyway. */
function guessServerState(
  error: unknown,
  {wasOffline, verifyAfterRejection}: {wasOffline: boolean; verifyAfterRejection: boolean},
): 'notSaved' | 'maybeSaved' | 'maybeStillSaving' {
  if (isClientError(error)) return verifyAfterRejection ? 'maybeSaved' : 'notSaved';
  if (!(error instanceof NetworkingError) || error instanceof PlayerChangedError) return 'notSaved';
  if (isDefiniteFailure(error)) return 'notSaved';

  const isGatewayError = error.statusCode !== undefined && error.statusCode > STATUS_CODES.SERVER_ERROR;
  const hasServerResponded = error.statusCode !== undefined && !isGatewayError;
  return hasServerResponded || wasOffline ? 'maybeSaved' : 'maybeStillSaving';
}

/** Returns false if no response arrives, because the connection may still be interrupted. */
async function confirmSaved(isSaved: () => Promise<boolean>, changeError: unknown) {
  try {
    return await withTimeout(isSaved(), readTimeout);
  } catch (error) {
    if (error instanceof NoResponseError) return false;
    throw error instanceof PlayerChangedError ? error : changeError;
  }
}
