/*
 * Checks the lobby and the app's start-up data under realistic latency: refetches on return,
 * failed configuration requests, offline use, a stable layout and countdowns. Most tests leave the
 * app and return to trigger a refetch, while mocked responses fail, drop or arrive late. The
 * recorded request counts show which refetch has happened, and the screen shows whether the player
 * was disturbed. Several tests depend on the order in which responses arrive, so delays and the
 * steps between them belong together.
 */
import type {Response} from '@playwright/test';

import {minute} from '../sandbox/world/clock';
import type {Question} from '../sandbox/world/questions';
import {
  getBottomTabs,
  expect,
  getField,
  fill,
  leaveAppAndReturn,
  typicalLatency,
  press,
  test,
} from './client';

// Applies to all tests below, including those in the describe block.
test.use({latency: typicalLatency});

const configurationPath = '/api/v3/configuration/zarn-dfs/zarn_dfs';

test('when the player returns to the app, it refetches the balance once and checks for a required update', async ({
  client,
  page,
  sandbox,
}) => {
  const ann = sandbox.world.accounts.findByUsername('Ann')!;
  const balancePath = `/api/v1/wallet/user/${ann.id}/balance`;
  // The request for the account fails once at the start. The balance must appear nevertheless.
  sandbox.control.mockNextResponse('GET', `/api/v1/users/${ann.id}`, {status: 500, body: {code: 'core.500'}});
  await client.open({signedInAs: 'ann'});
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
  await expect
    .poll(() => sandbox.control.getRequests('GET', `/api/v1/entries/user/${ann.id}/live`))
    .toHaveLength(1);

  // Two quick returns must lead to a single refetch: 1 balance request at the start + 1 for both
  // returns = 2.
  await leaveAppAndReturn(page);
  await leaveAppAndReturn(page);
  await expect(page.getByRole('button', {name: 'Profile'})).toBeVisible();
  await expect.poll(() => sandbox.control.getRequests('GET', balancePath)).toHaveLength(2);

  // Raises the required version above that of the running app, which learns of it when it
  // refetches the configuration on the next return.
  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: 9}}});
  await leaveAppAndReturn(page);
  await expect(page.getByRole('button', {name: 'GO TO APP STORE'})).toBeVisible();
});

test.describe('a failed refetch of the configuration', () => {
  // The delay is long enough for later requests to finish, or for the player to reach another
  // screen, before the failure arrives.
  const failure = {status: 500, body: {code: 'core.500'}, delay: 4000};
  const isFailure = (response: Response) => response.status() === 500;

  test('keeps the open screen and the text that the player has typed', async ({client, page, sandbox}) => {
    const countRequests = () => sandbox.control.getRequests('GET', configurationPath).length;
    await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
    await fill(page, 'YOUR USERNAME', 'Anna');

    await page.context().setOffline(true);
    await leaveAppAndReturn(page);
    // Leaves time for the refetch to fail while the device is offline. Such attempts never reach
    // the sandbox, so they aren't counted.
    await page.waitForTimeout(1500);
    sandbox.control.mockNextResponse('GET', configurationPath, {status: 503});
    // Simulates the login page of a Wi-Fi network, which responds with status 200 but without a configuration.
    sandbox.control.mockNextResponse('GET', configurationPath, {status: 200, body: {}});
    await page.context().setOffline(false);
    await leaveAppAndReturn(page);
    // Opening the app made 1 request, and the two mocked responses bring the total to 3. More than
    // 3 means that the app has asked again after both of them.
    await expect.poll(countRequests).toBeGreaterThan(3);
    await expect(getField(page, 'YOUR USERNAME')).toHaveValue('Anna');
    await press(page, 'SAVE & CLOSE');
    // Looks at the server's data rather than the screen, to prove that the text typed before the
    // failures was really saved.
    await expect.poll(() => sandbox.world.accounts.findByUsername('Anna')).toBeDefined();
  });

  test('is retried and keeps the tabs open', async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
    sandbox.control.mockNextResponse('GET', configurationPath, {drop: true});
    await leaveAppAndReturn(page);
    // The three requests are the initial one, the dropped one and its retry.
    await expect.poll(() => sandbox.control.getRequests('GET', configurationPath)).toHaveLength(3);
    await expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();
  });

  test('is ignored if a later refetch has already succeeded', async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();

    sandbox.control.mockNextResponse('GET', configurationPath, failure);
    // Starts listening before the request is sent, and is awaited only later. Otherwise the
    // response could arrive unnoticed.
    const staleResponse = page.waitForResponse(isFailure);
    const returnToApp = async (expectedRequestCount: number) => {
      await leaveAppAndReturn(page);
      await expect
        .poll(() => sandbox.control.getRequests('GET', configurationPath))
        .toHaveLength(expectedRequestCount);
    };
    // Request 2 receives the delayed failure. Request 3 is sent while that one is still pending
    // and succeeds first, so the failure is outdated when it arrives.
    await returnToApp(2);
    await returnToApp(3);
    await staleResponse;

    // One more return shows that the app still works normally after the outdated failure.
    await returnToApp(4);
    await expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();
  });

  test("doesn't close the login screen that the player has opened after logging out", async ({
    client,
    page,
    sandbox,
  }) => {
    const globalConfigurationPath = '/api/v3/configuration/zarn-dfs/global';
    await client.open({edition: 'global', signedInAs: 'ann'});
    await page.getByRole('tab', {name: 'More', exact: true}).click();
    await expect(page.getByText('Ann', {exact: true})).toBeVisible();

    sandbox.control.mockNextResponse('GET', globalConfigurationPath, failure);
    const staleResponse = page.waitForResponse(isFailure);
    await leaveAppAndReturn(page);
    // The refetch must be under way before the player logs out, so that its failure arrives on the
    // login screen.
    await expect.poll(() => sandbox.control.getRequests('GET', globalConfigurationPath)).toHaveLength(2);
    await press(page, 'Log Out');
    await press(page, 'LOG IN');
    await staleResponse;

    // The failure has arrived by now. If it had closed or reset the login screen, the remaining
    // steps couldn't reach the code field.
    await fill(page, 'YOUR PHONE NUMBER', '2015550101');
    await press(page, 'LOG IN');
    await expect(getField(page, 'CODE')).toBeVisible();
  });
});

test('the lobby still shows its games while offline, and refetches them after a live event', async ({
  client,
  page,
  sandbox,
}) => {
  const countLobbyRequests = () => sandbox.control.getRequests('GET', '/api/v1/lobby/contests').length;
  const game = page.getByRole('button', {name: /^Trekline/}).last();
  await client.open({signedInAs: 'ann'});
  await page.getByRole('tab', {name: 'More Games'}).click();
  await expect(game).toBeVisible();

  await page.context().setOffline(true);
  await expect(page.getByText('No internet connection.')).toBeVisible();
  await expect(game).toBeVisible();
  await page.context().setOffline(false);
  await expect(page.getByText('No internet connection.')).toBeHidden();

  // The second tap may arrive after the game has opened. It must not press anything in the game.
  await game.dblclick();
  const searchField = page.getByPlaceholder('Search NBA...').last();
  await press(page, 'CLOSE');
  await expect(searchField).toBeVisible();
  await page.goBack();
  await expect(game).toBeVisible();

  // Counted here and not assumed, because reconnecting may already have refetched the lobby.
  const initialRequestCount = countLobbyRequests();
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(countLobbyRequests).toBeGreaterThan(initialRequestCount);
});

test("the lobby's games don't move when the player's levels load, and a short swipe shows the next banner", async ({
  client,
  page,
  sandbox,
  touch,
}) => {
  // Holds back the levels, even if they are requested repeatedly, so that the game can be measured
  // before they appear.
  sandbox.control.mockNextResponse('GET', '/api/v1/loyalty/levels/user/:userId', {delay: 3000, times: 9});
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  const game = page.getByRole('button', {name: /^Trekline/}).last();
  await expect(game).toBeVisible();
  const initialBox = await game.boundingBox();
  // A string must match the whole name, so this confirms that the level was still missing after
  // the box was measured. The next line waits until the level has been added.
  await expect(game).toHaveAccessibleName('Trekline');
  await expect(game).toHaveAccessibleName(/LEVEL 1/);
  expect(await game.boundingBox()).toEqual(initialBox);

  const depositBanner = page.getByRole('button', {name: 'Deposit', exact: true}).last();
  await expect(depositBanner).not.toBeInViewport();
  // The deposit banner is two banners away. Waits after each flick, as players do.
  await expect(async () => {
    await touch.swipe([220, 180], [-75, 0], 3);
    // The short timeout lets an unsuccessful flick be followed by another one soon.
    await expect(depositBanner).toBeInViewport({timeout: 1000});
  }).toPass();
});

test('countdowns stay correct after scrolling, visiting another screen, and a change of the lock times', async ({
  client,
  page,
  sandbox: {control, world},
}) => {
  const getAthleteName = ({performance: {athlete}}: Question) => `${athlete.firstName} ${athlete.lastName}`;
  const athleteNames = [...new Set(world.questions.all.map(getAthleteName))];
  let firstLockTime = world.clock.now + 100 * minute;
  // Gives each athlete a distinct time: the first locks 100 minutes after the start, the sixth 105
  // minutes. A countdown that shows another athlete's time is thus off by at least a minute.
  // `firstLockTime` is read on every call, so raising it later also changes the expected times.
  const getLockTime = (athleteName: string) => firstLockTime + athleteNames.indexOf(athleteName) * minute;
  const updateLockTimes = () => {
    for (const question of world.questions.all) question.lockTime = getLockTime(getAthleteName(question));
  };

  const rows = page.getByRole('listitem').filter({hasText: 'Locks In'}).locator('visible=true');
  /** Returns whether countdowns are visible, and all of them are accurate to within two seconds. */
  const areCountdownsCorrect = async () => {
    // Reads texts and positions in one step, so that no scrolling or tick comes between them. Rows
    // that are partly outside the checked area are left out.
    const visibleTexts = await rows.evaluateAll(elements =>
      elements
        .map(row => ({text: row.textContent, box: row.getBoundingClientRect()}))
        .filter(({box}) => box.top > 0 && box.bottom < 700)
        .map(({text}) => text),
    );
    const errors = visibleTexts.map(text => {
      // The first element is the whole match, which becomes NaN and is skipped. For example,
      // "1:40:00" gives 1 * 3600 + 40 * 60 + 0 = 6000 seconds, which is correct for a lock in 100
      // minutes.
      const [, hours, minutes, seconds] = /(\d+):(\d+):(\d+)/.exec(text)!.map(Number);
      const shownSeconds = hours! * 3600 + minutes! * 60 + seconds!;
      const athleteName = athleteNames.find(name => text.includes(name))!;
      const expectedSeconds = (getLockTime(athleteName) - world.clock.now) / 1000;
      return Math.abs(expectedSeconds - shownSeconds);
    });
    // The length must be checked, because `Math.max()` without arguments is -Infinity and would
    // pass as accurate.
    return errors.length > 0 && Math.max(...errors) < 2;
  };

  updateLockTimes();
  await client.open({signedInAs: 'ann'});
  for (let scrolls = 0; scrolls < 2; scrolls += 1) {
    await rows.last().scrollIntoViewIfNeeded();
    // A countdown that stands still is 3.5 seconds off after this pause, which exceeds the
    // tolerance of two seconds.
    await page.waitForTimeout(3500);
    await expect.poll(areCountdownsCorrect).toBe(true);
  }

  await page.getByRole('button', {name: 'Profile'}).click();
  await expect(page.getByText('Invite Friends')).toBeVisible();
  const countTextUpdates = () =>
    page.evaluate(async () => {
      let updateCount = 0;
      const observer = new MutationObserver(mutations => {
        updateCount += mutations.length;
      });
      // Observes changes of text nodes for 2.5 seconds. A running countdown changes every second,
      // so it couldn't go unnoticed for that long.
      observer.observe(document, {subtree: true, characterData: true});
      await new Promise(resolve => setTimeout(resolve, 2500));
      return updateCount;
    });
  // Countdowns pause while another screen covers them.
  await expect.poll(countTextUpdates).toBe(0);
  await press(page, 'Back');
  await expect.poll(areCountdownsCorrect).toBe(true);

  firstLockTime += 20 * minute;
  updateLockTimes();
  // Changes one question through the control, after which the rows must show the new lock times,
  // now 120 minutes from the start for the first athlete.
  control.changeOdds({questionId: world.questions.all[0]!.id, factor: 1.05});
  await expect.poll(areCountdownsCorrect).toBe(true);
  await page.waitForTimeout(3500);
  await expect.poll(areCountdownsCorrect).toBe(true);
});
