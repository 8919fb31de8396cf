import {useEffect, useRef} from 'react';

import {useClientBackendService, useConfigService} from '@/services';
import {signedInUserId} from '@/store';
import {isRefusal, NetworkingError, PlayerChangedError, sleep, withinTime, type Decimal} from '@/utils';

/** A read that takes longer has failed. */
const readLimit = 10_000;
/** The press is not held up for longer. */
const memoryLimit = 2000;

const unconfirmed = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});

/**
 * Finds out whether money has left that nobody confirmed: when the answer to a confirmation gets lost on its way, the
 * player's transactions tell. `remember` notes those that were there before.
 */
export function usePaymentSearch(totalAmount: Decimal) {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const known = useRef<Set<string>>(undefined);
  const reading = useRef<Promise<void>>(undefined);
  /** Whether the confirmation is on its way, or has been. */
  const isAsked = useRef(false);
  const isUnanswered = useRef(false);

  const read = async () => {
    const page = {userId: signedInUserId(), page: 1, count: 10};
    return (await withinTime(clientBackendService.getTransactionHistory(page), readLimit)).transactions ?? [];
  };

  const readEarlierOnes = async () => {
    const transactions = await read().catch(() => undefined);
    reading.current = undefined;
    // By then the payment itself may be among them.
    if (!isAsked.current) known.current ??= transactions && new Set(transactions.map(({_id}) => _id));
  };
  const prepare = useRef(() => (reading.current ??= readEarlierOnes()));
  useEffect(() => void prepare.current(), []);

  const remember = async () => {
    if (!known.current && !isAsked.current) await withinTime(prepare.current(), memoryLimit).catch(() => {});
    isAsked.current = true;
  };

  const isThere = async () => {
    const transactions = await read();
    return transactions.some(
      ({_id, amount}) => !known.current?.has(_id) && totalAmount.abs().eq(Math.abs(amount)) && amount < 0,
    );
  };

  /** True when the money has left, false when it has not. Fails when nobody can tell. */
  const hasPaid = async (failure: unknown) => {
    if (failure instanceof PlayerChangedError) return false;
    if (isRefusal(failure) && !isUnanswered.current) return (isAsked.current = false);
    isUnanswered.current = true;
    if (!known.current) throw unconfirmed();

    let isSure = false;
    const delays = configService.getValue('defaults.settings.polling.transactions', [500, 1250]);
    for (const delay of delays) {
      await sleep(delay);
      try {
        if (await isThere()) return true;
        isSure = true;
      } catch (cause) {
        if (cause instanceof PlayerChangedError) throw cause;
        isSure = false;
      }
    }
    if (!isSure) throw unconfirmed();
    return false;
  };

  return {remember, hasPaid, isInDoubt: () => isUnanswered.current};
}
