import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {PaymentMethod} from '@/constants/payments';
import type {ContestRenderTypes, ContestTypes, OverUnderTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {Cents, Open} from '@/services/records';
import {restored} from './globalActions';

export type DepositDetails = {
  kind: 'deposit';
  method: PaymentMethod;
  /** The payment service's own, or for banks and Venmo their provider's. */
  transactionId?: string;
};

export type WithdrawalDetails = {kind: 'withdrawal'; method: string};

export type EntryDetails = {
  kind: 'entry';
  contestId: string;
  contestType: ContestTypes;
  contestRenderType: Open<ContestRenderTypes>;
  prizeType: PickEmPrizeTypes;
  /** Choice ids by question id. */
  selections: {[questionId: string]: string};
  /** Which of two sides each choice was; others see no more of it. */
  sides: {[questionId: string]: OverUnderTypes};
  /** Once it was created. */
  entryId?: string;
};

/** What must be known of a payment to find out later what has become of it. */
export type OpenPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  id: string;
  playerId: string;
  amount: Cents;
  /** In milliseconds, by the device's clock, which may be wrong. */
  sentAt: number;
  /** The transactions or entries that there were before, as far as this device knows them. */
  known: string[];
  /** Whether these are all. */
  knowsAll: boolean;
  /** Bookings of the same amount that are known to be another payment's. */
  twins: number;
  /** The page that has sent it waits for the answer and tells it. Nobody does after a restart. */
  isAwaited: boolean;
  /** The player was told that it failed, or has called it off: it is news only if it was made all the same. */
  isGivenUp: boolean;
  /** It was refused while its player was leaving, who doesn't know it yet. */
  isRefused?: boolean;
  /** How often it was looked for in vain. */
  searches: number;
};

type PaymentsState = {[id: string]: OpenPayment};

type Change = Partial<
  Pick<OpenPayment, 'known' | 'knowsAll' | 'isAwaited' | 'isGivenUp' | 'isRefused' | 'sentAt' | 'searches'>
> &
  Pick<DepositDetails, 'transactionId'> &
  Pick<EntryDetails, 'entryId'>;

/**
 * Payments whose outcome is not known or not told yet, of every player on this device. They outlive log-outs and
 * restarts, and hold no secrets.
 */
const payments = createSlice({
  name: 'payments',
  initialState: {} as PaymentsState,
  reducers: {
    addPayment(state, {payload}: PayloadAction<OpenPayment>) {
      state[payload.id] = payload;
    },
    changePayment(state, {payload: {id, change}}: PayloadAction<{id: string; change: Change}>) {
      if (state[id]) Object.assign(state[id], change);
    },
    /**
     * Its outcome is known and told. One that was made must not be taken for another of the same amount: where its
     * booking isn't known, those before it may see one more.
     */
    removePayment(
      state,
      {payload: {id, isMade, bookingId}}: PayloadAction<{id: string; isMade: boolean; bookingId?: string}>,
    ) {
      const over = state[id];
      if (!over) return;
      const open = Object.values(state);
      delete state[id];
      if (!isMade) return;
      for (const other of bookingId ? open : open.slice(0, open.indexOf(over))) {
        const isTwin =
          other.kind === over.kind && other.playerId === over.playerId && other.amount === over.amount;
        if (!isTwin) continue;
        if (bookingId) other.known.push(bookingId);
        else other.twins += 1;
      }
    },
  },
  extraReducers: builder =>
    builder.addCase(restored, (_, {payload}) =>
      Object.fromEntries(
        Object.entries((payload.payments ?? {}) as PaymentsState).map(([id, payment]) => [
          id,
          {...payment, isAwaited: false},
        ]),
      ),
    ),
});

export const paymentsReducer = payments.reducer;
export const {addPayment, changePayment, removePayment} = payments.actions;
