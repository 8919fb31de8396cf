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

/**
 * Returns whether the server itself responded. After a network error, or a gateway error (above 500), the server may
 * still be processing the request.
 */
const isFromServer = ({statusCode}: NetworkingError) =>
  statusCode !== undefined && statusCode <= STATUS_CODES.SERVER_ERROR;

/** Returns whether the server may have saved the change although the request failed. */
function mayBeSaved(error: unknown, verifyAfterRejection: boolean): error is NetworkingError {
  if (!(error instanceof NetworkingError) || error instanceof PlayerChangedError) return false;
  if (verifyAfterRejection && isClientError(error)) return true;
  return !isDefiniteFailure(error);
}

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
  } catch (error) {
    if (!mayBeSaved(error, verifyAfterRejection)) throw error;

    const checkIsSaved = () =>
      withTimeout(isSaved(), readTimeout).catch(checkError => {
        // The connection may still be interrupted, so this counts as "not saved yet".
        if (checkError instanceof NoResponseError) return false;
        throw checkError instanceof PlayerChangedError ? checkError : error;
      });
    if (await checkIsSaved()) return;

    const mayStillBeSaving = !isFromServer(error) && !wasOffline;
    if (!mayStillBeSaving) throw error;
    await sleep(recheckDelay);
    if (!(await checkIsSaved())) throw error;
  }
}
