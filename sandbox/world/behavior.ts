import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentTransactionStatuses} from '@/constants/schema';

/** What is usually up to others, such as banks and referees, and can be told by tests. */
export const defaultBehavior = {
  /** How long an entry stays pending, and what becomes of it then. */
  entryDelay: 350,
  entryOutcome: 'accepted' as 'accepted' | 'rejected' | 'pending',
  depositDelay: 300,
  depositOutcome: 'COMPLETED' as PaymentTransactionStatuses,
  /** How withdrawals are paid out, whatever was asked for. */
  withdrawalMethod: undefined as WithdrawalMethods | undefined,
  /** The number that the wheel draws next; one that no slice holds cannot be shown. */
  wheelNumber: undefined as number | undefined,
  /** What the location service says; a "FAILURE" is no answer at all. */
  locationStatus: 'ALLOWED' as 'ALLOWED' | 'DENIED' | 'IDLE' | 'WAITING' | 'FAILURE',
  /** Where it finds every device. */
  locationState: 'NJ',
  /** Seconds for which a location token holds. */
  locationTokenLifetime: 600,
  /** Seconds for which an access token holds. */
  accessTokenLifetime: 30 * 60,
  /** What every text message and e-mail with a code says. */
  verificationCode: '123456',
};

export type Behavior = typeof defaultBehavior;
