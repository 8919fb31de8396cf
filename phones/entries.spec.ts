import {setTimeout as wait} from 'node:timers/promises';

import type {Sandbox} from '../sandbox/server';

import {expect, test} from './phone';

/** Returns the inputs of the entry modal for Cleo's entry in the contest. */
const getModalInputs = ({world}: Sandbox, contestId: string) => {
  const {id} = [...world.entries.all, ...world.freeContests.entries].find(
    ({player, contest}) =>
      player.username === 'Cleo' && ('seed' in contest ? contest.seed : contest).id === contestId,
  )!;
  return {entryId: id, contestId};
};

test("the player can open the picks of an entry, the leaderboard, and other players' entries", async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'cleo'});
  await phone.waitUntilVisible('Promos');

  phone.openModal('@entries/modal', getModalInputs(sandbox, 'duels'));
  await phone.waitUntilVisible('Duels (5.83x)');
  await phone.press('Y. Alderwater');
  await phone.waitUntilVisible('C. Dunbrand');

  phone.openModal('@entries/modal', getModalInputs(sandbox, 'daily-quiz-today'));
  await phone.press('First points of the night: Port Alder Gulls');
  await phone.waitUntilVisible('First points of the night');
  await phone.press('0pts');
  await phone.waitUntilVisible('SlamDunkSue');
  await expect.poll(() => phone.player.doubleTap('SlamDunkSue', 'POINTS')).toBe(true);
  await phone.waitUntilVisible('POINTS');
  await wait(400);
  await phone.press('Close');
  await phone.waitUntilVisible('0 Point Entries');
});

test('after all entries have settled, the entries list shows its empty state, even if the player had scrolled down', async ({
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
  const getOpenEntries = () => {
    const entries = Object.values<{status: string}>(phone.getAppExport('store').getState().entries);
    return entries.filter(({status}) => /open|active/.test(status));
  };
  // If the event streams weren't open yet, the app fetches the settled entries a few seconds later.
  await expect.poll(getOpenEntries, {timeout: 20_000}).toEqual([]);
  await phone.press('Entries');
  await phone.waitUntilVisible('No Open Entries');
  await expect.poll(() => phone.player.getBounds('No Open Entries').y).toBeGreaterThan(0);
});

test('the entries list stays scrolled to its end when started entries move to its top', async ({
  phone,
  platform,
  sandbox,
}) => {
  test.skip(platform === 'android');
  // Removes some entries from the list so that the first entry stays partly visible when the player scrolls down.
  const {id: cleoId} = sandbox.world.accounts.findByUsername('Cleo')!;
  const closedEntries = Object.fromEntries([4, 5, 6, 7].map(index => [index, {status: 'closed'}]));
  sandbox.control.mockNextResponse('GET', `/api/v1/entries/user/${cleoId}/live`, {
    change: {entries: closedEntries},
    times: 9,
  });
  phone.start({signedInAs: 'cleo', model: 'small'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Entries');
  await phone.drag('ENTRY', {y: -400});
  const openEntries = sandbox.world.entries.all.filter(
    ({player, status}) => player.username === 'Cleo' && status === 'open',
  );
  const lastEntry = openEntries.at(-1)!;
  const athletes = lastEntry.picks.map(({question}) => question.performance.athlete.lastName).join(', ');
  const getSpaceBelowLastEntry = () =>
    phone.player.getBounds('Entries').y - phone.player.getBounds(athletes).y;
  expect(getSpaceBelowLastEntry()).toBeGreaterThan(200);
  for (const {id, contest} of openEntries.slice(0, -1)) {
    const change = {entry: {status: 'active'}};
    sandbox.control.mockNextResponse('GET', `/api/v1/contests/${contest.id}/entry/${id}`, {change, times: 5});
    sandbox.control.emit('contestStatusUpdated', {contestId: contest.id});
  }
  await expect.poll(getSpaceBelowLastEntry).toBeLessThan(150);
});
