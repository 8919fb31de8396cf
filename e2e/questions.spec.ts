/*
 * Checks a contest's questions from three sides: their status, their search and their movement
 * under a finger. The sandbox's world supplies the athlete to search for and also accepts status
 * changes straight from a test. Where two people take part, each has a page of their own, and the
 * player's page stays open throughout to show that changes arrive live. The scrolling tests first
 * prove that something has left the viewport, or note where it was, before they check the result.
 */
import type {Locator} from '@playwright/test';

import {Client, expect, press, test} from './client';
import {createTouch} from './touch';

/** As a finger does that stays. */
async function hold(target: Locator) {
  // Hovering scrolls the target into view and puts the pointer on it, so that the following press
  // lands there.
  await target.hover();
  await target.page().mouse.down();
  await expect(target.page().getByRole('heading', {name: 'Manage Question'})).toBeVisible();
  await target.page().mouse.up();
}

test('an operator hides a question, players see it go, and it comes back', async ({
  client,
  browser,
  sandbox,
}) => {
  // The athlete comes from the sandbox's data. The conditions select a question without a
  // promotion whose line reads like "24.5 Points", which is the form the locator below expects.
  const {performance} = sandbox.world.questions
    .findByContest('pick-em')
    .find(
      ({performance: {game, statistic, period}, promotion}) =>
        game.league.id === 'nba' && statistic.id === 'POINTS' && period === 'fullGame' && !promotion,
    )!;
  const search = (who: Client) =>
    who.page.getByLabel('Search NBA...').locator('visible=true').fill(performance.athlete.lastName);
  // Hidden copies of a line are filtered out, since they would distort the expected counts of 1
  // and 0.
  const pointsFor = (who: Client) => who.page.getByText(/^[\d.]+ Points$/).locator('visible=true');

  const player = new Client(await (await browser.newContext()).newPage(), sandbox);
  await player.open({signedInAs: 'ann'});
  await search(player);
  await expect(pointsFor(player)).toHaveCount(1);
  await expect(player.page.getByText('Lock Group')).toHaveCount(0);

  await client.open({signedInAs: 'gia', edition: 'global'});
  await search(client);
  await expect(pointsFor(client)).toHaveCount(1);
  await hold(pointsFor(client));
  await press(client.page, 'Hide Question');
  await press(client.page, 'CONFIRM');
  await expect(client.page.getByText('Successfully updated status')).toBeVisible();
  // The menu must have closed before the operator's page moves on to another screen.
  await expect(client.page.getByRole('heading', {name: 'Manage Question'})).toBeHidden();
  // The player's search is still filled in, so only the status change can remove the line.
  await expect(pointsFor(player)).toHaveCount(0);

  // Suspended questions are requested explicitly, because the hidden one has left the normal list.
  await client.open({
    edition: 'global',
    screen: '@multiLine/multiLineContest',
    inputs: {contestId: 'pick-em', questionStatus: 'suspended'},
  });
  const list = client.page.getByRole('dialog').first();
  await list.getByLabel('Search NBA...').fill(performance.athlete.lastName);
  await hold(list.getByText(/^[\d.]+ Points$/));
  await press(client.page, 'Show Question');
  await press(client.page, 'CONFIRM');
  await expect(client.page.getByText('Successfully updated status')).toBeVisible();
  await expect(pointsFor(player)).toHaveCount(1);
});

test('a search that ends is there for the next, and a league that ends brings the others back to their top', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  const league = page.getByRole('tab', {name: 'NBA', exact: true, selected: true});
  const search = page.getByLabel('Search NBA...').locator('visible=true');
  await search.fill('yorick');
  await expect(page.getByText('Yorick Thorngrim').first()).toBeVisible();
  // Wheel events go to the element under the pointer, so the mouse must be over the list first.
  await search.hover();
  await page.mouse.wheel(0, 50);
  await press(page, 'Clear search');
  await expect(page.getByText('Caspian Thornmarsh').first()).toBeVisible();
  await expect(search).toBeInViewport();

  await search.hover();
  await page.mouse.wheel(0, 800);
  await page.mouse.wheel(0, 800);
  await expect(search).not.toBeInViewport();
  await expect(league).not.toBeInViewport();

  for (const question of sandbox.world.questions.findByContest('pick-em')) {
    // Only PGA questions are suspended, while NBA is the selected tab. The locator for the league
    // requires that selection, so the last check also proves that NBA is still selected.
    if (question.performance.game.league.id === 'pga') {
      sandbox.world.questions.change(question, {status: 'suspended'});
    }
  }
  await expect(search).toBeInViewport();
  await expect(league).toBeInViewport();
});

test('a list follows the finger while the leagues above it make way, and their place is its own then', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann'});
  const league = page.getByRole('tab', {name: 'NBA', exact: true});
  const {x, y} = (await league.boundingBox())!;
  const side = page.getByRole('button', {name: /^Under/}).nth(3);
  const finger = await createTouch(page);
  await finger.down(180, 600);
  const placeAfterMoveTo = async (height: number) => {
    await finger.moveTo(180, height);
    // Reading a position doesn't wait for a scroll to be drawn, so the page gets a moment to catch
    // up.
    await page.waitForTimeout(100);
    return (await side.boundingBox())!.y;
  };
  // The reference is taken after the finger has already moved 20 pixels, which keeps the start of
  // the gesture out of the measured distances.
  const start = await placeAfterMoveTo(580);
  expect(start - (await placeAfterMoveTo(540))).toBeCloseTo(40, 0);
  expect(start - (await placeAfterMoveTo(460))).toBeCloseTo(120, 0);
  await finger.up();

  await expect(league).not.toBeInViewport();
  const isLeague = ([left, top]: [number, number]) =>
    Boolean(document.elementFromPoint(left, top)?.closest('[role=tab]'));
  // The point lies 10 pixels inside the tab's former box, away from its edge.
  expect(await page.evaluate(isLeague, [x + 10, y + 10] as [number, number])).toBe(false);
});
