import type {ContestScope} from '../contests';
import type {RootState} from '../rootReducer';

/** Returns the signed-in player's pending payments, oldest first. */
export const selectPendingPayments = ({payments, authentication}: RootState) =>
  Object.values(payments).filter(({playerId}) => playerId === authentication.userId);

/** Returns whether the signed-in player has a payment whose outcome they don't know yet. */
export const selectHasUnconfirmedPayment = (state: RootState) =>
  selectPendingPayments(state).some(
    ({reportedStatus}) => reportedStatus === 'inProgress' || reportedStatus === 'unconfirmed',
  );

/** Returns whether a payment for an entry in the contest is in progress, even if its screen was closed. */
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
