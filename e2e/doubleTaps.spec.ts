import type {Page} from '@playwright/test';

import {getBottomTabs, expect, fill, press, test} from './client';
import {getAthleteButtons, openContestWithSquad} from './drafting';
import {getTouchPoint, createTouch} from './touch';

/** Its second half falls on what the first has brought. */
async function doubleTap(page: Page, first: readonly [number, number], second = first, pause = 40) {
  // A busy browser takes its time to answer, for which no finger waits.
  const isTaken = page.touchscreen.tap(...first);
  await page.waitForTimeout(pause);
  await Promise.all([isTaken, page.touchscreen.tap(...second)]);
}

test('a double tap does not answer the question that it opens', async ({client, page, sandbox}) => {
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await page.getByRole('combobox', {name: 'Monthly Deposit Limits'}).selectOption('$1,500');
  const save = page.getByRole('button', {name: 'SAVE', exact: true});
  const question = page.getByText('Are you sure you want to save this limit?');
  await save.first().click();
  await expect(question).toBeVisible();
  const answer = await getTouchPoint(save.last());
  await press(page, "DON'T SAVE");
  await expect(question).toBeHidden();
  await page.waitForTimeout(500);

  await doubleTap(page, await getTouchPoint(save.first()), answer);
  await expect(question).toBeVisible();
  await press(page, "DON'T SAVE");
  await expect(save.first()).toBeEnabled();
  const route = '/api/v1/restrictions/users/:userId/monthly-deposit-limit';
  expect(sandbox.control.getRequests('POST', route)).toEqual([]);
});

test('who answers a question too soon, and presses again and again, is heard', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await page.getByRole('combobox', {name: 'Monthly Deposit Limits'}).selectOption('$1,500');
  const save = page.getByRole('button', {name: 'SAVE', exact: true});
  await save.first().click();
  const question = page.getByRole('alertdialog');
  // Until it is there, the page's own button is the last one too.
  await expect(question).toBeVisible();
  const answer = await getTouchPoint(save.last());
  await press(page, "DON'T SAVE");
  await page.waitForTimeout(700);

  await save.first().click();
  for (let tap = 0; tap < 5; tap += 1) {
    await page.waitForTimeout(400);
    // The page's own button may stand at the same place.
    if (await question.isVisible()) await page.touchscreen.tap(...answer);
  }
  const route = '/api/v1/restrictions/users/:userId/monthly-deposit-limit';
  await expect.poll(() => sandbox.control.getRequests('POST', route)).toHaveLength(1);
});

test('a double tap closes one page, not the one beneath', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, 'Whirlo');
  const guide = page.getByText('Win Up To 500x With Just 2 Picks!');
  await expect(guide).toBeVisible();
  const [x, y] = await getTouchPoint(page.getByRole('button', {name: 'Close', exact: true}));
  // Beneath is the button that leads back.
  await doubleTap(page, [x - 8, y]);
  await expect(guide).toBeHidden();
  await page.waitForTimeout(500);
  await expect(page.getByRole('textbox', {name: /^Search/})).toBeVisible();
});

test('a double tap on a game that has a tab presses nothing there', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  const tile = page.getByRole('button', {name: /^Pick 'Em, LEVEL/});
  await expect(tile).toBeVisible();
  // Tiles move down when the pictures above them have come.
  await page.waitForTimeout(700);
  // What leads to another game lies at the same place there.
  await doubleTap(page, await getTouchPoint(tile));
  await page.waitForTimeout(700);
  await expect(page.getByRole('textbox', {name: /^Search/})).toBeVisible();
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeHidden();
});

test('a double tap on a side picks it, and a later tap takes it back', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  const side = page.getByRole('button', {name: /^Over/}).first();
  const place = await getTouchPoint(side);
  await doubleTap(page, place, place, 120);
  await page.waitForTimeout(500);
  await expect(side).toHaveAttribute('aria-pressed', 'true');
  await page.touchscreen.tap(...place);
  await expect(side).toHaveAttribute('aria-pressed', 'false');
});

test('a double tap chooses one game or none, though the others move aside for the way back', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  const games = page.getByRole('button', {name: / @ /}).locator('visible=true');
  const [right, y] = await getTouchPoint(games.nth(1));
  const {width} = (await games.nth(1).boundingBox())!;
  await doubleTap(page, [right - width / 2 + 8, y]);
  await page.waitForTimeout(500);
  await expect(games.and(page.locator('[aria-pressed=true]'))).toHaveCount(1);
  await expect(games.nth(1)).toHaveAttribute('aria-pressed', 'true');
  await doubleTap(page, await getTouchPoint(page.getByRole('button', {name: 'Show all games'})));
  await page.waitForTimeout(500);
  await expect(games.and(page.locator('[aria-pressed=true]'))).toHaveCount(0);
});

test('double taps draft a player each, though the others move up, which may be scrolled at once', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, /^Trekline/);
  await press(page, 'CLOSE');
  await expect(page.getByText('Win up to 20x Your Entry')).toBeHidden();
  await page.waitForTimeout(500);
  await doubleTap(page, await getTouchPoint(getAthleteButtons(page).first()));
  await expect(page.getByText('YOUR POINTS SQUAD:')).toBeVisible();
  const squad = page.getByRole('button', {name: /(vs|@) \w+ -/, pressed: true});
  const finger = await createTouch(page);
  const heightOf = async () => (await squad.boundingBox())?.y ?? -Infinity;
  const height = await heightOf();
  await finger.swipe([180, 600], [0, -250]);
  await expect.poll(heightOf).toBeLessThan(height - 100);
  await finger.swipe([180, 350], [0, 250]);
  await page.waitForTimeout(500);
  await expect(squad).toHaveCount(1);
  await doubleTap(page, await getTouchPoint(getAthleteButtons(page).nth(2)));
  await page.waitForTimeout(500);
  await expect(squad).toHaveCount(2);
  // Whoever lets them go finds above them again what went away, and has no keyboard in the way.
  for (const count of [1, 0]) {
    await doubleTap(page, await getTouchPoint(squad.last()));
    await page.waitForTimeout(500);
    await expect(squad).toHaveCount(count);
  }
  await expect(page.getByRole('textbox', {name: /^Search/}).and(page.locator(':focus'))).toHaveCount(0);
});

test('a slow double tap on the last player of a squad lets nobody go, though the squad rises beneath the finger', async ({
  client,
  page,
}) => {
  await openContestWithSquad(client, page);
  const squad = page.getByRole('button', {name: 'Remove player'});
  const milestones = page.getByText('PAYOUTS:');
  await expect(milestones).toBeVisible();
  const risen = [
    await getTouchPoint(page.getByRole('button', {name: 'CLEAR ALL'})),
    await getTouchPoint(squad.first()),
  ];
  for (const place of risen) {
    await squad.last().click();
    await expect(milestones).toBeHidden();
    await page.waitForTimeout(500);
    await doubleTap(page, place, place, 420);
    await page.waitForTimeout(500);
    await expect(squad).toHaveCount(3);
  }
  // Players come back to where the squad was.
  await doubleTap(page, risen[0]!, risen[0]!, 420);
  await page.waitForTimeout(300);
  await expect(squad).toHaveCount(0);
});

test('a slow double tap on the search of a squad drafts nobody who comes there as leagues make way', async ({
  client,
  page,
}) => {
  await page.setViewportSize({width: 360, height: 640});
  await client.open({signedInAs: 'ann', screen: '@squad/contest', inputs: {contestId: 'trekline'}});
  await press(page, 'CLOSE');
  const search = page.getByRole('textbox', {name: 'Search NBA...'});
  const place = await getTouchPoint(search);
  await page.touchscreen.tap(...place);
  await expect(search).toBeFocused();
  await page.evaluate(() =>
    globalThis.__sandbox?.emitEvent('keyboard.onShow', {endCoordinates: {height: 300}}),
  );
  await page.waitForTimeout(60);
  await page.touchscreen.tap(...place);
  await page.waitForTimeout(500);
  await expect(page.getByRole('button', {name: /(vs|@) \w+ -/, pressed: true})).toHaveCount(0);
});

test('a double tap leads to the picks of a quiz, without sending them', async ({client, page, sandbox}) => {
  await client.open({signedInAs: 'cleo'});
  await getBottomTabs(page).getByText('More Games').click();
  // The first has begun.
  await page
    .getByRole('button', {name: /Daily Eight/})
    .nth(1)
    .click();
  await page.getByText(/^First points:/).click();
  await doubleTap(page, await getTouchPoint(page.getByRole('button', {name: 'CONTINUE'})));
  await expect(page.getByText('My Picks')).toBeVisible();
  await page.waitForTimeout(700);
  expect(sandbox.control.requests.filter(({method}) => method === 'PUT' || method === 'PATCH')).toEqual([]);
  await expect(page.getByText('My Picks')).toBeVisible();
});

test('who taps a tab and scrolls at once moves the list there', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  const search = page.getByRole('textbox', {name: /^Search/}).locator('visible=true');
  await expect(search).toBeInViewport();
  await getBottomTabs(page).getByText('More Games').click();
  const [x, y] = await getTouchPoint(getBottomTabs(page).first());

  const finger = await createTouch(page);
  await page.touchscreen.tap(x, y);
  await finger.swipe([180, 600], [0, -400], 20);
  await expect(search).not.toBeInViewport();
});

test('two tabs that are tapped one right after the other both react', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  const games = await getTouchPoint(getBottomTabs(page).nth(1));
  const entries = await getTouchPoint(getBottomTabs(page).nth(2));
  await doubleTap(page, games, entries, 100);
  await expect(getBottomTabs(page).nth(2)).toHaveAttribute('aria-selected', 'true');
});

test('a tap picks what was touched, though another player has moved beneath the finger', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  const offered = sandbox.world.questions.findByContest('pick-em').filter(({promotion}) => !promotion);
  const [{performance}, ...others] = offered as [(typeof offered)[0], ...typeof offered];
  const ofFirst = offered.filter(question => question.performance.athlete === performance.athlete);
  const second = others.find(question => question.performance.athlete !== performance.athlete)!;
  const side = page
    .getByRole('button', {name: `Under ${second.lines[second.primaryLineIndex]!.choices[1]!.multiplier}x`})
    .locator('visible=true')
    .first();
  await side.evaluate(element => element.scrollIntoView({block: 'center'}));
  const [left, top] = await getTouchPoint(side);
  const finger = await createTouch(page);
  await finger.down(left, top);
  for (const question of ofFirst) sandbox.world.questions.change(question, {status: 'suspended'});
  await expect.poll(async () => (await side.boundingBox())!.y + 100 < top).toBe(true);
  await finger.up();
  await expect(page.locator('[aria-pressed=true]').locator('visible=true')).toHaveCount(1);
  await expect(side).toHaveAttribute('aria-pressed', 'true');
});

test('a slow double tap on a way to pay leaves the form alone that it opens', async ({client, page}) => {
  await client.open({signedInAs: 'finn', edition: 'sports_tessel', screen: '@wallet/depositFunds'});
  await fill(page, 'AMOUNT:', '25');
  const way = await getTouchPoint(page.getByText('Debit Card', {exact: true}));
  const expiryDate = page.frameLocator('iframe').last().getByRole('textbox', {name: 'expiryDate'});
  await page.touchscreen.tap(...way);
  const field = await getTouchPoint(expiryDate);
  await press(page, 'Back');
  await expect(expiryDate).toBeHidden();
  await page.waitForTimeout(700);

  await doubleTap(page, way, field, 500);
  await page.waitForTimeout(1500);
  await expect(expiryDate).not.toBeFocused();
  await page.touchscreen.tap(...field);
  await expect(expiryDate).toBeFocused();
});

test('a slow double tap on the last pick does not pay for the review that it opens', async ({
  client,
  context,
  page,
  sandbox,
}) => {
  const oneFee = {wheels: 100};
  const change = {minEntryFeePerPrizeType: oneFee, maxEntryFeePerPrizeType: oneFee};
  const prices = '/api/v1/contests/:contestId/entries/prizes';
  sandbox.control.mockNextResponse('POST', prices, {change, times: Infinity});
  await context.grantPermissions(['geolocation']);
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, /^Whirlo/);
  await press(page, 'CLOSE');
  const overs = page.getByRole('button', {name: /^Over/i});
  await overs.first().click();
  await page.getByRole('button', {name: / @ /}).nth(1).click();

  const last = await getTouchPoint(overs.first());
  const pay = page.getByRole('button', {name: 'PLACE ENTRY & SPIN'});
  await page.touchscreen.tap(...last);
  const payment = await getTouchPoint(pay);
  await press(page, 'Close');
  await expect(pay).toBeHidden();
  await page.waitForTimeout(700);
  await page.touchscreen.tap(...last);
  await page.waitForTimeout(700);

  await doubleTap(page, last, payment, 400);
  await page.waitForTimeout(1000);
  const creation = '/api/v5/contests/:contestId/entries';
  expect(sandbox.control.getRequests('POST', creation)).toEqual([]);
  await pay.click();
  await expect.poll(() => sandbox.control.getRequests('POST', creation)).toHaveLength(1);
});
