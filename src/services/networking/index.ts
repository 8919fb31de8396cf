import {productId} from '@/constants/edition';
import {createPlayerGuard} from '@/store';
import {PlayerChangedError, isDefiniteFailure} from '@/utils/errors';

import {NetworkingService, type RequestOptions} from './NetworkingService';
import type {EndSession} from './SessionManager';

let endSession: EndSession = () => {};

/** What happens when a server ends the session; the app says it, since only the app can change the root. */
export function onForcedLogout(action: EndSession) {
  endSession = action;
}

/**
 * Answers reach only the player who asked. It is decided here for every service: an operation that had to ask whether
 * its player is still signed in could forget to.
 */
class PlayersNetworkingService extends NetworkingService {
  protected override async send<Reply>(method: string, options: RequestOptions) {
    const player = createPlayerGuard();
    const answer = super.send<Reply>(method, options);
    const failure = await answer.then(
      () => undefined,
      (cause: unknown) => cause,
    );
    if (!player.isSignedIn()) throw new PlayerChangedError(isDefiniteFailure(failure));
    return answer;
  }
}

export const networkingService = new PlayersNetworkingService({
  logout: reason => endSession(reason),
  productId,
});
