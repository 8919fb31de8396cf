/*
 * Checks that the app keeps its data current: through live streams, after reconnecting with a
 * valid access token, from a tapped notification, and when entries settle. The sandbox server
 * plays the backend; `sandbox.control` disrupts streams, emits events and replaces responses, and
 * it also records the requests that the count helpers read. The counts are cumulative within a
 * test, so the expected numbers grow from step to step. Assertions on them poll, because the app
 * reacts asynchronously.
 */
import type {Sandbox} from '../sandbox/server';
import {parseToken} from '../sandbox/tokens';
import {expect, test} from './client';

const streamPaths = ['/streams/contest', '/streams/client-backend'];
const sessionsPath = '/api/v1/sessions';

/** Returns how often the app has connected to each of the `streamPaths`. */
const countConnections = (sandbox: Sandbox) =>
  streamPaths.map(path => sandbox.control.getRequests('GET', path).length);

const countLobbyRequests = (sandbox: Sandbox) =>
  sandbox.control.getRequests('GET', '/api/v1/lobby/contests').length;

const countHistoryRequests = (sandbox: Sandbox) =>
  sandbox.control.getRequests('GET', '/api/v1/entries/user/:userId/history').length;

test('an event in a live stream refetches the lobby, even if the previous event had invalid JSON', async ({
  client,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => countConnections(sandbox)).toEqual([1, 1]);
  // The poll above guarantees that both streams have a first request, which the non-null
  // assertions rely on.
  const [contest, backend] = streamPaths.map(path => sandbox.control.getRequests('GET', path)[0]!);
  const ann = sandbox.world.accounts.findByUsername('Ann');
  // The token must belong to the signed-in player and be the access token, not the refresh token.
  expect(parseToken(contest!.headers.authorization!)).toMatchObject({type: 'access', userId: ann?.id});
  expect(contest!.headers.accept).toBe('text/event-stream');
  expect([contest!.query, backend!.query]).toEqual([{}, {interests: 'contestUpdates'}]);

  await expect.poll(() => countLobbyRequests(sandbox)).toBe(1);
  // The order matters: the garbled data comes first, so the refetch after the valid event proves
  // that the stream is still being read.
  sandbox.control.disruptStreams('garble');
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(2);
});

test('after a connection loss, each live stream reconnects once, and the app refetches the lobby', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => countConnections(sandbox)).toEqual([1, 1]);
  // Waits for the initial lobby request, so that the connection loss can't overlap with it and the
  // next total of 2 is unambiguous.
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(1);

  sandbox.control.disruptStreams('drop');
  await expect.poll(() => countConnections(sandbox)).toEqual([2, 2]);
  // Polling stops as soon as the counts are 2 and 2. Waiting and comparing again catches a
  // duplicate reconnect, which would make one of them 3.
  await page.waitForTimeout(700);
  expect(countConnections(sandbox)).toEqual([2, 2]);
  // The app refetches the lobby, because it may have missed events while it was disconnected.
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(2);

  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(3);
});

test('an access token that expires within a minute is refreshed before the live streams reconnect', async ({
  client,
  sandbox,
}) => {
  // With 50 seconds, the token is below the limit of one minute from the start, so the test
  // doesn't have to wait for it to age.
  sandbox.control.setBehavior({accessTokenLifetime: 50});
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => countConnections(sandbox)).toEqual([1, 1]);

  const newTokens = {accessToken: 'new-access-token', refreshToken: 'new-refresh-token'};
  // These tokens are recognizable strings, so the headers below show exactly which response they
  // came from. The delay leaves time for a stream to reconnect too early with the old token, which
  // would fail the test.
  sandbox.control.mockNextResponse('POST', sessionsPath, {status: 200, body: newTokens, delay: 200});
  sandbox.control.disruptStreams('drop');
  await expect.poll(() => countConnections(sandbox)).toEqual([2, 2]);

  // The first request of each stream used the initial token, so the reconnect is at index 1.
  const authorizations = streamPaths.map(
    path => sandbox.control.getRequests('GET', path)[1]!.headers.authorization,
  );
  expect(authorizations).toEqual(['Bearer new-access-token', 'Bearer new-access-token']);
  // The next refresh sends the new tokens.
  sandbox.control.disruptStreams('drop');
  // The last request is still the earlier refresh at first, which sent the initial credentials.
  // Polling continues until the next refresh replaces it as the last one.
  await expect
    .poll(() => sandbox.control.getRequests('POST', sessionsPath).at(-1)?.body)
    .toMatchObject({
      authentication: {type: 'refresh', credentials: newTokens},
    });
});

test('if the server rejects the access token of the live streams, the app refreshes it once and reconnects', async ({
  client,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await expect.poll(() => countConnections(sandbox)).toEqual([1, 1]);
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(1);

  sandbox.control.setBehavior({accessTokenLifetime: 3600});
  // Rejects the reconnect of both streams, as the path pattern covers either name. Each stream
  // then has three requests: the initial one, the rejected one and the one after the refresh.
  sandbox.control.mockNextResponse('GET', '/streams/:name', {status: 401, delay: 200, times: 2});
  sandbox.control.disruptStreams('drop');
  await expect.poll(() => countConnections(sandbox)).toEqual([3, 3]);
  for (const path of streamPaths) {
    const [initialToken, rejectedToken, refreshedToken] = sandbox.control
      .getRequests('GET', path)
      .map(({headers}) => headers.authorization);
    // The rejected request reuses the initial token, which shows that the app saw no reason to
    // refresh it beforehand. Only the 401 response makes it do so.
    expect(rejectedToken).toBe(initialToken);
    expect(refreshedToken).not.toBe(rejectedToken);
  }
  // Both streams were rejected, but they must share one refresh. A refresh per stream would make
  // this 2.
  expect(sandbox.control.getRequests('POST', sessionsPath)).toHaveLength(1);
  // The app refetches the lobby after it reconnects, and then again for each event.
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(2);
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => countLobbyRequests(sandbox)).toBe(3);
});

test('tapping a notification while the app is closed opens the linked entry', async ({client}) => {
  const link = {path: 'pastEntries', contestId: 'c1', entryId: 'e1'};
  const notification = {messageId: 'n1', data: {action: 'deepLink', data: JSON.stringify(link)}};
  // The notification has to be passed when the app opens, because the app asks for it during the
  // launch.
  await client.open({
    signedInAs: 'ann',
    sdkResults: {'push.getInitialNotification': notification},
  });
  const screenView = {screenName: '@entries/modal', screenClass: '@entries/modal'};
  await expect.poll(() => client.getCalls('analytics.logScreenView')).toContainEqual([screenView]);
});

test('when an entry settles, it moves from the open entries to the history', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  const entriesTab = page.getByRole('tab', {name: /Entries/});
  // The digit in the tab's label shows that there are open entries. Without this check, the later
  // assertion that it has no digit could pass before the entries have loaded.
  await expect(entriesTab).toHaveText(/\d/);
  await entriesTab.click();
  await expect(page.getByText('MAX PAYOUT').first()).toBeVisible();

  const initialRequestCount = countHistoryRequests(sandbox);
  // Moves the sandbox's clock far enough for the open entries to settle, without any waiting in
  // real time.
  sandbox.control.advanceClock({hours: 36});
  await expect(page.getByText('No Open Entries')).toBeVisible();
  await expect(entriesTab).not.toHaveText(/\d/);
  await expect.poll(() => countHistoryRequests(sandbox)).toBeGreaterThan(initialRequestCount);
  await page.getByRole('tab', {name: 'ENTRIES HISTORY'}).click();
  await expect(page.getByText("Pick 'Em (6.63x)")).toBeVisible();
});

test('the entry history keeps its scroll position when another entry settles', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  await page.getByRole('tab', {name: /Entries/}).click();
  await page.getByRole('tab', {name: 'ENTRIES HISTORY'}).click();
  const history = page.getByRole('list').filter({hasText: 'PAYOUT', visible: true});
  const getScrollOffset = () => history.evaluate(element => element.scrollTop);
  // One scroll may not be enough, since the list can become longer once its end is reached. The
  // block is repeated until the offset exceeds 3000 pixels.
  await expect(async () => {
    await history.evaluate(element => {
      element.scrollTop = element.scrollHeight;
    });
    expect(await getScrollOffset()).toBeGreaterThan(3000);
  }).toPass();

  const initialOffset = await getScrollOffset();
  const initialRequestCount = countHistoryRequests(sandbox);
  const {id} = sandbox.world.entries.all.find(({status}) => status === 'active')!;
  sandbox.control.settle({entryId: id, outcome: 'win'});
  // Requires at least two further requests: with 3 before, the count must reach 5. The position is
  // compared only after that, since a refetch is what could reset it.
  await expect.poll(() => countHistoryRequests(sandbox)).toBeGreaterThan(initialRequestCount + 1);
  await page.waitForTimeout(500);
  // The offset may grow if the settled entry is inserted above, but it must not shrink.
  expect(await getScrollOffset()).toBeGreaterThanOrEqual(initialOffset);
});
