import {PlayerChangedError} from '@/utils/errors';

import {selectUserId} from './selectors';
import {store} from './store';

/**
 * Returns an empty string if no player is signed in. Another player can sign in during a request, so call this function
 * again after each `await`.
 */
export const getSignedInUserId = () => selectUserId(store.getState());

export const isSignedInAs = (playerId: string) => getSignedInUserId() === playerId;

export type PlayerGuard = ReturnType<typeof createPlayerGuard>;

/** Remembers the current player. Use this to check after an `await` whether they are still signed in. */
export function createPlayerGuard() {
  const playerId = getSignedInUserId();
  const isSignedIn = () => isSignedInAs(playerId);
  return {
    isSignedIn,
    assertSignedIn() {
      if (!isSignedIn()) throw new PlayerChangedError();
    },
  };
}
