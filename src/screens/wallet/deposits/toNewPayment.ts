import type {Deposit} from './types';

/** Returns the data of a deposit that `payOnce` saves on the device. */
export const toNewPayment = ({amount, paymentMethod, playerId}: Deposit) => ({
  kind: 'deposit' as const,
  method: paymentMethod,
  amount: amount.toNumber(),
  playerId,
});
