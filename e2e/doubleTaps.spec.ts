/*
 * Checks that a double tap acts on what the player touched first, not on whatever appears under
 * the finger afterward, and that swipes and separate taps still work. Where the second tap aims at
 * a control that doesn't exist yet, the test goes through the steps once, stores the control's
 * position from `getTouchPoint`, undoes the steps and then passes the stored points to
 * `doubleTap`. The waits before negative checks matter, because an unwanted tap needs time to show
 * its effect.
 */
import type {Page} from '@playwright/test';

import {getBottomTabs, expect, fill, press, test} from './client';
import {getAthleteButtons, openContestWithSquad} from './drafting';
import {getTouchPoint} from './touch';

/** Taps twice, by default at the same point. `pause` is the time between the taps in milliseconds. */
async function doubleTap(page: Page, first: readonly [number, number], second = first, pause = 40) {
  // Doesn't wait until the browser has processed the first tap, because players don't wait either.
  const firstTap = page.touchscreen.tap(...first);
  await page.waitForTimeout(pause);
  // Waits for both taps, so the caller continues only after the browser has handled them and an
  // error in the first one is not lost.
  await Promise.all([firstTap, page.touchscreen.tap(...second)]);
}

test('double-tapping SAVE opens a confirmation popup, but does not confirm it', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await page.getByRole('combobox', {name: 'Monthly Deposit Limits'}).selectOption('$1,500');
  const save = page.getByRole('button', {name: 'SAVE', exact: true});
  const popup = page.getByText('Are you sure you want to save this limit?');
  await save.first().click();
  await expect(popup).toBeVisible();
  // Opens the popup once just to learn where its SAVE button appears. During the real double tap
  // there is no time to look it up.
  const confirmButton = await getTouchPoint(save.last());
  await press(page, "DON'T SAVE");
  await expect(popup).toBeHidden();
  await page.waitForTimeout(500);

  // The second tap lands 40 ms later where the popup's SAVE button appears, so it would confirm
  // the limit if the popup accepted it.
  await doubleTap(page, await getTouchPoint(save.first()), confirmButton);
  await expect(popup).toBeVisible();
  await press(page, "DON'T SAVE");
  await expect(save.first()).toBeEnabled();
  const route = '/api/v1/restrictions/users/:userId/monthly-deposit-limit';
  expect(sandbox.control.getRequests('POST', route)).toEqual([]);
});

test("tapping a popup's button repeatedly confirms it exactly once", async ({client, page, sandbox}) => {
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await page.getByRole('combobox', {name: 'Monthly Deposit Limits'}).selectOption('$1,500');
  const save = page.getByRole('button', {name: 'SAVE', exact: true});
  await save.first().click();
  const popup = page.getByRole('alertdialog');
  // `save.last()` is the popup's button only while the popup is open.
  await expect(popup).toBeVisible();
  const confirmButton = await getTouchPoint(save.last());
  await press(page, "DON'T SAVE");
  await page.waitForTimeout(700);

  await save.first().click();
  // Spreads up to five taps over two seconds. An early tap may be ignored because the popup has
  // just opened, but a later one has to get through.
  for (let tap = 0; tap < 5; tap += 1) {
    await page.waitForTimeout(400);
    // Once the popup has closed, a tap could hit the page's SAVE button.
    if (await popup.isVisible()) await page.touchscreen.tap(...confirmButton);
  }
  const route = '/api/v1/restrictions/users/:userId/monthly-deposit-limit';
  await expect.poll(() => sandbox.control.getRequests('POST', route)).toHaveLength(1);
});

test('double-tapping Close on the wheel tutorial does not close the contest behind it', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, 'Whirlo');
  const tutorial = page.getByText('Win Up To 500x With Just 2 Picks!');
  await expect(tutorial).toBeVisible();
  const [x, y] = await getTouchPoint(page.getByRole('button', {name: 'Close', exact: true}));
  // The contest's Back button is at the same position, behind the tutorial.
  await doubleTap(page, [x - 8, y]);
  await expect(tutorial).toBeHidden();
  // Gives a wrongly tapped Back button time to close the contest. The search field checked next
  // belongs to the contest, so it would then be gone.
  await page.waitForTimeout(500);
  await expect(page.getByRole('textbox', {name: /^Search/})).toBeVisible();
});

test("double-tapping the Pick 'Em tile opens the Pick 'Em tab, but taps nothing in it", async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  const tile = page.getByRole('button', {name: /^Pick 'Em, LEVEL/});
  await expect(tile).toBeVisible();
  // Waits for the images above the tiles, which move the tiles down when they load.
  await page.waitForTimeout(700);
  // The Pick 'Em tab has a link to another game in the same place as the tile. The second tap must not open it.
  await doubleTap(page, await getTouchPoint(tile));
  await page.waitForTimeout(700);
  await expect(page.getByRole('textbox', {name: /^Search/})).toBeVisible();
  // This headline belongs to the tutorial of the linked game, so it would show that the second tap
  // had followed the link.
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeHidden();
});

test('double-tapping a choice picks it, and a later tap removes the pick', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  const choice = page.getByRole('button', {name: /^Over/}).first();
  const point = await getTouchPoint(choice);
  // Both taps hit the same toggle 120 ms apart. If both counted, the second would remove the pick
  // at once.
  await doubleTap(page, point, point, 120);
  await page.waitForTimeout(500);
  await expect(choice).toHaveAttribute('aria-pressed', 'true');
  // After the pause, the same point must react again, so the protection may not outlast the double
  // tap.
  await page.touchscreen.tap(...point);
  await expect(choice).toHaveAttribute('aria-pressed', 'false');
});

test('double-tapping a game selects only that game, even if the list moves under the finger', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  const games = page.getByRole('button', {name: / @ /}).locator('visible=true');
  const [right, y] = await getTouchPoint(games.nth(1));
  const {width} = (await games.nth(1).boundingBox())!;
  // Moves the point to the left by half the game's width less 8 pixels: for a width of 100, by 42
  // pixels. If the first tap shifts the list, another game can come under this point.
  await doubleTap(page, [right - width / 2 + 8, y]);
  await page.waitForTimeout(500);
  await expect(games.and(page.locator('[aria-pressed=true]'))).toHaveCount(1);
  await expect(games.nth(1)).toHaveAttribute('aria-pressed', 'true');
  // The button clears the selection. A second tap that reached a game in the changed list would
  // select it, and the count below would be 1 instead of 0.
  await doubleTap(page, await getTouchPoint(page.getByRole('button', {name: 'Show all games'})));
  await page.waitForTimeout(500);
  await expect(games.and(page.locator('[aria-pressed=true]'))).toHaveCount(0);
});

test('double-tapping an athlete in the squad contest drafts or removes only that athlete', async ({
  client,
  page,
  touch,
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
  // `boundingBox` returns null for an element that isn't visible, and -Infinity then counts as
  // scrolled far up. The locator must match a single athlete here, since Playwright rejects
  // several matches.
  const getTop = async () => (await squad.boundingBox())?.y ?? -Infinity;
  const initialTop = await getTop();
  // Swipes up and back down across the athletes. The list has to scroll by more than 100 pixels,
  // and the swipes must not draft or remove anyone, so the squad still has one athlete afterward.
  await touch.swipe([180, 600], [0, -250]);
  await expect.poll(getTop).toBeLessThan(initialTop - 100);
  await touch.swipe([180, 350], [0, 250]);
  await page.waitForTimeout(500);
  await expect(squad).toHaveCount(1);
  await doubleTap(page, await getTouchPoint(getAthleteButtons(page).nth(2)));
  await page.waitForTimeout(500);
  await expect(squad).toHaveCount(2);
  // Removing the last athlete moves the search field under the finger. The second tap must not focus it.
  for (const count of [1, 0]) {
    await doubleTap(page, await getTouchPoint(squad.last()));
    await page.waitForTimeout(500);
    await expect(squad).toHaveCount(count);
  }
  await expect(page.getByRole('textbox', {name: /^Search/}).and(page.locator(':focus'))).toHaveCount(0);
});

test('a slow double tap that completes or clears a squad does not tap the control that moves under the finger', async ({
  client,
  page,
}) => {
  await openContestWithSquad(client, page);
  const squad = page.getByRole('button', {name: 'Remove player'});
  const milestones = page.getByText('PAYOUTS:');
  await expect(milestones).toBeVisible();
  // Measured while the squad is full, because these controls take the place of the athlete list
  // only then. The loop taps the same points when the squad is one player short.
  const buttonsOfFullSquad = [
    await getTouchPoint(page.getByRole('button', {name: 'CLEAR ALL'})),
    await getTouchPoint(squad.first()),
  ];
  for (const point of buttonsOfFullSquad) {
    // Removing one player brings the athlete list back: 3 players become 2. The first tap of the
    // double tap then drafts an athlete and completes the squad again, which puts CLEAR ALL or a
    // remove button under the finger.
    await squad.last().click();
    await expect(milestones).toBeHidden();
    await page.waitForTimeout(500);
    await doubleTap(page, point, point, 420);
    await page.waitForTimeout(500);
    // The count tells the outcomes apart: 3 means that the second tap did nothing, 2 that it
    // removed a player, and 0 that it hit CLEAR ALL.
    await expect(squad).toHaveCount(3);
  }
  // CLEAR ALL moves the list of athletes under the finger. The second tap must not draft one.
  await doubleTap(page, buttonsOfFullSquad[0]!, buttonsOfFullSquad[0]!, 420);
  await page.waitForTimeout(300);
  await expect(squad).toHaveCount(0);
});

test("a slow double tap on the squad's search field drafts no athlete when the keyboard moves the list up", async ({
  client,
  page,
}) => {
  await page.setViewportSize({width: 360, height: 640});
  await client.open({signedInAs: 'ann', screen: '@squad/contest', inputs: {contestId: 'trekline'}});
  await press(page, 'CLOSE');
  const search = page.getByRole('textbox', {name: 'Search NBA...'});
  const point = await getTouchPoint(search);
  await page.touchscreen.tap(...point);
  await expect(search).toBeFocused();
  // Reports a keyboard of 300 pixels, which leaves 340 of the 640 for the list. The event has to
  // come between the two taps, so this test taps by itself instead of calling `doubleTap`.
  await page.evaluate(() =>
    globalThis.__sandbox?.emitEvent('keyboard.onShow', {endCoordinates: {height: 300}}),
  );
  await page.waitForTimeout(60);
  await page.touchscreen.tap(...point);
  await page.waitForTimeout(500);
  await expect(page.getByRole('button', {name: /(vs|@) \w+ -/, pressed: true})).toHaveCount(0);
});

test('double-tapping CONTINUE in a quiz opens the summary without submitting the picks', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  await getBottomTabs(page).getByText('More Games').click();
  // Opens the second contest, because the first one has already started.
  await page
    .getByRole('button', {name: /Daily Eight/})
    .nth(1)
    .click();
  await page.getByText(/^First points:/).click();
  await doubleTap(page, await getTouchPoint(page.getByRole('button', {name: 'CONTINUE'})));
  await expect(page.getByText('My Picks')).toBeVisible();
  await page.waitForTimeout(700);
  // Filters by method instead of by route, so a submission is noticed whether it creates or
  // updates the picks.
  expect(sandbox.control.requests.filter(({method}) => method === 'PUT' || method === 'PATCH')).toEqual([]);
  await expect(page.getByText('My Picks')).toBeVisible();
});

test('the player can scroll a list right after tapping its tab', async ({client, page, touch}) => {
  await client.open({signedInAs: 'ann'});
  const search = page.getByRole('textbox', {name: /^Search/}).locator('visible=true');
  await expect(search).toBeInViewport();
  await getBottomTabs(page).getByText('More Games').click();
  const [x, y] = await getTouchPoint(getBottomTabs(page).first());

  await page.touchscreen.tap(x, y);
  // Starts the swipe without waiting for the tab to open. Protection against double taps must not
  // swallow a gesture that begins right after a tap.
  await touch.swipe([180, 600], [0, -400], 20);
  await expect(search).not.toBeInViewport();
});

test('tapping two tabs within 100 ms opens the second one', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  const games = await getTouchPoint(getBottomTabs(page).nth(1));
  const entries = await getTouchPoint(getBottomTabs(page).nth(2));
  // The taps hit different tabs, so they are two decisions and the second one has to win, even
  // after just 100 ms.
  await doubleTap(page, games, entries, 100);
  await expect(getBottomTabs(page).nth(2)).toHaveAttribute('aria-selected', 'true');
});

test('a tap picks the choice that the finger touched, even if the list moves before the finger lifts', async ({
  client,
  page,
  sandbox,
  touch,
}) => {
  await client.open({signedInAs: 'ann'});
  // Works out from the sandbox's data which questions are above the choice. The first athlete's
  // questions will be suspended, and the choice belongs to the first question of a different
  // athlete, so it moves up when they disappear.
  const questions = sandbox.world.questions.findByContest('pick-em').filter(({promotion}) => !promotion);
  const firstAthlete = questions[0]!.performance.athlete;
  const questionsAboveChoice = questions.filter(({performance}) => performance.athlete === firstAthlete);
  const question = questions.find(({performance}) => performance.athlete !== firstAthlete)!;
  const {multiplier} = question.lines[question.primaryLineIndex]!.choices[1]!;
  const choice = page
    .getByRole('button', {name: `Under ${multiplier}x`})
    .locator('visible=true')
    .first();
  await choice.evaluate(element => element.scrollIntoView({block: 'center'}));
  const [left, top] = await getTouchPoint(choice);
  await touch.down(left, top);
  for (const suspended of questionsAboveChoice) {
    sandbox.world.questions.change(suspended, {status: 'suspended'});
  }
  // Lifts the finger only after the choice has moved more than 100 pixels above the touched point.
  // By then something else is under the finger, and the pick must still go to the choice where the
  // touch began.
  await expect.poll(async () => (await choice.boundingBox())!.y + 100 < top).toBe(true);
  await touch.up();
  await expect(page.locator('[aria-pressed=true]').locator('visible=true')).toHaveCount(1);
  await expect(choice).toHaveAttribute('aria-pressed', 'true');
});

test('a slow double tap on Debit Card opens the card form without focusing a field', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'finn', edition: 'sports_tessel', screen: '@wallet/depositFunds'});
  await fill(page, 'AMOUNT:', '25');
  const debitCardButton = await getTouchPoint(page.getByText('Debit Card', {exact: true}));
  const expiryDate = page.frameLocator('iframe').last().getByRole('textbox', {name: 'expiryDate'});
  await page.touchscreen.tap(...debitCardButton);
  // Opens the form once to measure where the expiry date field appears. The steps after this
  // return to the deposit screen, so the double tap starts from the same state.
  const field = await getTouchPoint(expiryDate);
  await press(page, 'Back');
  await expect(expiryDate).toBeHidden();
  await page.waitForTimeout(700);

  await doubleTap(page, debitCardButton, field, 500);
  await page.waitForTimeout(1500);
  await expect(expiryDate).not.toBeFocused();
  // Shows that the stored point really hits the field. Without this, the check above would also
  // pass if the second tap had simply missed.
  await page.touchscreen.tap(...field);
  await expect(expiryDate).toBeFocused();
});

test('a slow double tap on the last pick opens the review without placing the entry', async ({
  client,
  context,
  page,
  sandbox,
}) => {
  // Allows only one entry fee so that the pay button is enabled immediately.
  const onlyFee = {wheels: 100};
  const change = {minEntryFeePerPrizeType: onlyFee, maxEntryFeePerPrizeType: onlyFee};
  const pricesRoute = '/api/v1/contests/:contestId/entries/prizes';
  sandbox.control.mockNextResponse('POST', pricesRoute, {change, times: Infinity});
  await context.grantPermissions(['geolocation']);
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, /^Whirlo/);
  await press(page, 'CLOSE');
  const overs = page.getByRole('button', {name: /^Over/i});
  await overs.first().click();
  await page.getByRole('button', {name: / @ /}).nth(1).click();

  // The locator looks up its element anew at each use. After the other game is selected,
  // `overs.first()` can therefore be a different choice from the one picked above.
  const lastPick = await getTouchPoint(overs.first());
  const payButton = page.getByRole('button', {name: 'PLACE ENTRY & SPIN'});
  // Completes the picks once to measure the pay button, which doesn't exist before the last pick.
  await page.touchscreen.tap(...lastPick);
  const payPoint = await getTouchPoint(payButton);
  await press(page, 'Close');
  await expect(payButton).toBeHidden();
  await page.waitForTimeout(700);
  // The pick is still set after closing, so this tap removes it. The first tap of the double tap
  // can then complete the picks again.
  await page.touchscreen.tap(...lastPick);
  await page.waitForTimeout(700);

  await doubleTap(page, lastPick, payPoint, 400);
  await page.waitForTimeout(1000);
  const createEntryRoute = '/api/v5/contests/:contestId/entries';
  expect(sandbox.control.getRequests('POST', createEntryRoute)).toEqual([]);
  // A deliberate click must still place the entry. This proves that the button was usable, so the
  // empty list above wasn't due to a disabled button.
  await payButton.click();
  await expect.poll(() => sandbox.control.getRequests('POST', createEntryRoute)).toHaveLength(1);
});
