/*
 * Changes odds, lock times, balances or the connection at awkward moments and checks what the
 * player sees afterwards. The tests act on two sides: the page, where picks and entries are made,
 * and the sandbox, where data is changed and received requests are counted. The picks are read
 * back from the latest price request, so a test must have made its picks, and the app must have
 * priced them, before it can change the right question. Counts of requests to create an entry show
 * whether money was committed once, twice or not at all.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import {getBottomTabs, expect, getField, fill, leaveAppAndReturn, press, test, type Client} from './client';

const createEntryRoute = '/api/v5/contests/:contestId/entries';

const getPriceRequests = ({control}: Sandbox) =>
  control.getRequests('POST', '/api/v1/contests/:contestId/entries/prizes');

/** Returns the questions that the player has picked, according to the latest price request. */
const getPickedQuestions = (sandbox: Sandbox) => {
  // The keys of `selections` are question ids. Without an earlier price request, at(-1) is
  // undefined and this line throws, so callers first wait for something that follows the picks.
  const {selections} = getPriceRequests(sandbox).at(-1)!.body as {selections: object};
  return Object.keys(selections).map(id => sandbox.world.questions.find(id)!);
};

/**
 * Takes the app offline for three seconds and runs `changeData` during that time so that the app misses the live
 * events.
 */
async function goOffline(page: Page, sandbox: Sandbox, changeData: () => void) {
  await page.context().setOffline(true);
  // The open streams are cut before the data changes, so that none of them can still deliver the
  // change. The connection returns after the wait, and the app has to catch up by itself.
  sandbox.control.disruptStreams('drop');
  changeData();
  await page.waitForTimeout(3000);
  await page.context().setOffline(false);
}

/** Makes one pick in each of the first two games. */
async function makeTwoPicks(page: Page, choice: RegExp) {
  // Hidden elements are filtered out before the index is applied, so that index 0 is the first
  // game on screen, even if another screen in the page holds games too.
  const getGame = (index: number) =>
    page.getByRole('button', {name: / @ /}).locator('visible=true').nth(index);
  const choices = page.getByRole('button', {name: choice}).locator('visible=true');
  await getGame(0).click();
  await choices.nth(1).click();
  // The choices are counted over the whole page and not per game. So the first game is clicked
  // again, to fold it up, before the second one opens. Otherwise nth(1) could hit the first game
  // again.
  await getGame(0).click();
  await getGame(1).click();
  await choices.nth(1).click();
}

const openApp = (client: Client) =>
  client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});

test("a Pick 'Em entry shows odds, lock times, and results that changed while the app was offline", async ({
  client,
  page,
  sandbox,
}) => {
  await openApp(client);
  await makeTwoPicks(page, /^Under/);
  await page.getByText('View Entry').click();
  const total = page.getByText(/^2 Correct = /);
  await expect(total).toBeVisible();
  const initialTotal = await total.textContent();

  const [first, second] = getPickedQuestions(sandbox);
  await goOffline(page, sandbox, () => {
    sandbox.control.changeOdds({questionId: first!.id, factor: 1.2});
    // Every question about the athlete of the second pick gets the new lock time, not just the
    // picked one. It lies 39 minutes ahead, and the pattern 00:3\d below accepts 30 to 39 minutes,
    // so the time that the test itself takes does no harm.
    for (const question of sandbox.world.questions.all) {
      if (question.performance.athlete !== second!.performance.athlete) continue;
      question.lockTime = sandbox.world.clock.now + 39 * 60_000;
    }
  });
  await expect(total).not.toHaveText(initialTotal!);
  await expect(page.getByText(/Locks In 00:3\d/).last()).toBeVisible();

  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  // Logs an error that the review must not show while it closes, not even for a moment.
  await page.evaluate(() => {
    // The console carries the finding from the page to the test. An ordinary assertion looks at
    // single moments and could miss a text that vanishes at once, whereas the observer runs after
    // each batch of changes to the document.
    const logError = () => {
      if (document.body.textContent!.includes('All entries must')) console.error('shown error');
    };
    new MutationObserver(logError).observe(document, {subtree: true, childList: true, characterData: true});
  });
  const shownErrors: string[] = [];
  // The listener must be in place before PLACE ENTRY is pressed, since messages logged earlier are
  // not delivered to it later.
  page.on('console', message => {
    if (message.text() === 'shown error') shownErrors.push(message.text());
  });
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
  expect(shownErrors).toEqual([]);
  expect(sandbox.control.getRequests('POST', createEntryRoute)).toHaveLength(1);

  const entry = sandbox.world.entries.all.at(-1)!;
  await getBottomTabs(page).filter({hasText: 'Entries'}).click();
  await expect(page.getByText("Pick 'Em", {exact: false}).locator('visible=true').last()).toBeVisible();
  await goOffline(page, sandbox, () => sandbox.control.settle({entryId: entry.id, outcome: 'win'}));
  await expect(page.getByText('No Open Entries')).toBeVisible();
  // The sandbox counts in cents and the button shows whole dollars, rounded down: 24,050 cents
  // become $240.
  const balance = Math.floor(sandbox.world.money.getBalance(entry.player.id) / 100);
  await expect(page.getByRole('button', {name: `BALANCE: $${balance}`}).last()).toBeVisible();
});

test('the player can spin the wheel after the odds changed while the app was offline', async ({
  client,
  page,
  sandbox,
}) => {
  await openApp(client);
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, 'Whirlo');
  await press(page, 'CLOSE');
  await makeTwoPicks(page, /^Over/i);
  await expect(page.getByText('CHOOSE YOUR ENTRY AMOUNT')).toBeVisible();

  const [first] = getPickedQuestions(sandbox);
  // Moves the odds toward 50%, because the wheel only offers questions with almost even odds.
  const isLikely = first!.lines[0]!.choices[0]!.probability > 0.507;
  // The direction is fixed once, from the probability before the first change: 0.52 gives the
  // factor 1.02, and 0.49 gives 0.98. Both offline phases then move the odds the same way.
  const moveOdds = () => sandbox.control.changeOdds({questionId: first!.id, factor: isLikely ? 1.02 : 0.98});
  /** Changes the odds while the app is offline, and waits until the app has refetched the prices. */
  const changeOddsOffline = async () => {
    // The count is taken before the app goes offline, so any higher count must come from a request
    // made during or after the interruption.
    const previousCount = getPriceRequests(sandbox).length;
    await goOffline(page, sandbox, moveOdds);
    await expect.poll(() => getPriceRequests(sandbox).length).toBeGreaterThan(previousCount);
    // A counted request does not mean that its answer is on screen yet, so the app gets a little
    // more time.
    await page.waitForTimeout(200);
  };

  await changeOddsOffline();
  // The whitespace after the 5 keeps amounts such as $50 from matching.
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();
  await changeOddsOffline();
  await press(page, 'SPIN AGAIN FOR $5');
  await expect(page.getByText('Balance: $240')).toBeVisible();
  // One request belongs to the first spin and one to SPIN AGAIN. A third would mean that an entry
  // was sent twice.
  expect(sandbox.control.getRequests('POST', createEntryRoute)).toHaveLength(2);
});

test('if an entry is rejected because a question has closed, the error names the athlete', async ({
  client,
  page,
  sandbox,
}) => {
  await openApp(client);
  await makeTwoPicks(page, /^Under/);
  await page.getByText('View Entry').click();
  await page.getByRole('button', {name: '$10', exact: true}).last().click();

  // The streams fall silent before the question is suspended, so that the app still offers the
  // pick and learns of the change from the rejected entry.
  sandbox.control.disruptStreams('silence');
  const [first] = getPickedQuestions(sandbox);
  sandbox.world.questions.change(first!, {status: 'suspended'});
  await press(page, 'PLACE ENTRY');
  const {firstName, lastName} = first!.performance.athlete;
  await expect(page.getByRole('alert')).toContainText('A question in your entry is no longer available.');
  await expect(page.getByRole('alert')).toContainText(`${firstName} ${lastName}`);
  await expect(page.getByRole('button', {name: 'Remove pick'})).toHaveCount(1);
});

test('the player sees the new payout before paying if the odds change during the identity check', async ({
  client,
  page,
  sandbox,
}) => {
  // The identity is reset before the app opens, so that PLACE ENTRY leads to the form instead of
  // creating the entry.
  sandbox.world.accounts.findByUsername('Ann')!.identity = {isVerified: false, hasAttempted: false};
  await openApp(client);
  await makeTwoPicks(page, /^Under/);
  await page.getByText('View Entry').click();
  const total = page.getByText(/^2 Correct = /);
  const initialTotal = await total.textContent();
  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  await press(page, 'PLACE ENTRY');

  await fill(page, 'FIRST NAME', 'Ann');
  await fill(page, 'LAST NAME', 'Example');
  await fill(page, 'STREET ADDRESS', '1 Main St');
  await fill(page, 'ZIP CODE', '08601');
  await fill(page, 'CITY', 'Trenton');
  await getField(page, 'CITY').press('Enter');
  await press(page, 'AR');
  await page.keyboard.type('02281990');
  // The odds change while the form covers the entry, after the player has agreed to the old payout
  // and before the form is sent.
  sandbox.control.changeOdds({questionId: getPickedQuestions(sandbox)[0]!.id, factor: 1.2});
  // Gives the app time to receive the new odds. Players need at least this long to fill in the form.
  await page.waitForTimeout(2500);
  await press(page, 'CONTINUE');
  await press(page, 'Ok');

  await expect(page.getByText(/odds movement/)).toBeVisible();
  await expect(total).not.toHaveText(initialTotal!);
  // Passing the check must not place the entry at a payout that the player has not seen. It takes
  // a second press on PLACE ENTRY, below, to create it.
  expect(sandbox.control.getRequests('POST', createEntryRoute)).toEqual([]);
  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
});

test('when odds change, a contest in a hidden tab refetches only the picked questions, and the others once it is visible', async ({
  client,
  page,
  sandbox,
}) => {
  await openApp(client);
  await makeTwoPicks(page, /^Under/);
  // getPickedQuestions reads the latest price request, so there has to be one.
  await expect.poll(() => getPriceRequests(sandbox).length).toBeGreaterThan(0);
  const [first] = getPickedQuestions(sandbox);
  const countContestRequests = () =>
    sandbox.control.getRequests('GET', '/api/v1/contests/multiLine/:id').length;
  const countPickRequests = () => sandbox.control.getRequests('GET', '/api/v2/contests/:id/questions').length;

  await getBottomTabs(page).filter({hasText: 'Entries'}).click();
  // The counts are taken after the switch to the other tab, so requests made while the contest was
  // visible are part of the baseline.
  const initialCounts = {
    contest: countContestRequests(),
    picks: countPickRequests(),
    prices: getPriceRequests(sandbox).length,
  };
  // The pause between the changes gives each of them its own refetch. Changes in quick succession
  // might be answered by one request, and the count below expects exactly three more.
  for (let change = 0; change < 3; change += 1) {
    sandbox.control.changeOdds({questionId: first!.id, factor: 1.1});
    await page.waitForTimeout(1200);
  }
  await expect.poll(countPickRequests).toBe(initialCounts.picks + 3);
  await expect.poll(() => getPriceRequests(sandbox).length).toBeGreaterThan(initialCounts.prices);
  // This comes after the picks and prices have been refetched, so the app has demonstrably reacted
  // to the changes by now, and a refetch of the whole contest would count as a failure.
  expect(countContestRequests()).toBe(initialCounts.contest);

  await getBottomTabs(page).first().click();
  await expect.poll(countContestRequests).toBe(initialCounts.contest + 1);
  // The poll above ends as soon as the count is right. Waiting and counting again catches a
  // second, needless refetch: three missed changes must cost one request.
  await page.waitForTimeout(1000);
  expect(countContestRequests()).toBe(initialCounts.contest + 1);
});

test('the offline banner stays visible until the connection is back, even if the player opens other screens', async ({
  client,
  context,
  page,
}) => {
  await openApp(client);
  await makeTwoPicks(page, /^Under/);
  await expect(page.getByText('View Entry')).toBeVisible();
  await context.setOffline(true);
  // Filtered by its text, because other alerts may be open at the same time.
  const offlineBanner = page.getByRole('alert').filter({hasText: 'No internet connection.'});
  await expect(offlineBanner).toBeVisible();
  await page.getByText('View Entry').click();
  await expect(page.getByText('REVIEW ENTRY')).toBeVisible();
  await expect(offlineBanner).toBeVisible();
  await press(page.getByRole('dialog'), 'Close');
  await expect(page.getByText('REVIEW ENTRY')).toBeHidden();
  await getBottomTabs(page).getByText('Recent Wins').click();
  // This message belongs to the screen, which has nothing to show without a connection. The banner
  // has to stay in addition to it.
  await expect(page.getByText(/^This needs an internet connection/).locator('visible=true')).toBeVisible();
  await expect(offlineBanner).toBeVisible();
  await context.setOffline(false);
  await expect(offlineBanner).toBeHidden();
});

test('when the player returns to the app, the transaction history shows new payments and uses the current time zone', async ({
  client,
  page,
  sandbox,
  devTools,
}) => {
  const setTimeZone = (timezoneId: string) => devTools.send('Emulation.setTimezoneOverride', {timezoneId});
  await setTimeZone('America/New_York');
  await client.open({signedInAs: 'ann', screen: '@wallet/transactionHistory'});
  const times = page.getByText(/\d+:\d+[AP]M$/);
  // Read while New York time applies. In Los Angeles the same payment is three hours earlier, for
  // example 12:05PM instead of 3:05PM, so the old text must disappear.
  const previousTime = await times.first().innerText();

  await setTimeZone('America/Los_Angeles');
  const {accounts, payments} = sandbox.world;
  // The amount is in cents: 77_00 is the $77.00 expected below. Both this deposit and the new time
  // zone are in place before the player returns, as the return is what should make the app update.
  payments.addOpeningDeposit(accounts.findByUsername('Ann')!, 77_00, 0);
  await leaveAppAndReturn(page);
  await expect(page.getByText(previousTime)).toHaveCount(0);
  await expect(page.getByText('$77.00')).toBeVisible();
});
