import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {PaymentMethod} from '@/constants/payments';
import type {ContestRenderTypes, ContestTypes, OverUnderTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {Cents, OpenEnum} from '@/services/records';
import {rehydratedLate, resetAllStateAction, rehydrated} from './globalActions';

export type DepositDetails = {
  kind: 'deposit';
  method: PaymentMethod;
  /** Set once the deposit has been accepted for processing. */
  transactionId?: string;
  /** Set if the server has reported the deposit as pending, without its transaction ID. */
  wasReportedPending?: boolean;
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
  /** "over" or "under" by question ID. Used to find the entry in the player's entry list, which has no choice IDs. */
  sides: {[questionId: string]: OverUnderTypes};
  /** Set once we know that the server has created the entry. */
  entryId?: string;
};

/**
 * The payment status that the player last saw. If it turns out to be wrong, a banner corrects it. The tables in
 * `screens/shared/pendingPayments/paymentLookup.ts` show all cases.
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
  /** The player saw a success message. The payment is kept only until its transaction is listed. */
  | 'completed';

/**
 * A payment, with the data needed to look up its outcome. Payments are persisted on the device, so `restorePayment`
 * fills in fields that older app versions didn't save.
 */
export type PendingPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  id: string;
  playerId: string;
  amount: Cents;
  /** Timestamp from the device's clock, which may be wrong. */
  sentAt: number;
  /** Timestamp from the device's clock. The server may still be processing the payment until then. */
  processingDeadline: number;
  /** Like `sentAt`, but from the server's clock. `unknown` if the app hadn't received any server response yet. */
  sentAtServer?: number | 'unknown';
  reportedStatus: ReportedStatus;
  /** Whether the player has been warned that this payment may still go through. */
  wasPromptShown?: boolean;
  /** Whether the player knows that the payment is pending, from a message or because the app has cleared the picks. */
  isKnownToPlayer?: boolean;
  /** IDs of transactions or entries that are older or belong to another payment. Lookups ignore them. */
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
    | 'isKnownToPlayer'
    | 'existingIds'
    | 'hasAllExistingIds'
  >
> & {transactionId?: string; wasReportedPending?: boolean; entryId?: string};

/** How long the server may take to process a request, in milliseconds. */
export const maxProcessingTime = 60_000;

/** Returns true for bank deposits that the bank's page hasn't confirmed. The player may have paid anyway. */
export const isUnconfirmedBankDeposit = (payment: PendingPayment) =>
  payment.kind === 'deposit' && payment.method === PaymentMethod.MONEYLINE && !payment.transactionId;

/** Updates the status of a payment that no screen is waiting for anymore. */
function stopWaiting(payment: PendingPayment): PendingPayment {
  if (payment.reportedStatus !== 'inProgress') return payment;
  return {...payment, reportedStatus: isUnconfirmedBankDeposit(payment) ? 'abandoned' : 'unconfirmed'};
}

const stopWaitingForAll = (payments: PaymentsState): PaymentsState =>
  Object.fromEntries(Object.entries(payments).map(([id, payment]) => [id, stopWaiting(payment)]));

/** Fields that all app versions save. */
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
 * A payment saved by any version of the app, so newer fields are optional. The conditional type applies `Pick` to each
 * kind of payment separately.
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
    case 'entry': {
      const entry = {...defaults, sides: {}, ...saved};
      const wasSavedByOlderVersion = saved.isKnownToPlayer === undefined;
      if (!wasSavedByOlderVersion) return entry;
      const isKnownToPlayer = Boolean(saved.entryId) && saved.reportedStatus !== 'inProgress';
      // `existingIds` lacks the entries that were rejected earlier.
      return {...entry, isKnownToPlayer, hasAllExistingIds: false};
    }
    default:
      return undefined;
  }
}

function restorePayments(savedPayments: object = {}): PaymentsState {
  const restored: PaymentsState = {};
  for (const [id, saved] of Object.entries(savedPayments)) {
    const payment = restorePayment(id, saved);
    if (payment) restored[id] = stopWaiting(payment);
  }
  // Older app versions saved only the payment's own `entryId`, and didn't exclude the entry from other payments.
  const payments = Object.values(restored);
  const entryIds = payments.flatMap(payment => (payment.kind === 'entry' && payment.entryId) || []);
  for (const payment of payments) payment.existingIds = [...new Set([...payment.existingIds, ...entryIds])];
  return restored;
}

/**
 * Payments whose outcome is unknown or hasn't been shown yet. Includes payments by everyone who has used this device.
 * They are kept across logouts and restarts.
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
