import type {RootState} from '../rootReducer';

/** Those of the player who is signed in, in the order in which they were sent. */
export const selectOpenPayments = ({payments, authentication}: RootState) =>
  Object.values(payments).filter(({playerId}) => playerId === authentication.userId);

/** Whether the player waits to hear how a payment ends. */
export const selectIsPaying = (state: RootState) =>
  selectOpenPayments(state).some(({belief}) => belief === 'waiting' || belief === 'unsure');
