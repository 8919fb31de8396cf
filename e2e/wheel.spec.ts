/*
 * Plays the wheel that comes with an entry, and compares what the page shows with what the sandbox
 * recorded. `openReviewWithTwoPicks` leads to the review, where a test chooses an amount and
 * places the entry, which also starts the spin. Tests that need a certain slice set `wheelNumber`
 * before that, because the draw belongs to the placement. Balances are derived from the $250 that
 * the account starts with, so they reveal how many spins were paid for.
 */
import type {Page} from '@playwright/test';

import {wheels} from '../sandbox/world/wheel';
import {getBottomTabs, expect, typicalLatency, press, test, type Client} from './client';
import {tapUntilVisible} from './touch';

test.use({latency: typicalLatency});

const getOverButtons = (page: Page) => page.getByRole('button', {name: /^Over/i});

/** Makes two picks from different games. The second one opens the review automatically. */
async function openReviewWithTwoPicks(client: Client, page: Page) {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, /^Whirlo/);
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeVisible();
  await press(page, 'CLOSE');
  await getOverButtons(page).first().click();
  // Switches to the second game in the list, so that the next pick comes from a different game
  // than the first.
  await page.getByRole('button', {name: / @ /}).nth(1).click();
  await getOverButtons(page).first().click();
  await expect(page.getByText('CHOOSE YOUR ENTRY AMOUNT')).toBeVisible();
}

test('the player can spin twice for the same picks, and finds both entries in the Entries tab', async ({
  client,
  page,
  sandbox,
}) => {
  // The `start` of a slice is a number that belongs to it, so using it as the `wheelNumber` makes
  // the wheel land on the slice with this boost.
  const findSlice = (boost: number) => wheels.standard.find(slice => slice.boost === boost)!;
  sandbox.control.setBehavior({wheelNumber: findSlice(1.5).start});
  await openReviewWithTwoPicks(client, page);
  // The whitespace in the pattern keeps it from matching larger amounts such as $50.
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');

  // Looks up the entry anew at each call, so after the second spin the same function returns the
  // second entry.
  const getLastEntry = () => sandbox.world.entries.all.at(-1)!;
  const result = page.getByRole('status').filter({hasText: 'POTENTIAL PAYOUT'});
  const getMultiplier = () => getLastEntry().spin!.paytable[2]!.multiplier;
  await expect(result).toBeVisible();
  expect(getLastEntry().spin).toMatchObject({boost: 1.5});
  await expect(result).toContainText(`(${getMultiplier()}x)`);

  sandbox.control.setBehavior({wheelNumber: findSlice(10).start});
  await press(page, 'SPIN AGAIN FOR $5');
  // The result of the first spin can still be on the page here, so the test waits for the recorded
  // boost to change from 1.5 to 10. The next line reads the multiplier just once and would
  // otherwise expect the old one.
  await expect.poll(() => getLastEntry().spin!.boost).toBe(10);
  await expect(result).toContainText(`(${getMultiplier()}x)`);
  // Both spins were paid for: 250 - 5 - 5 = 240.
  await expect(page.getByText('Balance: $240')).toBeVisible();

  await press(page, 'CLOSE');
  await press(page, 'Back');
  await getBottomTabs(page).getByText('Entries').click();
  await expect(page.getByText('Whirlo')).toHaveCount(2);
});

test('the wheel stops with its pointer on the drawn slice', async ({client, page, sandbox}) => {
  // The wheel has to turn visibly here, so the page is told that the player accepts motion.
  await page.emulateMedia({reducedMotion: 'no-preference'});
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 1.5}}});
  const drawnSlice = wheels.standard.find(({boost}) => boost === 30)!;
  sandbox.control.setBehavior({wheelNumber: drawnSlice.start});
  await openReviewWithTwoPicks(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  await expect(page.getByRole('button', {name: 'SKIP'})).toBeVisible();
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();

  const getColorUnderPointer = () =>
    page.evaluate(color => {
      // Finds the drawn slice by its color and climbs from its `svg` to the element whose box is
      // used as that of the whole wheel. A change to this nesting would move the measured point.
      const slice = document.querySelector(`path[fill="${color}"][stroke]`)!.closest('svg')!;
      const wheel = slice.parentElement!.parentElement!.getBoundingClientRect();
      // This point is below the pointer and above the labels of the slices.
      const elements = document.elementsFromPoint(wheel.left + wheel.width / 2, wheel.top + 60);
      // The elements come topmost first and can include some that aren't part of a slice, so the
      // first path within an `svg` counts.
      return elements.find(element => element.matches('svg path'))?.getAttribute('fill');
    }, drawnSlice.color);
  expect(await getColorUnderPointer()).toBe(drawnSlice.color);
});

test("tapping SKIP repeatedly doesn't pay for another spin", async ({client, page, sandbox}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 9}}});
  await openReviewWithTwoPicks(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  const skip = page.getByRole('button', {name: 'SKIP'});
  // Clicks nothing, but waits until the button is visible, has stopped moving and isn't covered.
  // The box measured next is therefore where the taps will land.
  await skip.click({trial: true});
  // The position is measured once and kept, so the taps continue at the same spot after SKIP has
  // given way to another button.
  const {x, y, width, height} = (await skip.boundingBox())!;
  // Taps for one second. Players who tap longer have seen that the button now pays for another spin.
  for (const start = Date.now(); Date.now() - start < 1000; await page.waitForTimeout(400)) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  }
  // The app must ignore the taps above, but accept this press.
  await press(page, 'SPIN AGAIN FOR $1');
  // The first entry and the one accepted press cost $1 each: 250 - 1 - 1 = 248.
  await expect(page.getByText('Balance: $248')).toBeVisible();
  // Leaves time for a surplus request to arrive before the requests are counted.
  await page.waitForTimeout(500);
  expect(sandbox.control.getRequests('POST', '/api/v5/contests/:contestId/entries')).toHaveLength(2);
});

test('tapping SPIN AGAIN repeatedly pays for only one more spin', async ({client, page, touch}) => {
  await openReviewWithTwoPicks(client, page);
  await press(page, /^\$1\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  // The taps go on until the balance shows two entries of $1, so several of them can hit the
  // button before the app has responded.
  await tapUntilVisible(
    touch,
    page.getByRole('button', {name: 'SPIN AGAIN FOR $1'}),
    page.getByText('Balance: $248'),
  );
});

test("SPIN AGAIN after a spin with a profit boost doesn't use another boost, even if the payouts load slowly", async ({
  client,
  page,
  sandbox,
}) => {
  const payoutsPath = '/api/v1/contests/:contestId/entries/prizes';
  // Leaves the profit boosts as the only rewards that can still be used, whatever state the
  // sandbox started with.
  for (const reward of sandbox.world.rewards.all) reward.isUsed = reward.type !== 'payoutBoost';
  const initialEntryCount = sandbox.world.entries.all.length;
  await openReviewWithTwoPicks(client, page);
  await page.getByRole('switch').last().click();
  // Waits until the switch has had its effect on the payouts request. Placing the entry earlier
  // could leave the boost out.
  await expect
    .poll(() => sandbox.control.getRequests('POST', payoutsPath).at(-1)?.body)
    .toHaveProperty('walletDetails');
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  // Delays the new payouts, which the app fetches once the reward has been used.
  sandbox.control.mockNextResponse('POST', payoutsPath, {delay: 4000, times: 9});
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();
  await press(page, 'SPIN AGAIN FOR $5');
  await expect.poll(() => sandbox.world.entries.all.length).toBe(initialEntryCount + 2);
  // Skips the entries that existed before the test. What remains is in the order of placement: the
  // first spin with the boost, the second without a reward.
  const rewards = sandbox.world.entries.all.slice(initialEntryCount).map(({reward}) => reward?.type);
  expect(rewards).toEqual(['payoutBoost', undefined]);
  expect(sandbox.control.getRequests('POST', '/api/v5/contests/:contestId/entries')).toHaveLength(2);
});

test('the payout of a spin stays visible at every window size', async ({client, page, sandbox}) => {
  // Uses the slice with the highest boost. If two had the same, the earlier one would be kept.
  const highestSlice = wheels.standard.reduce((highest, slice) =>
    slice.boost > highest.boost ? slice : highest,
  );
  sandbox.control.setBehavior({wheelNumber: highestSlice.start});
  await openReviewWithTwoPicks(client, page);
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  const payout = page.getByRole('status').filter({hasText: 'POTENTIAL PAYOUT'});
  await expect(payout).toBeVisible();

  // A split screen, an unfolded phone in both orientations, and a tablet.
  for (const [width, height] of [
    [412, 430],
    [673, 841],
    [841, 701],
    [960, 600],
  ] as const) {
    // Resizes the page with the result already on it, so all sizes are checked with one spin.
    await page.setViewportSize({width, height});
    /** Returns the space between the payout and the drawer below it. It is negative if the drawer covers the payout. */
    const getSpaceAboveDrawer = async () => {
      const drawerBox = (await page.getByText('Balance: $245').boundingBox())!;
      const payoutBox = (await payout.boundingBox())!;
      // For example, a payout at y = 300 that is 80 high ends at 380. With the drawer at 400, 20
      // pixels are left; with the drawer at 370, the result is -10.
      return drawerBox.y - (payoutBox.y + payoutBox.height);
    };
    // Polls because the layout may need a moment to follow the new size.
    await expect.poll(getSpaceAboveDrawer).toBeGreaterThan(0);
    await expect(page.getByRole('button', {name: 'CLOSE'})).toBeInViewport({ratio: 1});
  }
});
