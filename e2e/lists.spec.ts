/*
 * Checks the long lists of the gallery: loading by page, rows that arrive while the player reads,
 * pull-to-refresh and the reuse of rows. Every test starts from a freshly opened gallery. Two
 * lists are used, the settled entries, which come in pages, and the questions, which number 3,000.
 * The OUT OF ORDER switch makes requests for entries fail, so it has to be set before the action
 * that loads something.
 */
import type {Locator, Page} from '@playwright/test';

import {expect, press, test} from './client';

/** Returns the text of each visible row and its distance from the top of the list. */
const getVisibleRows = (list: Locator) =>
  list.evaluate(element => {
    const {top, height} = element.getBoundingClientRect();
    return [...element.querySelectorAll('[role=listitem]')]
      .map(row => ({text: row.textContent, top: row.getBoundingClientRect().top - top}))
      .filter(row => row.top > -60 && row.top < height)
      .toSorted((a, b) => a.top - b.top);
  });

const scrollTo = (list: Locator, top: number) =>
  list.evaluate((element, offset) => {
    element.scrollTop = offset;
  }, top);

const getSettledEntries = (page: Page) => page.getByRole('list').filter({hasText: 'Settled entries'});

test.beforeEach(async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Lists`);
});

test('a paginated list loads pages until it fills the screen, and TRY AGAIN loads a failed page', async ({
  page,
}) => {
  const entries = getSettledEntries(page);
  const failure = entries.getByRole('alert');
  // Each page has three entries, and the first page starts with entry 30. So entry 27 is on the second page.
  await expect(entries.getByText('Entry 27')).toBeAttached();

  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  await scrollTo(entries, 10_000);
  await expect(failure).toContainText('Please try again');
  // The switch is turned back before TRY AGAIN, so that the retry can succeed.
  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  // Measured while the page is still missing. Growth beyond this height shows that its rows have
  // been added.
  const initialHeight = await entries.evaluate(element => element.scrollHeight);
  await press(entries, 'TRY AGAIN');
  await expect(failure).toBeHidden();
  await expect.poll(() => entries.evaluate(element => element.scrollHeight)).toBeGreaterThan(initialHeight);
});

test("new rows appear at the top of a list, but don't move the visible rows if the player has scrolled down", async ({
  page,
}) => {
  const entries = getSettledEntries(page);
  await expect(entries.getByText('Entry 27')).toBeAttached();
  await press(page, 'SETTLE AN ENTRY');
  // The list is still at its top here, so the new row must be fully in view and not hidden above
  // the edge.
  await expect(entries.getByText('Entry 31')).toBeInViewport({ratio: 1});

  await scrollTo(entries, 170);
  // Entry 23 is on the third page (30 to 28, 27 to 25, 24 to 22). Waiting for it keeps that page
  // from arriving between the two measurements.
  await expect(entries.getByText('Entry 23')).toBeAttached();
  const visibleRows = await getVisibleRows(entries);
  await press(page, 'SETTLE AN ENTRY');
  // Entry 32 is now above the visible part, so the test waits for it to be attached, not seen, and
  // then compares both text and position of the visible rows.
  await expect(entries.getByText('Entry 32')).toBeAttached();
  expect(await getVisibleRows(entries)).toEqual(visibleRows);
});

test('a failed pull-to-refresh shows a banner and keeps the rows', async ({page, touch}) => {
  const entries = getSettledEntries(page);
  await expect(entries.getByText('Entry 30')).toBeVisible();
  const {x, y} = (await entries.boundingBox())!;

  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  // The swipe starts inside the list, which is at its top, and pulls down by 100 pixels.
  await touch.swipe([x + 50, y + 50], [0, 100]);
  await expect(entries.locator('..').getByRole('progressbar', {name: 'Refreshing'})).toBeVisible();
  await expect(page.getByRole('alert').filter({has: page.getByLabel('Close')})).toBeVisible();
  await expect(entries.getByText('Entry 30')).toBeVisible();
});

test('a list of 3,000 questions renders fewer than 40 rows at once, and keeps the picks while scrolling', async ({
  page,
}) => {
  const questions = page.getByRole('list').last();
  // The name must match exactly, or 'Player 10' would also find the row of 'Player 103'.
  const getOverButton = (player: string) =>
    questions
      .getByRole('listitem')
      .filter({has: page.getByText(player, {exact: true})})
      .getByRole('switch', {name: 'OVER'});

  await getOverButton('Player 2').click();
  await scrollTo(questions, 6000);
  await getOverButton('Player 103').click();
  // Checks the neighbours as well, from 101 to 107. Only 103 may be on, so a pick must not show up
  // in another row.
  for (let player = 101; player < 108; player++) {
    await expect(getOverButton(`Player ${player}`)).toBeChecked({checked: player === 103});
  }
  // Far more than the height of the list. The browser limits the offset to the end, where player
  // 3000 is.
  await scrollTo(questions, 1_000_000);
  await expect(getOverButton('Player 3000')).not.toBeChecked();
  expect(await questions.getByRole('listitem').count()).toBeLessThan(40);

  await press(page, 'TO THE TOP');
  // This pick was made before the long scroll, so it has to survive while its row is far out of
  // sight.
  await expect(getOverButton('Player 2')).toBeChecked();
  await expect(getOverButton('Player 1')).toBeInViewport();
});
