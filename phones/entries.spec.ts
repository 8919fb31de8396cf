import type {Sandbox} from '../sandbox/server';

import {expect, test} from './phone';

const entryOf = ({world}: Sandbox, contestId: string) => {
  const {id} = [...world.entries.all, ...world.freeContests.entries].find(
    ({player, contest}) =>
      player.username === 'Cleo' && ('seed' in contest ? contest.seed : contest).id === contestId,
  )!;
  return {entryId: id, contestId};
};

test('cards of an entry open, and its standings lead to the entries of others', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'cleo'});
  await phone.waitUntilVisible('Promos');

  phone.open('@entries/modal', entryOf(sandbox, 'duels'));
  await phone.waitUntilVisible('Duels (5.83x)');
  await phone.press('Y. Alderwater');
  await phone.waitUntilVisible('C. Dunbrand');

  phone.open('@entries/modal', entryOf(sandbox, 'daily-quiz-today'));
  await phone.press('First points of the night: Port Alder Gulls');
  await phone.waitUntilVisible('First points of the night');
  await phone.press('0pts');
  await phone.waitUntilVisible('SlamDunkSue');
  await expect.poll(() => phone.player.pressTwice('SlamDunkSue', 'POINTS')).toBe(true);
  await phone.waitUntilVisible('POINTS');
  await new Promise(resolve => setTimeout(resolve, 400));
  await phone.press('Close');
  await phone.waitUntilVisible('0 Point Entries');
});

test('who has read far down finds what is left of the list when entries settled meanwhile', async ({
  phone,
  platform,
  sandbox,
}) => {
  test.skip(platform === 'ios');
  phone.start({signedInAs: 'cleo', model: 'small'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Entries');
  for (const y of [-400, -400]) await phone.drag('ENTRY', {y});
  await phone.press('Promos');
  for (const {id, player, settledAt} of sandbox.world.entries.all) {
    if (player.username === 'Cleo' && settledAt === undefined) {
      sandbox.control.settle({entryId: id, outcome: 'lose'});
    }
  }
  const known = () => Object.values<{status: string}>(phone.getAppExport('store').getState().entries);
  // What settles before the streams are open is read some seconds later.
  await expect
    .poll(() => known().filter(({status}) => /open|active/.test(status)), {timeout: 20_000})
    .toEqual([]);
  await phone.press('Entries');
  await phone.waitUntilVisible('No Open Entries');
  await expect.poll(() => phone.player.getBounds('No Open Entries').y).toBeGreaterThan(0);
});

test('who stands at the end of the list still does when the last entries begin and go to its top', async ({
  phone,
  platform,
  sandbox,
}) => {
  test.skip(platform === 'android');
  // So few that the first is still partly in sight.
  const {id: cleo} = sandbox.world.accounts.findByUsername('Cleo')!;
  const settled = Object.fromEntries([4, 5, 6, 7].map(index => [index, {status: 'closed'}]));
  sandbox.control.mockNextResponse('GET', `/api/v1/entries/user/${cleo}/live`, {
    change: {entries: settled},
    times: 9,
  });
  phone.start({signedInAs: 'cleo', model: 'small'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Entries');
  await phone.drag('ENTRY', {y: -400});
  const waiting = sandbox.world.entries.all.filter(
    ({player, status}) => player.username === 'Cleo' && status === 'open',
  );
  const names = waiting.at(-1)!.picks.map(({question}) => question.performance.athlete.lastName);
  const spaceBelow = () => phone.player.getBounds('Entries').y - phone.player.getBounds(names.join(', ')).y;
  expect(spaceBelow()).toBeGreaterThan(200);
  for (const {id, contest} of waiting.slice(0, -1)) {
    const change = {entry: {status: 'active'}};
    sandbox.control.mockNextResponse('GET', `/api/v1/contests/${contest.id}/entry/${id}`, {change, times: 5});
    sandbox.control.emit('contestStatusUpdated', {contestId: contest.id});
  }
  await expect.poll(spaceBelow).toBeLessThan(150);
});
