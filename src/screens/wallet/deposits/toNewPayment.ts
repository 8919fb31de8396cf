import type {Deposit} from './types';

/** Converts a deposit to the format that `payOnce` expects. */
export const toNewPayment = ({amount, paymentMethod, playerId}: Deposit) => ({
  kind: 'deposit' as const,
  method: paymentMethod,
  amount: amount.toNumber(),
  playerId,
});
