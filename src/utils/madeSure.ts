import {STATUS_CODES} from '@/constants/networking';

import {NetworkingError, PlayerChangedError, wasNotDone} from './errors';
import {readLimit, sleep, withinTime} from './timing';

const secondLook = 3000;

/** Broken connections and impatient proxies speak for themselves: the server behind them may still be at work. */
const isFromServer = ({statusCode}: NetworkingError) =>
  statusCode !== undefined && statusCode <= STATUS_CODES.SERVER_ERROR;

/**
 * Waits for a change of a record. Where only the answer may have got lost, the record is read and tells whether the
 * change holds. It fails when it doesn't, or when nobody can tell.
 */
export async function madeSure(change: Promise<unknown>, holds: () => Promise<boolean>) {
  try {
    await change;
  } catch (cause) {
    const isKnown = wasNotDone(cause) || cause instanceof PlayerChangedError;
    if (isKnown || !(cause instanceof NetworkingError)) throw cause;
    const look = () =>
      withinTime(holds(), readLimit).catch(failure => {
        throw failure instanceof PlayerChangedError ? failure : cause;
      });
    if (await look()) return;
    if (isFromServer(cause)) throw cause;
    await sleep(secondLook);
    if (!(await look())) throw cause;
  }
}
