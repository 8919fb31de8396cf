import {STATUS_CODES} from '@/constants/networking';
import {network} from '@/platform/network';

import {isClientError, NetworkingError, NoResponseError, PlayerChangedError} from './errors';
import {isDefiniteFailure} from './requestOutcome';
import {readTimeout, sleep, withTimeout} from './timing';

/**
 * Time between the two checks, in milliseconds. By then, slow servers have usually finished, and phones that were
 * switching networks have reconnected.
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
    const maxChecks = getMaxChecks(changeError, verifyAfterRejection, wasOffline);
    for (let check = 1; check <= maxChecks; check++) {
      if (check > 1) await sleep(recheckDelay);
      if (await confirmSaved(isSaved, changeError)) return;
    }
    throw changeError;
  }
}

/** Returns how often to check whether the server has saved the change despite the error. */
function getMaxChecks(changeError: unknown, verifyAfterRejection: boolean, wasOffline: boolean) {
  if (!(changeError instanceof NetworkingError)) return 0;
  if (changeError instanceof PlayerChangedError) return 0;
  if (isClientError(changeError)) return verifyAfterRejection ? 1 : 0;
  if (isDefiniteFailure(changeError)) return 0;

  // Without a response, or with one from a gateway, the server may still save the change after the first check.
  const {statusCode} = changeError;
  const hasServerResponded = statusCode !== undefined && statusCode <= STATUS_CODES.SERVER_ERROR;
  return hasServerResponded || wasOffline ? 1 : 2;
}

/** Returns false after a `NoResponseError`, because the connection may recover. Throws after other errors. */
async function confirmSaved(isSaved: () => Promise<boolean>, changeError: unknown) {
  try {
    return await withTimeout(isSaved(), readTimeout);
  } catch (error) {
    if (error instanceof NoResponseError) return false;
    throw error instanceof PlayerChangedError ? error : changeError;
  }
}
