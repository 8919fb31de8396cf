/*
 * Binds the shared amount-input logging to the two entry-fee events, and renames its loggers for
 * callers that handle entry fees.
 */
import {GAEvents} from '@/constants/analytics';

import {useLogAmountInput} from './useLogAmountInput';

export function useSendGAEntryFeeEvents() {
  const {logPill, logKeyboardInput} = useLogAmountInput({
    pillEvent: GAEvents.ENTRY_FEE_PILL,
    keyboardEvent: GAEvents.ENTRY_FEE_KEYBOARD_INPUT,
  });
  return {sendEntryFeePillEvent: logPill, sendEntryFeeKeyboardInputEvent: logKeyboardInput};
}
