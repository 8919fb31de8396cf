import {productId} from '@/constants/edition';
import {createPlayerGuard} from '@/store';
import {PlayerChangedError} from '@/utils/errors';
import {isDefiniteFailure} from '@/utils/requestOutcome';

import {NetworkingService, type RequestOptions} from './NetworkingService';
import type {EndSession} from './SessionManager';

let endSession: EndSession = () => {};

/** Sets the callback that logs the player out when the server ends the session. */
export function setForcedLogoutHandler(callback: EndSession) {
  endSession = callback;
}

/** Rejects a request with a `PlayerChangedError` if someone logs in or out before the response arrives. */
class PlayerNetworkingService extends NetworkingService {
  protected override async send<Body>(method: string, options: RequestOptions) {
    const player = createPlayerGuard();
    const response = super.send<Body>(method, options);
    const error = await response.then(
      () => undefined,
      (cause: unknown) => cause,
    );
    if (!player.isSignedIn()) throw new PlayerChangedError(isDefiniteFailure(error));
    return response;
  }
}

export const networkingService = new PlayerNetworkingService({
  logout: reason => endSession(reason),
  productId,
});
