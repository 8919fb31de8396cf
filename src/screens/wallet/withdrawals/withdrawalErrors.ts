import {NetworkingError} from '@/utils';

/** Error for a withdrawal that may have gone through even though the server didn't respond. */
export const createUnconfirmedError = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
