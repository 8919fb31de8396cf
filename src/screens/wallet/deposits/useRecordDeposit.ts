/*
 * Returns a function that sends the deposit to two event loggers and then stores the device's
 * current time as an ISO string.
 */
import type {PaymentMethod} from '@/constants/payments';
import {useLogDepositEvent} from '@/screens/background/useLogDepositEvent';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {useAppDispatch} from '@/store';
import {setHasDeposited} from '@/store/settings';
import type {DecimalInput} from '@/utils';

/** Logs a completed deposit to analytics, and saves its date. */
export function useRecordDeposit() {
  const dispatch = useAppDispatch();
  const {sendDepositEvent} = useMMPEvents();
  const {logDeposit} = useLogDepositEvent();

  return ({amount, method}: {amount: DecimalInput; method: PaymentMethod}) => {
    // Not awaited, so a slow event can't delay the log entry or the saved date below.
    void sendDepositEvent(amount);
    logDeposit({amount, method});
    dispatch(setHasDeposited({hasDeposited: new Date().toISOString()}));
  };
}
