import type {Page} from '@playwright/test';

import {wheels} from '../sandbox/world/wheel';
import {getBottomTabs, expect, ordinaryLatency, press, test, type Client} from './client';
import {tapUntilVisible} from './touch';

test.use({latency: ordinaryLatency});

const overs = (page: Page) => page.getByRole('button', {name: /^Over/i});

/** Two picks from different games, after which the review opens by itself. */
async function pickTwo(client: Client, page: Page) {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, /^Whirlo/);
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeVisible();
  await press(page, 'CLOSE');
  await overs(page).first().click();
  await page.getByRole('button', {name: / @ /}).nth(1).click();
  await overs(page).first().click();
  await expect(page.getByText('CHOOSE YOUR ENTRY AMOUNT')).toBeVisible();
}

test('two picks are spun for, spun for again, and stand among the entries', async ({
  client,
  page,
  sandbox,
}) => {
  const [small, large] = [1.5, 10].map(boost => wheels.standard.find(slice => slice.boost === boost)!);
  sandbox.control.setBehavior({wheelNumber: small!.start});
  await pickTwo(client, page);
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');

  const lastEntry = () => sandbox.world.entries.all.at(-1)!;
  const result = page.getByRole('status').filter({hasText: 'POTENTIAL PAYOUT'});
  const multiplier = () => lastEntry().spin!.paytable[2]!.multiplier;
  await expect(result).toBeVisible();
  expect(lastEntry().spin).toMatchObject({boost: 1.5});
  await expect(result).toContainText(`(${multiplier()}x)`);

  sandbox.control.setBehavior({wheelNumber: large!.start});
  await press(page, 'SPIN AGAIN FOR $5');
  await expect.poll(() => lastEntry().spin!.boost).toBe(10);
  await expect(result).toContainText(`(${multiplier()}x)`);
  await expect(page.getByText('Balance: $240')).toBeVisible();

  await press(page, 'CLOSE');
  await press(page, 'Back');
  await getBottomTabs(page).getByText('Entries').click();
  await expect(page.getByText('Whirlo')).toHaveCount(2);
});

test('the wheel turns until the slice that was drawn stands under its pointer', async ({
  client,
  page,
  sandbox,
}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 1.5}}});
  const drawn = wheels.standard.find(({boost}) => boost === 30)!;
  sandbox.control.setBehavior({wheelNumber: drawn.start});
  await pickTwo(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  await expect(page.getByRole('button', {name: 'SKIP'})).toBeVisible();
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();

  // Below the pointer, where the labels are not yet.
  const colorUnderPointer = () =>
    page.evaluate(color => {
      const slice = document.querySelector(`path[fill="${color}"][stroke]`)!.closest('svg')!;
      const wheel = slice.parentElement!.parentElement!.getBoundingClientRect();
      const found = document.elementsFromPoint(wheel.left + wheel.width / 2, wheel.top + 60);
      return found.find(element => element.matches('svg path'))?.getAttribute('fill');
    }, drawn.color);
  expect(await colorUnderPointer()).toBe(drawn.color);
});

test('who taps SKIP again and again pays for no other spin', async ({client, page, sandbox}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 9}}});
  await pickTwo(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  const skip = page.getByRole('button', {name: 'SKIP'});
  await skip.click({trial: true});
  const {x, y, width, height} = (await skip.boundingBox())!;
  // Whoever taps later than that has seen the button; a busy machine takes its time between taps.
  for (const start = Date.now(); Date.now() - start < 1000; await page.waitForTimeout(400)) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  }
  // The first one that is meant.
  await press(page, 'SPIN AGAIN FOR $1');
  await expect(page.getByText('Balance: $248')).toBeVisible();
  await page.waitForTimeout(500);
  expect(sandbox.control.getRequests('POST', '/api/v5/contests/:contestId/entries')).toHaveLength(2);
});

test('who taps on until something happens spins again', async ({client, page}) => {
  await pickTwo(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  await tapUntilVisible(
    page.getByRole('button', {name: 'SPIN AGAIN FOR $1'}),
    page.getByText('Balance: $248'),
  );
});

test('the spin after a boosted one has the usual prices, however slowly they come', async ({
  client,
  page,
  sandbox,
}) => {
  const prices = '/api/v1/contests/:contestId/entries/prizes';
  for (const reward of sandbox.world.rewards.all) reward.isUsed = reward.type !== 'payoutBoost';
  const before = sandbox.world.entries.all.length;
  await pickTwo(client, page);
  await page.getByRole('switch').last().click();
  await expect
    .poll(() => sandbox.control.getRequests('POST', prices).at(-1)?.body)
    .toHaveProperty('walletDetails');
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  // What the reward's end makes the client ask for.
  sandbox.control.mockNextResponse('POST', prices, {delay: 4000, times: 9});
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();
  await press(page, 'SPIN AGAIN FOR $5');
  await expect.poll(() => sandbox.world.entries.all.length).toBe(before + 2);
  const rewards = sandbox.world.entries.all.slice(before).map(({reward}) => reward?.type);
  expect(rewards).toEqual(['payoutBoost', undefined]);
  expect(sandbox.control.getRequests('POST', '/api/v5/contests/:contestId/entries')).toHaveLength(2);
});

test('what a spin has won stays in sight in every window', async ({client, page, sandbox}) => {
  const best = wheels.standard.reduce((best, slice) => (slice.boost > best.boost ? slice : best));
  sandbox.control.setBehavior({wheelNumber: best.start});
  await pickTwo(client, page);
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  const payout = page.getByRole('status').filter({hasText: 'POTENTIAL PAYOUT'});
  await expect(payout).toBeVisible();

  // Half a screen, unfolded phones, and a tablet that was turned.
  for (const [width, height] of [
    [412, 430],
    [673, 841],
    [841, 701],
    [960, 600],
  ] as const) {
    await page.setViewportSize({width, height});
    const endOfPayout = async () => {
      const {y, height} = (await payout.boundingBox())!;
      return y + height;
    };
    const drawer = async () => (await page.getByText('Balance: $245').boundingBox())!.y;
    await expect.poll(async () => (await drawer()) - (await endOfPayout())).toBeGreaterThan(0);
    await expect(page.getByRole('button', {name: 'CLOSE'})).toBeInViewport({ratio: 1});
  }
});
