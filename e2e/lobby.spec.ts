import type {Response} from '@playwright/test';

import type {Question} from '../sandbox/world/questions';
import {getBottomTabs, expect, getField, fill, leaveAndReturn, ordinaryLatency, press, test} from './client';
import {createTouch} from './touch';

test.use({latency: ordinaryLatency});

test('what all screens share is loaded at the start, and anew when the player comes back', async ({
  client,
  page,
  sandbox,
}) => {
  const ann = sandbox.world.accounts.findByUsername('Ann')!;
  const balance = `/api/v1/wallet/user/${ann.id}/balance`;
  sandbox.control.mockNextResponse('GET', `/api/v1/users/${ann.id}`, {status: 500, body: {code: 'core.500'}});
  await client.open({signedInAs: 'ann'});
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
  await expect
    .poll(() => sandbox.control.getRequests('GET', `/api/v1/entries/user/${ann.id}/live`))
    .toHaveLength(1);

  await leaveAndReturn(page);
  await leaveAndReturn(page);
  await expect(page.getByRole('button', {name: 'Profile'})).toBeVisible();
  await expect.poll(() => sandbox.control.getRequests('GET', balance)).toHaveLength(2);

  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: 9}}});
  await leaveAndReturn(page);
  await expect(page.getByRole('button', {name: 'GO TO APP STORE'})).toBeVisible();
});

test('who comes back while the configuration cannot be had goes on with the one that is there', async ({
  client,
  page,
  sandbox,
}) => {
  const configuration = '/api/v3/configuration/zarn-dfs/zarn_dfs';
  const requests = () => sandbox.control.getRequests('GET', configuration).length;
  await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
  await fill(page, 'YOUR USERNAME', 'Anna');

  await page.context().setOffline(true);
  await leaveAndReturn(page);
  await page.waitForTimeout(1500);
  sandbox.control.mockNextResponse('GET', configuration, {status: 503});
  // What answers in the server's place.
  sandbox.control.mockNextResponse('GET', configuration, {status: 200, body: {}});
  await page.context().setOffline(false);
  await leaveAndReturn(page);
  await expect.poll(requests).toBeGreaterThan(3);
  await expect(getField(page, 'YOUR USERNAME')).toHaveValue('Anna');
  await press(page, 'SAVE & CLOSE');
  await expect.poll(() => sandbox.world.accounts.findByUsername('Anna')).toBeDefined();
});

test.describe('the failure of a request for the configuration', () => {
  const failure = {status: 500, body: {code: 'core.500'}, delay: 4000};
  const isFailure = (response: Response) => response.status() === 500;

  test('alone tears nobody from the tabs', async ({client, page, sandbox}) => {
    const configuration = '/api/v3/configuration/zarn-dfs/zarn_dfs';
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
    sandbox.control.mockNextResponse('GET', configuration, {drop: true});
    await leaveAndReturn(page);
    await expect.poll(() => sandbox.control.getRequests('GET', configuration)).toHaveLength(3);
    await expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();
  });

  test('means nothing once a later one has succeeded', async ({client, page, sandbox}) => {
    const configuration = '/api/v3/configuration/zarn-dfs/zarn_dfs';
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();

    sandbox.control.mockNextResponse('GET', configuration, failure);
    const lateFailure = page.waitForResponse(isFailure);
    const comeBack = async (requests: number) => {
      await leaveAndReturn(page);
      await expect.poll(() => sandbox.control.getRequests('GET', configuration)).toHaveLength(requests);
    };
    await comeBack(2);
    await comeBack(3);
    await lateFailure;

    await comeBack(4);
    await expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();
  });

  test('tears nobody from the page that was opened after the log-out', async ({client, page, sandbox}) => {
    const configuration = '/api/v3/configuration/zarn-dfs/global';
    await client.open({edition: 'global', signedInAs: 'ann'});
    await page.getByRole('tab', {name: 'More', exact: true}).click();
    await expect(page.getByText('Ann', {exact: true})).toBeVisible();

    sandbox.control.mockNextResponse('GET', configuration, failure);
    const lateFailure = page.waitForResponse(isFailure);
    await leaveAndReturn(page);
    await expect.poll(() => sandbox.control.getRequests('GET', configuration)).toHaveLength(2);
    await press(page, 'Log Out');
    await press(page, 'LOG IN');
    await lateFailure;

    await fill(page, 'YOUR PHONE NUMBER', '2015550101');
    await press(page, 'LOG IN');
    await expect(getField(page, 'CODE')).toBeVisible();
  });
});

test('the lobby outlives a lost connection, leads into games and back, and follows live news', async ({
  client,
  page,
  sandbox,
}) => {
  const lobby = '/api/v1/lobby/contests';
  await client.open({signedInAs: 'ann'});
  await page.getByRole('tab', {name: 'More Games'}).click();
  await expect(page.getByRole('button', {name: /^Trekline/}).last()).toBeVisible();

  await page.context().setOffline(true);
  await expect(page.getByText('No internet connection.')).toBeVisible();
  await expect(page.getByRole('button', {name: /^Trekline/}).last()).toBeVisible();
  await page.context().setOffline(false);
  await expect(page.getByText('No internet connection.')).toBeHidden();

  // A second tap that comes late finds the game there.
  await page
    .getByRole('button', {name: /^Trekline/})
    .last()
    .dblclick();
  const players = page.getByPlaceholder('Search NBA...').last();
  await press(page, 'CLOSE');
  await expect(players).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', {name: /^Trekline/}).last()).toBeVisible();

  const before = sandbox.control.getRequests('GET', lobby).length;
  sandbox.control.emit('contestUpdated', {});
  await expect.poll(() => sandbox.control.getRequests('GET', lobby).length).toBeGreaterThan(before);
});

test('levels move nothing when they come, and a light flick turns to the next banner', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.mockNextResponse('GET', '/api/v1/loyalty/levels/user/:userId', {delay: 3000, times: 9});
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  const game = page.getByRole('button', {name: /^Trekline/}).last();
  await expect(game).toBeVisible();
  const place = await game.boundingBox();
  await expect(game).toHaveAccessibleName('Trekline');
  await expect(game).toHaveAccessibleName(/LEVEL 1/);
  expect(await game.boundingBox()).toEqual(place);

  const banner = page.getByRole('button', {name: 'Deposit', exact: true}).last();
  await expect(banner).not.toBeInViewport();
  const finger = await createTouch(page);
  // It is the one after the next, and nobody flicks on before they have seen that.
  await expect(async () => {
    await finger.swipe([220, 180], [-75, 0], 3);
    await expect(banner).toBeInViewport({timeout: 1000});
  }).toPass();
});

test('countdowns go on while they are in sight, also to another moment and in rows that were others before', async ({
  client,
  page,
  sandbox: {control, world},
}) => {
  const nameOf = ({performance}: Question) =>
    `${performance.athlete.firstName} ${performance.athlete.lastName}`;
  const names = [...new Set(world.questions.all.map(nameOf))];
  let first = world.clock.now + 100 * 60_000;
  const lockOf = (name: string) => first + names.indexOf(name) * 60_000;
  const lockAll = () =>
    world.questions.all.forEach(question => (question.lockTime = lockOf(nameOf(question))));

  const rows = page.getByRole('listitem').filter({hasText: 'Locks In'}).locator('visible=true');
  /** Whether those in sight say what is left, and there are any. */
  const areRight = async () => {
    const texts = await rows.evaluateAll(all => {
      const placed = all.map(row => ({text: row.textContent, place: row.getBoundingClientRect()}));
      return placed.filter(({place}) => place.top > 0 && place.bottom < 700).map(({text}) => text);
    });
    const errors = texts.map(text => {
      const [, hours, minutes, seconds] = /(\d+):(\d+):(\d+)/.exec(text)!.map(Number);
      const left = (lockOf(names.find(name => text.includes(name))!) - world.clock.now) / 1000;
      return Math.abs(left - (hours! * 3600 + minutes! * 60 + seconds!));
    });
    return errors.length > 0 && Math.max(...errors) < 2;
  };

  lockAll();
  await client.open({signedInAs: 'ann'});
  for (let turn = 0; turn < 2; turn += 1) {
    await rows.last().scrollIntoViewIfNeeded();
    await page.waitForTimeout(3500);
    await expect.poll(areRight).toBe(true);
  }

  // Beneath another screen they rest.
  await page.getByRole('button', {name: 'Profile'}).click();
  await expect(page.getByText('Invite Friends')).toBeVisible();
  const countChanges = () =>
    page.evaluate(async () => {
      let count = 0;
      const note = (all: MutationRecord[]) => void (count += all.length);
      new MutationObserver(note).observe(document, {subtree: true, characterData: true});
      await new Promise(resolve => setTimeout(resolve, 2500));
      return count;
    });
  await expect.poll(countChanges).toBe(0);
  await press(page, 'Back');
  await expect.poll(areRight).toBe(true);

  first += 20 * 60_000;
  lockAll();
  control.changeOdds({questionId: world.questions.all[0]!.id, factor: 1.05});
  await expect.poll(areRight).toBe(true);
  await page.waitForTimeout(3500);
  await expect.poll(areRight).toBe(true);
});
