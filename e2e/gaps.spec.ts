/*
 * Cuts the network, silences the streams or moves the player elsewhere while the sandbox's world
 * changes, and checks that the app catches up. All tests but the last begin with open and pickTwo.
 * The app's own price requests then tell, through pickedQuestions, which questions to change. The
 * requests that the sandbox recorded serve as a second witness beside the screen: they show
 * whether an entry was sent twice, or odds were read more often than needed.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import {getBottomTabs, expect, getField, fill, leaveAndReturn, press, test, type Client} from './client';

const creation = '/api/v5/contests/:contestId/entries';

/**
 * Returns all price requests so far, oldest first, so callers compare counts from before and after
 * a step or take the last one.
 */
const priceRequests = ({control}: Sandbox) =>
  control.getRequests('POST', '/api/v1/contests/:contestId/entries/prizes');

/** What the last priced picks were made on. */
const pickedQuestions = (sandbox: Sandbox) => {
  // Needs at least one price request, so the picks must have been priced before this is called.
  // The questions come in the order of the keys that the app sent.
  const {selections} = priceRequests(sandbox).at(-1)!.body as {selections: object};
  return Object.keys(selections).map(id => sandbox.world.questions.find(id)!);
};

/** The network is gone for three seconds, in which the world goes on. */
async function cutNetwork(page: Page, sandbox: Sandbox, meanwhile: () => void = () => {}) {
  await page.context().setOffline(true);
  sandbox.control.disruptStreams('drop');
  // Runs only after both the network and the streams are cut, so that no message can carry the
  // change to the app. It has to find out after the connection is back.
  meanwhile();
  await page.waitForTimeout(3000);
  await page.context().setOffline(false);
}

/** One pick of each of the first two games. */
async function pickTwo(page: Page, side: RegExp) {
  const game = (index: number) => page.getByRole('button', {name: / @ /}).locator('visible=true').nth(index);
  const sides = page.getByRole('button', {name: side}).locator('visible=true');
  // The first game is pressed again before the second is opened, because the index of the side
  // counts only the buttons visible at that moment.
  await game(0).click();
  await sides.nth(1).click();
  await game(0).click();
  await game(1).click();
  await sides.nth(1).click();
}

const open = (client: Client) =>
  client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});

test("a pick'em entry ends as if the network had always been there", async ({client, page, sandbox}) => {
  await open(client);
  await pickTwo(page, /^Under/);
  await page.getByText('View Entry').click();
  const total = page.getByText(/^2 Correct = /);
  await expect(total).toBeVisible();
  const before = await total.textContent();

  const [first, second] = pickedQuestions(sandbox);
  await cutNetwork(page, sandbox, () => {
    sandbox.control.changeOdds({questionId: first!.id, factor: 1.2});
    // Moves the lock time of every question about the second athlete, not just the picked one, to
    // 39 minutes from now. The countdown then starts at 00:39 at most, and the pattern below
    // accepts anything down to 00:30. The odds of the first pick change in the same gap, so the
    // total and the countdown both have to be brought up to date.
    for (const question of sandbox.world.questions.all) {
      if (question.performance.athlete !== second!.performance.athlete) continue;
      question.lockTime = sandbox.world.clock.now + 39 * 60_000;
    }
  });
  await expect(total).not.toHaveText(before!);
  await expect(page.getByText(/Locks In 00:3\d/).last()).toBeVisible();

  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  // The review keeps its look until it is gone.
  await page.evaluate(() => {
    // The observer looks at the page after each batch of changes, and so catches a text that is
    // there too briefly for an assertion that polls. The console carries the finding out of the
    // browser to the listener below. Both must be in place before the entry is placed.
    const note = () => document.body.textContent!.includes('All entries must') && console.error('flash');
    new MutationObserver(note).observe(document, {subtree: true, childList: true, characterData: true});
  });
  const flashes: string[] = [];
  page.on('console', message => void (message.text() === 'flash' && flashes.push('flash')));
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
  expect(flashes).toEqual([]);
  // The success message alone would not reveal an entry that was sent twice.
  expect(sandbox.control.getRequests('POST', creation)).toHaveLength(1);

  const entry = sandbox.world.entries.all.at(-1)!;
  const entries = getBottomTabs(page).filter({hasText: 'Entries'});
  await entries.click();
  await expect(page.getByText("Pick 'Em", {exact: false}).locator('visible=true').last()).toBeVisible();
  // The entry is won while the app is offline, so no message about the result can reach it. The
  // entry must still leave the open ones, and the balance must include the win.
  await cutNetwork(page, sandbox, () => sandbox.control.settle({entryId: entry.id, outcome: 'win'}));
  await expect(page.getByText('No Open Entries')).toBeVisible();
  // The balance is kept in cents and the button shows whole dollars: 26050 becomes $260.
  const balance = Math.floor(sandbox.world.money.getBalance(entry.player.id) / 100);
  await expect(page.getByRole('button', {name: `BALANCE: $${balance}`}).last()).toBeVisible();
});

test('a spin of the wheel ends as if the network had always been there', async ({client, page, sandbox}) => {
  await open(client);
  await getBottomTabs(page).getByText('More Games').click();
  await press(page, 'Whirlo');
  await press(page, 'CLOSE');
  await pickTwo(page, /^Over/i);
  await expect(page.getByText('CHOOSE YOUR ENTRY AMOUNT')).toBeVisible();

  const [first] = pickedQuestions(sandbox);
  // The wheel is spun for what is close to even.
  const isLikely = first!.lines[0]!.choices[0]!.probability > 0.507;
  // The direction is fixed by the probability before the first change, so both calls move the odds
  // the same way, by two percent each.
  const moveOdds = () => sandbox.control.changeOdds({questionId: first!.id, factor: isLikely ? 1.02 : 0.98});
  /** The new odds are known as soon as the connection is back. */
  const missNewOdds = async () => {
    const before = priceRequests(sandbox).length;
    await cutNetwork(page, sandbox, moveOdds);
    // A price request beyond the earlier count shows that the app asked again after the gap. The
    // sandbox records the request before the app has handled the answer, hence the short wait that
    // follows.
    await expect.poll(() => priceRequests(sandbox).length).toBeGreaterThan(before);
    await page.waitForTimeout(200);
  };

  await missNewOdds();
  await press(page, /^\$5\s/);
  await press(page, 'PLACE ENTRY & SPIN');
  await expect(page.getByText('POTENTIAL PAYOUT')).toBeVisible();
  // Moves the odds again while the result of the first spin is shown, so that the next spin can't
  // rely on the price of the first.
  await missNewOdds();
  await press(page, 'SPIN AGAIN FOR $5');
  await expect(page.getByText('Balance: $240')).toBeVisible();
  // Two spins make two requests; one that was repeated would appear here as a third.
  expect(sandbox.control.getRequests('POST', creation)).toHaveLength(2);
});

test('a pick that has closed unnoticed is named when its entry is refused', async ({
  client,
  page,
  sandbox,
}) => {
  await open(client);
  await pickTwo(page, /^Under/);
  await page.getByText('View Entry').click();
  await page.getByRole('button', {name: '$10', exact: true}).last().click();

  // With the streams silent, the app keeps offering the suspended question, and the refusal of the
  // entry is the first it hears of it.
  sandbox.control.disruptStreams('silence');
  const [first] = pickedQuestions(sandbox);
  sandbox.world.questions.change(first!, {status: 'suspended'});
  await press(page, 'PLACE ENTRY');
  const {firstName, lastName} = first!.performance.athlete;
  await expect(page.getByRole('alert')).toContainText('A question in your entry is no longer available.');
  await expect(page.getByRole('alert')).toContainText(`${firstName} ${lastName}`);
  // Only one of the two picks may be marked for removal, as the other is still open.
  await expect(page.getByRole('button', {name: 'Remove pick'})).toHaveCount(1);
});

test('who proves their identity while the odds move is led back to the new price', async ({
  client,
  page,
  sandbox,
}) => {
  // Set before the app opens, so that placing the entry leads to the identity form first.
  sandbox.world.accounts.findByUsername('Ann')!.identity = {isVerified: false, hasAttempted: false};
  await open(client);
  await pickTwo(page, /^Under/);
  await page.getByText('View Entry').click();
  const total = page.getByText(/^2 Correct = /);
  const before = await total.textContent();
  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  await press(page, 'PLACE ENTRY');

  await fill(page, 'FIRST NAME', 'Ann');
  await fill(page, 'LAST NAME', 'Example');
  await fill(page, 'STREET ADDRESS', '1 Main St');
  await fill(page, 'ZIP CODE', '08601');
  await fill(page, 'CITY', 'Trenton');
  await getField(page, 'CITY').press('Enter');
  await press(page, 'AR');
  // The digits go to whatever has the focus, so the press before must have left it in the right
  // field.
  await page.keyboard.type('02281990');
  sandbox.control.changeOdds({questionId: pickedQuestions(sandbox)[0]!.id, factor: 1.2});
  // A form takes longer than that.
  await page.waitForTimeout(2500);
  await press(page, 'CONTINUE');
  await press(page, 'Ok');

  await expect(page.getByText(/odds movement/)).toBeVisible();
  await expect(total).not.toHaveText(before!);
  // Neither the first press nor the finished form may have sent an entry at the old price. The
  // player has to choose the amount and confirm again.
  expect(sandbox.control.getRequests('POST', creation)).toEqual([]);
  await page.getByRole('button', {name: '$10', exact: true}).last().click();
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
});

test('odds that move while the player is elsewhere are read once on return, held picks at once', async ({
  client,
  page,
  sandbox,
}) => {
  await open(client);
  await pickTwo(page, /^Under/);
  // Waits for the first price request, without which pickedQuestions has nothing to read.
  await expect.poll(() => priceRequests(sandbox).length).toBeGreaterThan(0);
  const [first] = pickedQuestions(sandbox);
  const lists = () => sandbox.control.getRequests('GET', '/api/v1/contests/multiLine/:id').length;
  const checks = () => sandbox.control.getRequests('GET', '/api/v2/contests/:id/questions').length;

  await getBottomTabs(page).filter({hasText: 'Entries'}).click();
  // Counts only after the tab has changed, so that requests made by leaving it are less likely to
  // be mixed with those caused by the odds.
  const before = {lists: lists(), checks: checks(), prices: priceRequests(sandbox).length};
  for (let change = 0; change < 3; change += 1) {
    sandbox.control.changeOdds({questionId: first!.id, factor: 1.1});
    // The pause keeps the changes apart, so that each causes a check of its own. If checks stood
    // at 2, it must reach 5, while the number of lists stays the same.
    await page.waitForTimeout(1200);
  }
  await expect.poll(checks).toBe(before.checks + 3);
  await expect.poll(() => priceRequests(sandbox).length).toBeGreaterThan(before.prices);
  expect(lists()).toBe(before.lists);

  await getBottomTabs(page).first().click();
  await expect.poll(lists).toBe(before.lists + 1);
  // The poll passes as soon as the first list request arrives. The extra second gives an unwanted
  // second one time to show up.
  await page.waitForTimeout(1000);
  expect(lists()).toBe(before.lists + 1);
});

test('who is offline is told so until the connection is back, whatever opens and closes meanwhile', async ({
  client,
  context,
  page,
}) => {
  await open(client);
  await pickTwo(page, /^Under/);
  await expect(page.getByText('View Entry')).toBeVisible();
  await context.setOffline(true);
  const offline = page.getByRole('alert').filter({hasText: 'No internet connection.'});
  await expect(offline).toBeVisible();
  await page.getByText('View Entry').click();
  await expect(page.getByText('REVIEW ENTRY')).toBeVisible();
  await expect(offline).toBeVisible();
  // Looks for the button within the dialog, so that a Close elsewhere on the page can't be pressed
  // instead.
  await press(page.getByRole('dialog'), 'Close');
  await expect(page.getByText('REVIEW ENTRY')).toBeHidden();
  await getBottomTabs(page).getByText('Recent Wins').click();
  // Support can't help.
  await expect(page.getByText(/^This needs an internet connection/).locator('visible=true')).toBeVisible();
  await expect(offline).toBeVisible();
  await context.setOffline(false);
  await expect(offline).toBeHidden();
});

test('after a flight, transactions have the times of the new place, and what was paid meanwhile', async ({
  client,
  page,
  sandbox,
}) => {
  // Playwright sets the time zone of a context when it is created. The DevTools session can change
  // it while the page stays open, as a flight would.
  const system = await page.context().newCDPSession(page);
  const land = (timezoneId: string) => system.send('Emulation.setTimezoneOverride', {timezoneId});
  await land('America/New_York');
  await client.open({signedInAs: 'ann', screen: '@wallet/transactionHistory'});
  const times = page.getByText(/\d+:\d+[AP]M$/);
  const before = await times.first().innerText();

  await land('America/Los_Angeles');
  const {accounts, payments} = sandbox.world;
  // The amount is in cents, so 77_00 appears as $77.00 once the list has been read again.
  payments.addOpeningDeposit(accounts.findByUsername('Ann')!, 77_00, 0);
  await leaveAndReturn(page);
  // A transaction at 3:05PM in New York reads 12:05PM in Los Angeles, so the old text must vanish
  // from the list.
  await expect(page.getByText(before)).toHaveCount(0);
  await expect(page.getByText('$77.00')).toBeVisible();
});
