/*
 * Opens the details of entries in live contests and checks what the screen keeps and what it
 * changes. Two tests reach it through openFreeEntry; the third goes to a Pick 'Em entry by itself.
 * The first test stacks one entry screen on another and unwinds them step by step. The other two
 * put the open screen into a known state, move the sandbox clock twelve hours ahead without
 * leaving it, and compare.
 */
import {getBottomTabs, expect, press, test, type Client} from './client';

async function openFreeEntry(client: Client) {
  await client.open({signedInAs: 'cleo', edition: 'sports_tessel'});
  await getBottomTabs(client.page).getByText('Entries').click();
  await client.page
    .getByRole('button', {name: /The Daily Eight.*LIVE/})
    .first()
    .click();
}

test("after viewing another player's entry, the player can go back to the standings and to their own entry", async ({
  client,
  page,
}) => {
  await openFreeEntry(client);
  await expect(page.getByText('My Score*: 0 / 80 pts')).toBeVisible();

  // All players have the same rank, because no one has points yet.
  await page.getByRole('button', {name: /0pts/}).click();
  await page.getByRole('button', {name: 'FlexFaye', exact: true}).click();
  await expect(page.getByText('POINTS', {exact: true})).toBeVisible();

  // The entry screen is open twice. Close must close only the top one.
  await press(page, 'Close');
  await expect(page.getByText('POINTS', {exact: true})).toBeHidden();
  await expect(page.getByText('0 Point Entries')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('My Score*: 0 / 80 pts')).toBeVisible();
  await press(page, 'Close');
  await expect(page.getByText('OPEN ENTRIES')).toBeVisible();
});

test('an entry keeps its expanded section and scroll position when the contest ends', async ({
  client,
  page,
  sandbox,
}) => {
  await openFreeEntry(client);
  await page.getByRole('button', {name: /Biggest win/}).click();
  const standings = page.getByText('Standings', {exact: true});
  await standings.scrollIntoViewIfNeeded();

  sandbox.control.advanceClock({hours: 12});
  // The asterisk marks the running score: the label is "My Score*:" before the clock moves and "My
  // Score:" after it. Waiting for the second form ensures that the end of the contest has reached
  // the screen before the section and scroll position are checked.
  await expect(page.getByText('My Score: 0 / 80 pts')).toBeVisible();
  await expect(page.getByRole('button', {name: /Biggest win/})).toHaveAttribute('aria-expanded', 'true');
  await expect(standings).toBeInViewport();
});

test('the details of an entry stay visible and show the final results when its games end', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  await getBottomTabs(page).getByText('Entries').click();
  await page
    .getByRole('button', {name: /Pick 'Em.*LIVE/})
    .first()
    .click();
  const shareButton = page.getByRole('button', {name: 'Share'});
  await expect(shareButton).toBeVisible();
  // Percentages must be seen first, because the later count of zero would also pass on a screen
  // that had not shown them yet.
  await expect(page.getByText(/^\d+%$/).last()).toBeVisible();
  sandbox.control.advanceClock({hours: 12});
  await expect(page.getByText(/^\d+%$/)).toHaveCount(0);
  await expect(page.getByText('Final').last()).toBeVisible();
  await expect(shareButton).toBeVisible();
});
