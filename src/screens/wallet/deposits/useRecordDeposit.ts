import type {PaymentMethod} from '@/constants/payments';
import {useLogDepositEvent} from '@/screens/background/useLogDepositEvent';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {useAppDispatch} from '@/store';
import {setHasDeposited} from '@/store/settings';
import type {DecimalInput} from '@/utils';

/** What follows from money that has arrived, whenever that becomes known. */
export function useRecordDeposit() {
  const dispatch = useAppDispatch();
  const {sendDepositEvent} = useMMPEvents();
  const {logDeposit} = useLogDepositEvent();

  return ({amount, method}: {amount: DecimalInput; method: PaymentMethod}) => {
    void sendDepositEvent(amount);
    logDeposit({amount, method});
    dispatch(setHasDeposited({hasDeposited: new Date().toISOString()}));
  };
}
