import {useEffect, useRef} from 'react';

import {
  endPayment,
  giveUpPayment,
  leavePayment,
  listEarlier,
  notePayment,
  refusePayment,
} from '@/screens/shared/openPayments/notes';
import {useFindPayment} from '@/screens/shared/openPayments/useFindPayment';
import {retryDelays} from '@/screens/shared/untilAnswered';
import {useConfigService} from '@/services';
import {signedInUserId} from '@/store';
import {isRefusal, PlayerChangedError, type Decimal} from '@/utils';

import {unconfirmed} from './outcomes';

/**
 * Keeps the player's yes to a withdrawal in mind: when its answer gets lost on its way, the player's transactions tell
 * whether money has left. However often the yes is repeated, it is one withdrawal.
 */
export function useNotedWithdrawal({totalAmount, method}: {totalAmount: Decimal; method: string}) {
  const configService = useConfigService();
  const {waitForPayment, answerTo} = useFindPayment();
  const earlier = useRef<ReturnType<typeof listEarlier>>(undefined);
  const id = useRef<string>(undefined);
  const isUnanswered = useRef(false);

  useEffect(() => {
    earlier.current = listEarlier('withdrawal');
    return () => {
      if (id.current) leavePayment(id.current);
    };
  }, []);

  /** Whether the player is still there when it has been noted. */
  const note = async () => {
    const amount = totalAmount.abs().toNumber();
    const details = {kind: 'withdrawal', method, amount, playerId: signedInUserId()} as const;
    id.current ??= await notePayment(details, earlier.current ?? listEarlier('withdrawal'));
    return id.current !== undefined;
  };

  /** Its outcome is known. */
  const end = (state: 'made' | 'failed') => {
    if (id.current) endPayment(id.current, {state});
    id.current = undefined;
  };

  /** True when the money has left, false when it has not. Fails when nobody can tell. */
  const hasPaid = async (failure: unknown) => {
    if (!id.current) return false;
    if (isRefusal(failure) && !isUnanswered.current) {
      refusePayment(id.current);
      id.current = undefined;
      return false;
    }
    if (failure instanceof PlayerChangedError) return false;
    isUnanswered.current = true;
    const delays = configService.getValue('defaults.settings.polling.transactions', [500, 1250]);
    let {state} = await waitForPayment(id.current, delays);
    // What broke the answer off, such as a tunnel, may be over soon.
    for (const delay of retryDelays) {
      if (state === 'unread' && id.current) ({state} = await waitForPayment(id.current, [delay]));
    }
    if (state === 'made') return true;
    if (state !== 'absent') throw unconfirmed();
    giveUpPayment(id.current);
    return false;
  };

  return {
    note,
    end,
    answerTo: (sent: Promise<unknown>) => (id.current ? answerTo(id.current, sent) : sent),
    hasPaid,
    isInDoubt: () => isUnanswered.current,
  };
}
