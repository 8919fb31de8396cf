import type {ContestScope} from '../contests';
import type {RootState} from '../rootReducer';

/** Those of the player who is signed in, in the order in which they were sent. */
export const selectPendingPayments = ({payments, authentication}: RootState) =>
  Object.values(payments).filter(({playerId}) => playerId === authentication.userId);

/** Whether the player waits to hear how a payment ends. */
export const selectHasUnconfirmedPayment = (state: RootState) =>
  selectPendingPayments(state).some(
    ({reportedStatus}) => reportedStatus === 'inProgress' || reportedStatus === 'unconfirmed',
  );

/** Whether an entry in the contest is being paid for. Its screen may be closed and opened again meanwhile. */
export const selectIsEntryPaymentPending =
  ({contestId, contestRenderType}: ContestScope) =>
  (state: RootState) =>
    selectPendingPayments(state).some(
      payment =>
        payment.kind === 'entry' &&
        payment.reportedStatus === 'inProgress' &&
        payment.contestId === contestId &&
        payment.contestRenderType === contestRenderType,
    );
