import {deepEqual} from 'fast-equals';

import {store} from '@/store';

function knownOfPlayer() {
  const {user, settings} = store.getState();
  return [user.profile, user.events, settings.hasDeposited, settings.hasPlayed];
}

/** Reads the player's record, and once more if they have changed it meanwhile: an old answer would undo that here. */
export async function retryIfPlayerDataChanged<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  const known = knownOfPlayer();
  const answer = await read();
  return deepEqual(knownOfPlayer(), known) ? answer : retryIfPlayerDataChanged(read);
}
