import type {Locator} from '@playwright/test';

import {expect, press, test} from './client';
import {createTouch} from './touch';

/** The rows in sight, from above, each with its distance from the top of the list. */
const placesIn = (list: Locator) =>
  list.evaluate(element => {
    const {top, height} = element.getBoundingClientRect();
    return [...element.querySelectorAll('[role=listitem]')]
      .map(row => ({text: row.textContent, top: row.getBoundingClientRect().top - top}))
      .filter(row => row.top > -60 && row.top < height)
      .toSorted((a, b) => a.top - b.top);
  });

const scrollTo = (list: Locator, top: number) =>
  list.evaluate((element, offset) => void (element.scrollTop = offset), top);

test.beforeEach(async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Lists`);
});

test('a first page that leaves room is followed by the next, and one that failed comes when asked for again', async ({
  page,
}) => {
  const history = page.getByRole('list').filter({hasText: 'Settled entries'});
  const failure = history.getByRole('alert');
  // Three entries make a page here.
  await expect(history.getByText('Entry 27')).toBeAttached();

  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  await scrollTo(history, 10_000);
  await expect(failure).toContainText('Please try again');
  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  const before = await history.evaluate(element => element.scrollHeight);
  await press(history, 'TRY AGAIN');
  await expect(failure).toBeHidden();
  await expect.poll(() => history.evaluate(element => element.scrollHeight)).toBeGreaterThan(before);
});

test('what a live reload brings is seen at the top, and moves nothing further down', async ({page}) => {
  const history = page.getByRole('list').filter({hasText: 'Settled entries'});
  await expect(history.getByText('Entry 27')).toBeAttached();
  await press(page, 'SETTLE AN ENTRY');
  await expect(history.getByText('Entry 31')).toBeInViewport({ratio: 1});

  await scrollTo(history, 170);
  await expect(history.getByText('Entry 23')).toBeAttached();
  const before = await placesIn(history);
  await press(page, 'SETTLE AN ENTRY');
  await expect(history.getByText('Entry 32')).toBeAttached();
  expect(await placesIn(history)).toEqual(before);
});

test('pulling a list down refreshes it; when that fails, a banner says so above the rows', async ({page}) => {
  const history = page.getByRole('list').filter({hasText: 'Settled entries'});
  await expect(history.getByText('Entry 30')).toBeVisible();
  const finger = await createTouch(page);
  const {x, y} = (await history.boundingBox())!;

  await page.getByRole('switch', {name: 'OUT OF ORDER'}).click();
  await finger.swipe([x + 50, y + 50], [0, 100]);
  await expect(history.locator('..').getByRole('progressbar', {name: 'Refreshing'})).toBeVisible();
  await expect(page.getByRole('alert').filter({has: page.getByLabel('Close')})).toBeVisible();
  await expect(history.getByText('Entry 30')).toBeVisible();
});

test('a few rows serve three thousand, each with its own pick', async ({page}) => {
  const questions = page.getByRole('list').last();
  const over = (player: string) =>
    questions
      .getByRole('listitem')
      .filter({has: page.getByText(player, {exact: true})})
      .getByRole('switch', {name: 'OVER'});

  await over('Player 2').click();
  await scrollTo(questions, 6000);
  await over('Player 103').click();
  for (let player = 101; player < 108; player++) {
    await expect(over(`Player ${player}`)).toBeChecked({checked: player === 103});
  }
  await scrollTo(questions, 1_000_000);
  await expect(over('Player 3000')).not.toBeChecked();
  expect(await questions.getByRole('listitem').count()).toBeLessThan(40);

  await press(page, 'TO THE TOP');
  await expect(over('Player 2')).toBeChecked();
  await expect(over('Player 1')).toBeInViewport();
});
