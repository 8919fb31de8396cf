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

/** By then most servers behind a hasty proxy are done, and most phones that change networks connected again. */
const recheckDelay = 3000;

/** Broken connections and impatient proxies speak for themselves: the server behind them may still be at work. */
const isFromServer = ({statusCode}: NetworkingError) =>
  statusCode !== undefined && statusCode <= STATUS_CODES.SERVER_ERROR;

type Kind = {
  /** An earlier try whose answer got lost has another one refused: the record is read after a refusal as well. */
  verifyAfterRejection?: boolean;
};

/**
 * Waits for a change of a record. Where only the answer may have got lost, the record is read and tells whether the
 * change holds. It fails when it doesn't, or when nobody can tell.
 */
export async function ensureSaved(
  change: Promise<unknown>,
  holds: () => Promise<boolean>,
  {verifyAfterRejection = false}: Kind = {},
) {
  const wasOffline = network.isOffline;
  try {
    await change;
  } catch (cause) {
    const isKnown = isDefiniteFailure(cause) && !(verifyAfterRejection && isClientError(cause));
    if (isKnown || cause instanceof PlayerChangedError || !(cause instanceof NetworkingError)) throw cause;
    const look = () =>
      withTimeout(holds(), readTimeout).catch(failure => {
        // What broke the connection off may last for a moment.
        if (failure instanceof NoResponseError) return false;
        throw failure instanceof PlayerChangedError ? failure : cause;
      });
    if (await look()) return;
    if (isFromServer(cause) || wasOffline) throw cause;
    await sleep(recheckDelay);
    if (!(await look())) throw cause;
  }
}
