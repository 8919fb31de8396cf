import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentTransactionStatuses} from '@/constants/schema';

/** Behavior of simulated services, such as banks. Tests can change it with `control.setBehavior`. */
export const defaultBehavior = {
  /** Milliseconds from the submission of an entry to its outcome. */
  entryDelay: 350,
  entryOutcome: 'accepted' as 'accepted' | 'rejected' | 'pending',
  /** Milliseconds from a charge to the outcome of the deposit. */
  depositDelay: 300,
  depositOutcome: 'COMPLETED' as PaymentTransactionStatuses,
  /** Overrides the withdrawal method that the player requests. */
  withdrawalMethod: undefined as WithdrawalMethods | undefined,
  /** Overrides the wheel's random number. Use a number above 999 to test a spin that matches no slice. */
  wheelNumber: undefined as number | undefined,
  /** With `FAILURE`, the location service responds with status 500. */
  locationStatus: 'ALLOWED' as 'ALLOWED' | 'DENIED' | 'IDLE' | 'WAITING' | 'FAILURE',
  /** US state that the location service returns for every device. */
  locationState: 'NJ',
  /** In seconds. */
  locationTokenLifetime: 600,
  /** In seconds. */
  accessTokenLifetime: 30 * 60,
  /** The code sent in all text messages and emails. */
  verificationCode: '123456',
};

export type Behavior = typeof defaultBehavior;
