import {productId} from '@/constants/edition';

import {NetworkingService} from './NetworkingService';

type EndSession = (reason: unknown) => void;
let endSession: EndSession = () => {};

/** What happens when a server ends the session; the app says it, since only the app can change the root. */
export function onForcedLogout(action: EndSession) {
  endSession = action;
}

export const networkingService = new NetworkingService({logout: reason => endSession(reason), productId});
