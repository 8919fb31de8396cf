import {PlayerChangedError} from '@/utils/errors';

import {selectUserId} from './selectors';
import {store} from './store';

/** To be read anew for every request and again for its reply, since players log out and others in. */
export const getSignedInUserId = () => selectUserId(store.getState());

/** For what is kept with its player, such as a payment under way. */
export const isSignedInAs = (playerId: string) => getSignedInUserId() === playerId;

export type PlayerGuard = ReturnType<typeof createPlayerGuard>;

/** Who is signed in now, to be asked again after whatever takes time. */
export function createPlayerGuard() {
  const id = getSignedInUserId();
  const isSignedIn = () => isSignedInAs(id);
  return {
    isSignedIn,
    /** Ends what must not go on in the name of somebody else. */
    assertSignedIn() {
      if (!isSignedIn()) throw new PlayerChangedError();
    },
  };
}
