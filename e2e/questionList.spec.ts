/*
 * Drives a contest's question list in a browser, against a sandbox whose questions the tests read
 * and change directly. In the first test, an operator and a player use separate pages on one
 * sandbox, so a status change has to reach a page that isn't reloaded. The other two scroll the
 * list, first with the mouse wheel and then with a simulated finger, and check where the search
 * field and the league tabs end up.
 */
import type {Locator} from '@playwright/test';

import {Client, expect, press, test} from './client';

/** Long-presses a question, which opens the operator's menu. */
async function longPress(target: Locator) {
  await target.hover();
  await target.page().mouse.down();
  // Holding the button until the heading appears makes the press exactly as long as the app needs,
  // without a fixed delay.
  await expect(target.page().getByRole('heading', {name: 'Manage Question'})).toBeVisible();
  await target.page().mouse.up();
}

test('players no longer see a question after an operator hides it, and see it again after the operator shows it', async ({
  client,
  browser,
  sandbox,
}) => {
  const {performance} = sandbox.world.questions
    .findByContest('pick-em')
    .find(
      ({performance: {game, statistic, period}, promotion}) =>
        game.league.id === 'nba' && statistic.id === 'POINTS' && period === 'fullGame' && !promotion,
    )!;
  const searchAthlete = ({page}: Client) =>
    page.getByLabel('Search NBA...').locator('visible=true').fill(performance.athlete.lastName);
  // The pattern covers the whole text, so "24.5 Points" matches but "Fantasy Points" doesn't.
  const getPointsLine = ({page}: Client) => page.getByText(/^[\d.]+ Points$/).locator('visible=true');

  // A new browser context has its own storage, so both people can be signed in at once.
  const player = new Client(await (await browser.newContext()).newPage(), sandbox);
  await player.open({signedInAs: 'ann'});
  await searchAthlete(player);
  // This baseline gives the later count of 0 a meaning: the line was there before the operator hid
  // it.
  await expect(getPointsLine(player)).toHaveCount(1);
  await expect(player.page.getByText('Lock Group')).toHaveCount(0);

  await client.open({signedInAs: 'gia', edition: 'global'});
  await searchAthlete(client);
  await expect(getPointsLine(client)).toHaveCount(1);
  await longPress(getPointsLine(client));
  await press(client.page, 'Hide Question');
  await press(client.page, 'CONFIRM');
  await expect(client.page.getByText('Successfully updated status')).toBeVisible();
  await expect(client.page.getByRole('heading', {name: 'Manage Question'})).toBeHidden();
  await expect(getPointsLine(player)).toHaveCount(0);

  await client.open({
    edition: 'global',
    screen: '@multiLine/multiLineContest',
    inputs: {contestId: 'pick-em', questionStatus: 'suspended'},
  });
  // Searching inside the dialog keeps the locators from matching the same label elsewhere on the
  // page.
  const hiddenQuestions = client.page.getByRole('dialog').first();
  await hiddenQuestions.getByLabel('Search NBA...').fill(performance.athlete.lastName);
  await longPress(hiddenQuestions.getByText(/^[\d.]+ Points$/));
  await press(client.page, 'Show Question');
  await press(client.page, 'CONFIRM');
  await expect(client.page.getByText('Successfully updated status')).toBeVisible();
  await expect(getPointsLine(player)).toHaveCount(1);
});

test('the search field scrolls back into view when a search is cleared or a league disappears', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  const league = page.getByRole('tab', {name: 'NBA', exact: true, selected: true});
  const search = page.getByLabel('Search NBA...').locator('visible=true');
  await search.fill('yorick');
  await expect(page.getByText('Yorick Thorngrim').first()).toBeVisible();
  await search.hover();
  await page.mouse.wheel(0, 50);
  await press(page, 'Clear search');
  // A second athlete's name proves that the filter is gone before the position of the field is
  // checked.
  await expect(page.getByText('Caspian Thornmarsh').first()).toBeVisible();
  await expect(search).toBeInViewport();

  await search.hover();
  await page.mouse.wheel(0, 800);
  await page.mouse.wheel(0, 800);
  // Without these two checks, the final ones could pass although the list had never moved.
  await expect(search).not.toBeInViewport();
  await expect(league).not.toBeInViewport();

  for (const question of sandbox.world.questions.findByContest('pick-em')) {
    if (question.performance.game.league.id === 'pga') {
      sandbox.world.questions.change(question, {status: 'suspended'});
    }
  }
  // The list has to scroll back by itself here, as nothing touches the page after the PGA
  // questions are suspended.
  await expect(search).toBeInViewport();
  await expect(league).toBeInViewport();
});

test('while the player scrolls the question list, it follows the finger exactly, and the league tabs move away', async ({
  client,
  page,
  touch,
}) => {
  await client.open({signedInAs: 'ann'});
  const league = page.getByRole('tab', {name: 'NBA', exact: true});
  // The position is read before the drag, because the last check needs the place where the tab
  // used to be.
  const {x, y} = (await league.boundingBox())!;
  const underButton = page.getByRole('button', {name: /^Under/}).nth(3);
  await touch.down(180, 600);
  /** Moves the finger and returns the new vertical position of a button in the list. */
  const dragTo = async (touchY: number) => {
    await touch.moveTo(180, touchY);
    await page.waitForTimeout(100);
    return (await underButton.boundingBox())!.y;
  };
  // The first 20 pixels, from 600 to 580, only start the scroll. Measured from there, 540 must
  // give 40 and 460 must give 120, each with a tolerance of half a pixel.
  const initialY = await dragTo(580);
  expect(initialY - (await dragTo(540))).toBeCloseTo(40, 0);
  expect(initialY - (await dragTo(460))).toBeCloseTo(120, 0);
  await touch.up();

  await expect(league).not.toBeInViewport();
  // This function runs in the page and can't see the test's variables, so the point is passed in.
  // It finds the topmost element there, which also exposes an invisible tab that still catches
  // touches.
  const isTabAt = ([left, top]: [number, number]) =>
    Boolean(document.elementFromPoint(left, top)?.closest('[role=tab]'));
  expect(await page.evaluate(isTabAt, [x + 10, y + 10] as [number, number])).toBe(false);
});
