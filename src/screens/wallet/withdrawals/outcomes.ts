import {NetworkingError} from '@/utils';

/** Money may have left. */
export const unconfirmed = () =>
  new NetworkingError({name: 'Unconfirmed Withdrawal', errorCode: 'localErrors.withdrawalUnconfirmed'});
