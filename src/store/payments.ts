import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {PaymentMethod} from '@/constants/payments';
import type {ContestRenderTypes, ContestTypes, OverUnderTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {Cents, OpenEnum} from '@/services/records';
import {rehydratedLate, resetAllStateAction, rehydrated} from './globalActions';

export type DepositDetails = {
  kind: 'deposit';
  method: PaymentMethod;
  /** The payment service's own, or for banks and Venmo their provider's: it has taken the deposit. */
  transactionId?: string;
};

export type WithdrawalDetails = {
  kind: 'withdrawal';
  method: string;
  /** However often the player says yes to it, it is paid out once. */
  withdrawalId: string;
};

export type EntryDetails = {
  kind: 'entry';
  contestId: string;
  contestType: ContestTypes;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  prizeType: PickEmPrizeTypes;
  /** Choice ids by question id. */
  selections: {[questionId: string]: string};
  /** Which of two sides each choice was; others see no more of it. */
  sides: {[questionId: string]: OverUnderTypes};
  /** Once it was created. By then its picks are spent. */
  entryId?: string;
};

/**
 * What its player believes has become of a payment. Whatever turns out otherwise is news.
 * - `waiting`: a page shows that it is under way, and will tell how it ends.
 * - `unsure`: nobody could tell.
 * - `unlikely`: they have closed the page of a bank, and may have paid there.
 * - `unmade`: it has failed, or they don't count on it and have paid again.
 * - `made`: they were told so. It is kept until its booking is known, which could else be taken for another's.
 */
type ReportedStatus = 'inProgress' | 'unconfirmed' | 'abandoned' | 'failed' | 'completed';

/**
 * What must be known of a payment to find out later what has become of it. The device keeps it, so it may have been
 * written by an older client: `restorePayment` says what stands for the members that its notes lack.
 */
export type PendingPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  id: string;
  playerId: string;
  amount: Cents;
  /** In milliseconds, by the device's clock, which may be wrong. */
  sentAt: number;
  /** By the same clock: until then a server that has not answered may be at work on it. */
  processingDeadline: number;
  /** `sentAt` by the servers' clock, which dates what becomes of it; `unknown` where no reply had told it yet. */
  sentAtServer?: number | 'unknown';
  reportedStatus: ReportedStatus;
  /** Before another payment. Once is enough for one that its server has taken, and keeps for days. */
  wasPromptShown?: boolean;
  /** The transactions or entries that there were before, as far as this device knows them. */
  existingIds: string[];
  /** Whether these are all. */
  hasAllExistingIds: boolean;
};

type PaymentsState = {[id: string]: PendingPayment};

/** Every client so far has written these, and nobody could look for a payment without them. */
type Lasting =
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

/** A note as the device kept it. Whatever came later may be missing. */
type StoredPayment<Payment = PendingPayment> = Payment extends PendingPayment
  ? Pick<Payment, Lasting & keyof Payment> & Partial<Payment>
  : never;

export type PaymentChange = {
  sentAt?: number;
  processingDeadline?: number;
  reportedStatus?: ReportedStatus;
  wasPromptShown?: boolean;
  existingIds?: string[];
  hasAllExistingIds?: boolean;
  transactionId?: string;
  entryId?: string;
};

/** The player was sent to the page of a bank, and only that page knows what they have done there. */
export const isUnconfirmedBankDeposit = (payment: PendingPayment) =>
  payment.kind === 'deposit' && payment.method === PaymentMethod.MONEYLINE && !payment.transactionId;

/** The page that waited is gone. */
function leave(payment: PendingPayment): PendingPayment {
  if (payment.reportedStatus !== 'inProgress') return payment;
  return {...payment, reportedStatus: isUnconfirmedBankDeposit(payment) ? 'abandoned' : 'unconfirmed'};
}

/** For as long as servers work on a request, in milliseconds. */
export const maxProcessingTime = 60_000;

const isReadable = (note: Partial<StoredPayment> | null): note is StoredPayment =>
  Boolean(note?.playerId) &&
  Number.isFinite(note?.amount) &&
  Number.isFinite(note?.sentAt) &&
  (note?.kind !== 'entry' || Boolean(note.contestId && note.selections));

/** Says what stands for the members that a note of an older client lacks. Nothing for what is no note. */
function restorePayment(id: string, note: Partial<StoredPayment> | null): PendingPayment | undefined {
  if (!isReadable(note)) return undefined;
  const added = {
    id,
    sentAtServer: 'unknown' as const,
    processingDeadline: note.sentAt + maxProcessingTime,
    reportedStatus: 'unconfirmed' as const,
    existingIds: [],
    hasAllExistingIds: false,
  };
  switch (note.kind) {
    case 'deposit':
      return {...added, ...note};
    case 'withdrawal':
      return {...added, withdrawalId: '', ...note};
    case 'entry':
      return {...added, sides: {}, ...note};
    default:
      return undefined;
  }
}

/** No page of an earlier run waits any more. */
const restoreAll = (notes: object = {}): PaymentsState =>
  Object.fromEntries(
    Object.entries(notes).flatMap(([id, note]) => {
      const payment = restorePayment(id, note);
      return payment ? [[id, leave(payment)]] : [];
    }),
  );

const leaveAll = (payments: PaymentsState): PaymentsState =>
  Object.fromEntries(Object.entries(payments).map(([id, payment]) => [id, leave(payment)]));

/**
 * Payments whose outcome is not known or not told yet, of every player on this device. They outlive log-outs and
 * restarts, and hold no secrets.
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
      .addCase(resetAllStateAction, leaveAll)
      .addCase(rehydrated, (_, {payload}) => restoreAll(payload.payments))
      .addCase(rehydratedLate, (state, {payload}) => ({...restoreAll(payload.payments), ...state})),
});

export const paymentsReducer = payments.reducer;
export const {addPayment, changePayment, removePayment} = payments.actions;
