import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentTransactionStatuses} from '@/constants/schema';

/** How simulated services such as banks behave. Tests can change it with `control.setBehavior`. */
export const defaultBehavior = {
  /** Milliseconds from the submission of an entry to its outcome. */
  entryDelay: 350,
  entryOutcome: 'accepted' as 'accepted' | 'rejected' | 'pending',
  /** Milliseconds from a charge to the outcome of the deposit. */
  depositDelay: 300,
  depositOutcome: 'COMPLETED' as PaymentTransactionStatuses,
  /** Replaces the withdrawal method that the player requests. */
  withdrawalMethod: undefined as WithdrawalMethods | undefined,
  /** Replaces the random number that the wheel draws. Numbers above 999 match no slice. */
  wheelNumber: undefined as number | undefined,
  /** Status that the location service returns. With `FAILURE`, its requests fail with status 500. */
  locationStatus: 'ALLOWED' as 'ALLOWED' | 'DENIED' | 'IDLE' | 'WAITING' | 'FAILURE',
  /** US state in which the location service finds every device. */
  locationState: 'NJ',
  /** In seconds. */
  locationTokenLifetime: 600,
  /** In seconds. */
  accessTokenLifetime: 30 * 60,
  /** The code in all text messages and emails. */
  verificationCode: '123456',
};

export type Behavior = typeof defaultBehavior;
