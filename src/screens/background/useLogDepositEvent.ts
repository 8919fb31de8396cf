/*
 * Logs deposits and the way their amount was chosen to Google Analytics. The pill and keyboard
 * functions are those of `useLogAmountInput`, bound to the deposit events.
 */
import {GAEvents} from '@/constants/analytics';
import {useGoogleAnalyticsService} from '@/services';
import {selectHasDeposited, useReduxSelector} from '@/store';
import type {DecimalInput} from '@/utils';

import {useLogAmountInput} from './useLogAmountInput';

export function useLogDepositEvent() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  // A missing date means that the player hasn't deposited yet. Log a first deposit before storing
  // its date, or it counts as a later one.
  const lastDepositDate = useReduxSelector(selectHasDeposited);
  const {logPill, logKeyboardInput} = useLogAmountInput({
    pillEvent: GAEvents.DEPOSIT_PILL,
    keyboardEvent: GAEvents.DEPOSIT_KEYBOARD_INPUT,
  });

  /** `amount` is in cents. */
  const logDeposit = ({amount, method}: {amount?: DecimalInput; method: string}) =>
    void googleAnalyticsService.logDeposit({amount, method, isFirstDeposit: !lastDepositDate});

  return {logDeposit, logDepositPillButton: logPill, logDepositKeyboardInput: logKeyboardInput};
}
