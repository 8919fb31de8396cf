import {NetworkingError} from '@/utils';

/** Money may have left. */
export const createUnconfirmedError = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
