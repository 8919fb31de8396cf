import {NetworkingError} from '@/utils';

/** The server didn't respond, so the withdrawal may have gone through. */
export const createUnconfirmedError = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
