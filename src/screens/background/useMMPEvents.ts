import {useMMPService} from '@/services';
import type {EntryEvent} from '@/services/MMPService';
import {selectHasDeposited, useReduxSelector} from '@/store';
import {centsToDollars, type DecimalInput} from '@/utils';

/** Reports deposits and entries to the ad partners. Amounts are in cents. */
export function useMMPEvents() {
  const mmpService = useMMPService();
  const lastDepositDate = useReduxSelector(selectHasDeposited);

  const sendDepositEvent = (amount: DecimalInput) => {
    const dollars = centsToDollars(amount);
    return lastDepositDate ? mmpService.logDeposit(dollars) : mmpService.logFirstDeposit(dollars);
  };

  /** Reports the player's first entry twice: as a first entry and as a regular entry. */
  const sendEntryEvent = async ({isFirstEntry, ...entry}: EntryEvent) => {
    if (isFirstEntry) await mmpService.logEntryEvent({...entry, isFirstEntry});
    await mmpService.logEntryEvent(entry);
  };

  return {sendDepositEvent, sendEntryEvent};
}
