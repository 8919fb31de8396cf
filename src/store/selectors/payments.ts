import type {RootState} from '../rootReducer';

/** Those of the player who is signed in, in the order in which they were sent. */
export const selectOpenPayments = ({payments, authentication}: RootState) =>
  Object.values(payments).filter(({playerId}) => playerId === authentication.userId);
