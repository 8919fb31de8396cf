import type {PaymentTransactionStatuses} from '@/constants/schema';

/** What is usually up to others, such as banks and referees, and can be told by tests. */
export const usualBehaviour = {
  /** How long an entry stays pending, and what becomes of it then. */
  entryDelay: 350,
  entryOutcome: 'accepted' as 'accepted' | 'rejected' | 'pending',
  depositDelay: 300,
  depositOutcome: 'COMPLETED' as PaymentTransactionStatuses,
  /** The number that the wheel draws next; one that no slice holds cannot be shown. */
  wheelNumber: undefined as number | undefined,
  /** Seconds for which an access token holds. */
  sessionLength: 30 * 60,
};

export type Behaviour = typeof usualBehaviour;
