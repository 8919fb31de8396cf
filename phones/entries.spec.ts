import type {Sandbox} from '../sandbox/server';

import {test} from './phone';

const entryOf = ({world}: Sandbox, contestId: string) => {
  const {id} = [...world.entries.all, ...world.freeContests.entries].find(
    ({player, contest}) =>
      player.username === 'Cleo' && ('seed' in contest ? contest.seed : contest).id === contestId,
  )!;
  return {entryId: id, contestId};
};

test('cards of an entry open, and its standings lead to the entries of others', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'cleo'});
  await phone.sees('Promos');

  phone.open('@entries/modal', entryOf(sandbox, 'duels'));
  await phone.sees('Duels (5.83x)');
  await phone.press('Y. Alderwater');
  await phone.sees('C. Dunbrand');

  phone.open('@entries/modal', entryOf(sandbox, 'daily-quiz-today'));
  await phone.press('First points of the night: Port Alder Gulls');
  await phone.sees('First points of the night');
  await phone.press('0pts');
  await phone.press('SlamDunkSue');
  await phone.sees('POINTS');
  await phone.press('Close');
  await phone.sees('0 Point Entries');
});
