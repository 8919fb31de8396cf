import type {GAEvents} from '@/constants/analytics';
import {useGoogleAnalyticsService} from '@/services';
import {toAnalyticsAmount} from '@/services/GoogleAnalyticsService';
import type {DecimalInput} from '@/utils';

export type AmountPill = {amount?: DecimalInput; custom?: boolean};

/** Reports how players choose an amount: by a pill, in cents or their own, or by typing. */
export function useLogAmountInput({
  pillEvent,
  keyboardEvent,
}: {
  pillEvent: GAEvents;
  keyboardEvent: GAEvents;
}) {
  const googleAnalyticsService = useGoogleAnalyticsService();

  const logPill = ({amount, custom}: AmountPill) => {
    const chosen = custom ? 'custom' : toAnalyticsAmount(amount);
    if (chosen) void googleAnalyticsService.logEvent(pillEvent, {amount: chosen});
  };
  const logKeyboardInput = () => void googleAnalyticsService.logEvent(keyboardEvent);

  return {logPill, logKeyboardInput};
}
