import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {PaymentMethod} from '@/constants/payments';
import type {ContestRenderTypes, ContestTypes, OverUnderTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {Cents, OpenEnum} from '@/services/records';
import {rehydratedLate, resetAllStateAction, rehydrated} from './globalActions';

export type DepositDetails = {
  kind: 'deposit';
  method: PaymentMethod;
  /** Set once the payment service, or the bank's payment provider, has accepted the deposit for processing. */
  transactionId?: string;
};

export type WithdrawalDetails = {
  kind: 'withdrawal';
  method: string;
  /** The server pays out each withdrawal ID only once, even if the player confirms it several times. */
  withdrawalId: string;
};

export type EntryDetails = {
  kind: 'entry';
  contestId: string;
  contestType: ContestTypes;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  prizeType: PickEmPrizeTypes;
  /** Choice IDs by question ID. */
  selections: {[questionId: string]: string};
  /**
   * "over" or "under" by question ID. Lookups compare them with the player's entries, which the server lists without
   * choice IDs.
   */
  sides: {[questionId: string]: OverUnderTypes};
  /** Set once the server is known to have created the entry. */
  entryId?: string;
};

/**
 * The payment status that the player last saw. If the payment turns out to have another status, a banner says so. The
 * tables in `screens/shared/pendingPayments/paymentLookup.ts` show all cases.
 */
type ReportedStatus =
  /** A screen is waiting for the outcome and will show it. */
  | 'inProgress'
  /** The player hasn't seen an outcome, or saw that the payment is pending. */
  | 'unconfirmed'
  /** The player closed the bank's page, but may have paid there. */
  | 'abandoned'
  /** The player saw an error, or chose to pay again without waiting for this payment. */
  | 'failed'
  /** The player saw a success message. `resolvePendingPayment` explains why the payment can still be saved. */
  | 'completed';

/**
 * A payment that was sent, with the data that is needed to look up its outcome later. Payments are persisted on the
 * device, so `restorePayment` adds the fields that older app versions didn't save.
 */
export type PendingPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  id: string;
  playerId: string;
  amount: Cents;
  /** Timestamp from the device's clock, which may be wrong. */
  sentAt: number;
  /** Until this time on the device's clock, the server may still process the payment. */
  processingDeadline: number;
  /** Like `sentAt`, but from the server's clock. `unknown` if the app hadn't received any response before. */
  sentAtServer?: number | 'unknown';
  reportedStatus: ReportedStatus;
  /** Whether the player has already seen a warning about this payment when making another one. */
  wasPromptShown?: boolean;
  /**
   * IDs of transactions or entries that can't belong to this payment, because they are older or belong to another one.
   */
  existingIds: string[];
  /** Whether `existingIds` contains all transactions or entries that are older than this payment. */
  hasAllExistingIds: boolean;
};

type PaymentsState = {[id: string]: PendingPayment};

export type PaymentChange = Partial<
  Pick<
    PendingPayment,
    | 'sentAt'
    | 'processingDeadline'
    | 'reportedStatus'
    | 'wasPromptShown'
    | 'existingIds'
    | 'hasAllExistingIds'
  >
> & {transactionId?: string; entryId?: string};

/** Maximum time in milliseconds that a server works on a request. */
export const maxProcessingTime = 60_000;

/** Returns whether the player was sent to a bank's page that hasn't confirmed a payment. They may still have paid. */
export const isUnconfirmedBankDeposit = (payment: PendingPayment) =>
  payment.kind === 'deposit' && payment.method === PaymentMethod.MONEYLINE && !payment.transactionId;

/** Updates the reported status of a payment when no screen is waiting for its outcome anymore. */
function stopWaiting(payment: PendingPayment): PendingPayment {
  if (payment.reportedStatus !== 'inProgress') return payment;
  return {...payment, reportedStatus: isUnconfirmedBankDeposit(payment) ? 'abandoned' : 'unconfirmed'};
}

const stopWaitingForAll = (payments: PaymentsState): PaymentsState =>
  Object.fromEntries(Object.entries(payments).map(([id, payment]) => [id, stopWaiting(payment)]));

/** The fields that all app versions have saved. */
type RequiredField =
  | 'kind'
  | 'playerId'
  | 'amount'
  | 'sentAt'
  | 'method'
  | 'contestId'
  | 'contestType'
  | 'contestRenderType'
  | 'prizeType'
  | 'selections';

/**
 * A payment that any app version may have saved, so newer fields are optional. The conditional type applies `Pick` to
 * each kind of payment separately.
 */
type SavedPayment<Payment = PendingPayment> = Payment extends PendingPayment
  ? Pick<Payment, RequiredField & keyof Payment> & Partial<Payment>
  : never;

function isValidPayment(saved: Partial<SavedPayment> | null): saved is SavedPayment {
  if (!saved?.playerId) return false;
  if (!Number.isFinite(saved.amount) || !Number.isFinite(saved.sentAt)) return false;
  return saved.kind !== 'entry' || Boolean(saved.contestId && saved.selections);
}

/** Adds default values for missing fields. Returns undefined for invalid data. */
function restorePayment(id: string, saved: Partial<SavedPayment> | null): PendingPayment | undefined {
  if (!isValidPayment(saved)) return undefined;
  const defaults = {
    id,
    sentAtServer: 'unknown' as const,
    processingDeadline: saved.sentAt + maxProcessingTime,
    reportedStatus: 'unconfirmed' as const,
    existingIds: [],
    hasAllExistingIds: false,
  };
  switch (saved.kind) {
    case 'deposit':
      return {...defaults, ...saved};
    case 'withdrawal':
      return {...defaults, withdrawalId: '', ...saved};
    case 'entry':
      return {...defaults, sides: {}, ...saved};
    default:
      return undefined;
  }
}

/** Restores the payments that the device saved in an earlier run of the app. */
function restorePayments(savedPayments: object = {}): PaymentsState {
  const restored: PaymentsState = {};
  for (const [id, saved] of Object.entries(savedPayments)) {
    const payment = restorePayment(id, saved);
    if (payment) restored[id] = stopWaiting(payment);
  }
  return restored;
}

/**
 * Payments whose outcome is unknown or hasn't been shown yet. Contains the payments of everyone who has used this
 * device. They are kept after a logout or restart.
 */
const payments = createSlice({
  name: 'payments',
  initialState: {} as PaymentsState,
  reducers: {
    addPayment(state, {payload}: PayloadAction<PendingPayment>) {
      state[payload.id] = payload;
    },
    changePayment(state, {payload: {id, change}}: PayloadAction<{id: string; change: PaymentChange}>) {
      if (state[id]) Object.assign(state[id], change);
    },
    removePayment(state, {payload: {id}}: PayloadAction<{id: string}>) {
      delete state[id];
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAllStateAction, stopWaitingForAll)
      .addCase(rehydrated, (_, {payload}) => restorePayments(payload.payments))
      .addCase(rehydratedLate, (state, {payload}) => ({...restorePayments(payload.payments), ...state})),
});

export const paymentsReducer = payments.reducer;
export const {addPayment, changePayment, removePayment} = payments.actions;
