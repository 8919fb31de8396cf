import {useMMPService} from '@/services';
import type {EntryEvent} from '@/services/MMPService';
import {selectHasDeposited, useReduxSelector} from '@/store';
import {centsToDollars, type DecimalInput} from '@/utils';

/** Tells the advert partners about deposits and entries; amounts are in cents. */
export function useMMPEvents() {
  const mmpService = useMMPService();
  const lastDeposit = useReduxSelector(selectHasDeposited);

  const sendDepositEvent = (amount: DecimalInput) => {
    const dollars = centsToDollars(amount);
    return lastDeposit ? mmpService.logDeposit(dollars) : mmpService.logFirstDeposit(dollars);
  };

  /** A first entry is an entry too, so both are told. */
  const sendEntryEvent = async ({isFirstEntry, ...entry}: EntryEvent) => {
    if (isFirstEntry) await mmpService.logEntryEvent({...entry, isFirstEntry});
    await mmpService.logEntryEvent(entry);
  };

  return {sendDepositEvent, sendEntryEvent};
}
