import {rememberPlayer} from '@/store';
import {sleep, type Outcome} from '@/utils';

/** When what has failed is tried again, in milliseconds after the last try. */
export const retryDelays = [1000, 5000, 20_000];

/** Reads after each delay until it succeeds, for players whose connection comes and goes. It ends with their session. */
export async function untilAnswered(read: () => Promise<Outcome>, delays = [0, ...retryDelays]) {
  const player = rememberPlayer();
  for (const delay of delays) {
    if (delay) await sleep(delay);
    if (!player.isSignedIn() || !(await read()).error) return;
  }
}
