import {deepEqual} from 'fast-equals';

import {store} from '@/store';

function getPlayerData() {
  const {user, settings} = store.getState();
  return [user.profile, user.events, settings.hasDeposited, settings.hasPlayed];
}

/**
 * Fetches the player's data, and repeats the request if the stored data changed in the meantime. Otherwise, the stale
 * response would overwrite that change.
 */
export async function retryIfPlayerDataChanged<Response>(fetch: () => Promise<Response>): Promise<Response> {
  const previousData = getPlayerData();
  const response = await fetch();
  const hasChanged = !deepEqual(getPlayerData(), previousData);
  return hasChanged ? retryIfPlayerDataChanged(fetch) : response;
}
