import type {GAEvents} from '@/constants/analytics';
import {useGoogleAnalyticsService} from '@/services';
import {toAnalyticsAmount} from '@/services/GoogleAnalyticsService';
import type {DecimalInput} from '@/utils';

export type AmountPill = {
  /** In cents. */
  amount?: DecimalInput;
  /** Whether the player tapped the pill for a custom amount. */
  custom?: boolean;
};

/** Returns functions that log whether the player selected an amount with a pill or typed it. */
export function useLogAmountInput({
  pillEvent,
  keyboardEvent,
}: {
  pillEvent: GAEvents;
  keyboardEvent: GAEvents;
}) {
  const googleAnalyticsService = useGoogleAnalyticsService();

  const logPill = ({amount, custom}: AmountPill) => {
    const loggedAmount = custom ? 'custom' : toAnalyticsAmount(amount);
    if (loggedAmount) void googleAnalyticsService.logEvent(pillEvent, {amount: loggedAmount});
  };
  const logKeyboardInput = () => void googleAnalyticsService.logEvent(keyboardEvent);

  return {logPill, logKeyboardInput};
}
