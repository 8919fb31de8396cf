import {NetworkingError} from '@/utils';

/** Creates the error for a withdrawal that the server may have carried out without a response. */
export const createUnconfirmedError = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
