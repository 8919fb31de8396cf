/*
 * Drives the client through Playwright against a sandbox server, and checks how news from two
 * event streams, renewed sessions and settled entries reach the screens. Most tests cause
 * something through `sandbox.control` and then poll the requests that the sandbox has recorded.
 * These counts are totals since the start of a test, so a step first waits for the total it builds
 * on before it causes the next change. The notification test reads the recorded SDK calls instead.
 */
import type {Sandbox} from '../sandbox/server';
import {parseToken} from '../sandbox/tokens';
import {expect, test} from './client';

const streams = ['/streams/contest', '/streams/client-backend'];
const sessions = '/api/v1/sessions';

/** How often each stream was opened so far, in the order above. */
const openings = (sandbox: Sandbox) => streams.map(path => sandbox.control.getRequests('GET', path).length);

const lobbyReads = (sandbox: Sandbox) => sandbox.control.getRequests('GET', '/api/v1/lobby/contests').length;

test("the live streams open with the player's session, and their news reach what is shown", async ({
  client,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => openings(sandbox)).toEqual([1, 1]);
  const [contest, backend] = streams.map(path => sandbox.control.getRequests('GET', path)[0]!);
  const ann = sandbox.world.accounts.findByUsername('Ann');
  expect(parseToken(contest!.headers.authorization!)).toMatchObject({type: 'access', userId: ann?.id});
  expect(contest!.headers.accept).toBe('text/event-stream');
  expect([contest!.query, backend!.query]).toEqual([{}, {interests: 'contestUpdates'}]);

  // The first read belongs to the start of the client. Without waiting for it, the read that the
  // event causes below couldn't be told apart from it.
  await expect.poll(() => lobbyReads(sandbox)).toBe(1);
  sandbox.control.disruptStreams('garble');
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => lobbyReads(sandbox)).toBe(2);
});

test('broken connections are opened again, once for all streams', async ({client, page, sandbox}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => openings(sandbox)).toEqual([1, 1]);
  await expect.poll(() => lobbyReads(sandbox)).toBe(1);

  sandbox.control.disruptStreams('drop');
  await expect.poll(() => openings(sandbox)).toEqual([2, 2]);
  // A poll ends at the first match, so it would miss a surplus connection that opens a moment
  // later. The pause gives such a connection time to show up before the count is compared once
  // more.
  await page.waitForTimeout(700);
  expect(openings(sandbox)).toEqual([2, 2]);
  // Nobody told what has happened meanwhile.
  await expect.poll(() => lobbyReads(sandbox)).toBe(2);

  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => lobbyReads(sandbox)).toBe(3);
});

test('a session in its last minute is renewed before the streams open with it', async ({client, sandbox}) => {
  // Has to be set before the client opens, so that the session it starts with is already within
  // its last minute.
  sandbox.control.setBehavior({accessTokenLifetime: 50});
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => openings(sandbox)).toEqual([1, 1]);

  const renewed = {accessToken: 'renewed', refreshToken: 'renewed too'};
  // The delay keeps the renewal pending while both streams wait to open. A stream that didn't wait
  // for it would show up below with the old token.
  sandbox.control.mockNextResponse('POST', sessions, {status: 200, body: renewed, delay: 200});
  sandbox.control.disruptStreams('drop');
  await expect.poll(() => openings(sandbox)).toEqual([2, 2]);

  // Index 1 is the second opening of a stream, the one after the drop.
  const bearers = streams.map(path => sandbox.control.getRequests('GET', path)[1]!.headers.authorization);
  expect(bearers).toEqual(['Bearer renewed', 'Bearer renewed']);
  // The next renewal is asked for with what this one brought.
  sandbox.control.disruptStreams('drop');
  // The first renewal is already recorded here, with the older credentials. The poll therefore
  // goes on until a second one arrives that carries the renewed pair.
  await expect
    .poll(() => sandbox.control.getRequests('POST', sessions).at(-1)?.body)
    .toMatchObject({
      authentication: {type: 'refresh', credentials: renewed},
    });
});

test("streams that are refused, since the device's clock is behind, have the session renewed once", async ({
  client,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => openings(sandbox)).toEqual([1, 1]);
  await expect.poll(() => lobbyReads(sandbox)).toBe(1);

  sandbox.control.setBehavior({accessTokenLifetime: 3600});
  // The pattern matches both streams, so two refusals are one for each. The totals become 1
  // opening + 1 refusal + 1 opening with the new session = 3.
  sandbox.control.mockNextResponse('GET', '/streams/:name', {status: 401, delay: 200, times: 2});
  sandbox.control.disruptStreams('drop');
  await expect.poll(() => openings(sandbox)).toEqual([3, 3]);
  for (const path of streams) {
    const [first, refused, renewed] = sandbox.control
      .getRequests('GET', path)
      .map(({headers}) => headers.authorization);
    expect(refused).toBe(first);
    expect(renewed).not.toBe(refused);
  }
  // Being signed in by the fixture leaves no request here, so the single one is the renewal that
  // both streams share.
  expect(sandbox.control.getRequests('POST', sessions)).toHaveLength(1);
  // What has happened meanwhile, and what happens now.
  await expect.poll(() => lobbyReads(sandbox)).toBe(2);
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => lobbyReads(sandbox)).toBe(3);
});

test('a notification whose tap launched the client leads where it points', async ({client}) => {
  const link = {path: 'pastEntries', contestId: 'c1', entryId: 'e1'};
  // The link is a JSON string within the notification's data, so it is serialized separately.
  const notification = {messageId: 'n1', data: {action: 'deepLink', data: JSON.stringify(link)}};
  await client.open({
    signedInAs: 'ann',
    sdkResults: {'push.getInitialNotification': notification},
  });
  const view = {screenName: '@entries/modal', screenClass: '@entries/modal'};
  // A recorded call is the list of its arguments, hence the array around the view.
  await expect.poll(() => client.getCalls('analytics.logScreenView')).toContainEqual([view]);
});

test('entries settle while the player looks on, and are found in the history', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  const entriesTab = page.getByRole('tab', {name: /Entries/});
  await expect(entriesTab).toHaveText(/\d/);
  await entriesTab.click();
  await expect(page.getByText('MAX PAYOUT').first()).toBeVisible();

  const historyReads = () =>
    sandbox.control.getRequests('GET', '/api/v1/entries/user/:userId/history').length;
  // Taken before the clock moves, since opening the tab may already have read the history.
  const reads = historyReads();
  sandbox.control.advanceClock({hours: 36});
  await expect(page.getByText('No Open Entries')).toBeVisible();
  await expect(entriesTab).not.toHaveText(/\d/);
  await expect.poll(historyReads).toBeGreaterThan(reads);
  await page.getByRole('tab', {name: 'ENTRIES HISTORY'}).click();
  await expect(page.getByText("Pick 'Em (6.63x)")).toBeVisible();
});

test('who reads far down in the history stays there when an entry settles', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  await page.getByRole('tab', {name: /Entries/}).click();
  await page.getByRole('tab', {name: 'ENTRIES HISTORY'}).click();
  const history = page.getByRole('list').filter({hasText: 'PAYOUT', visible: true});
  const depth = () => history.evaluate(element => element.scrollTop);
  // Scrolls to the end again and again, because the list can grow after it was reached. It has to
  // be deep enough for a jump to the top to be noticed.
  await expect(async () => {
    await history.evaluate(element => void (element.scrollTop = element.scrollHeight));
    expect(await depth()).toBeGreaterThan(3000);
  }).toPass();

  const reads = () => sandbox.control.getRequests('GET', '/api/v1/entries/user/:userId/history').length;
  const [before, readBefore] = [await depth(), reads()];
  const {id} = sandbox.world.entries.all.find(({status}) => status === 'active')!;
  sandbox.control.settle({entryId: id, outcome: 'win'});
  await expect.poll(reads).toBeGreaterThan(readBefore + 1);
  // Leaves the list time to render what was read. A greater depth is fine too, since a new row
  // above pushes the others down.
  await page.waitForTimeout(500);
  expect(await depth()).toBeGreaterThanOrEqual(before);
});
