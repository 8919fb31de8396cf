import {NetworkingError} from '@/utils';

/** Creates the error for a withdrawal whose outcome is unknown because the server didn't respond. */
export const createUnconfirmedError = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
