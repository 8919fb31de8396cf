import {network} from '@/platform/network';

import {isClientError, NetworkingError, NoResponseError, PlayerChangedError} from './errors';
import {isDefiniteFailure, mayStillBeRunning} from './requestOutcome';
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
    if (!(changeError instanceof NetworkingError) || changeError instanceof PlayerChangedError) {
      throw changeError;
    }
    const mayBeSavedAlready = verifyAfterRejection && isClientError(changeError);
    if (isDefiniteFailure(changeError) && !mayBeSavedAlready) throw changeError;
    if (await confirmSaved(isSaved, changeError)) return;

    const canServerStillFinish = mayStillBeRunning(changeError) && !wasOffline;
    if (!canServerStillFinish) throw changeError;
    await sleep(recheckDelay);
    if (!(await confirmSaved(isSaved, changeError))) throw changeError;
  }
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
