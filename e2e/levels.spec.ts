/*
 * Raises the player's level from the sandbox while the app is open and follows the celebrations
 * this sets off. One award of points lifts two levels at once, so the global celebration comes
 * first and the one for Pick'em has to wait its turn. The tests check that wait, both when the
 * player closes the first celebration and when they leave it for the Promos tab.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import {getBottomTabs, expect, typicalLatency, press, test} from './client';

test.use({latency: typicalLatency});

/** Gives the player enough points for level 2, both globally and in Pick'em. */
async function reachLevelTwo(page: Page, sandbox: Sandbox) {
  // The app must have loaded level 1 before the points arrive. Otherwise it would start at level 2
  // and have no rise to celebrate. The bar may be hidden, so being attached is enough.
  const level = page.getByRole('progressbar', {name: 'Level 1', includeHidden: true});
  await expect(level.first()).toBeAttached();
  sandbox.world.levels.addPoints(sandbox.world.accounts.findByUsername('Ann')!, 'multiLine', 2500);
  await expect(page.getByRole('heading', {name: /^Congratulations!/})).toBeVisible();
}

test("an entry that raises both the global and the Pick'em level shows two celebrations, one after the other", async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await reachLevelTwo(page, sandbox);
  await press(page, 'OK, CLOSE');
  await expect(page.getByRole('heading', {name: /^New Pick'em/})).toBeVisible();
  await press(page, 'OK, CLOSE');
  await expect(page.getByRole('heading', {name: /^(New|Congratulations)/})).toHaveCount(0);
});

test('GO VIEW REWARDS in a level celebration opens the Promos tab and scrolls it to the top', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  const pickEmTab = getBottomTabs(page).filter({hasText: "Pick 'Em"});
  const promosTab = getBottomTabs(page).filter({hasText: 'Promos'});
  await promosTab.click();
  const heading = page.getByRole('heading', {name: 'Promotions & Rewards'});
  await expect(heading).toBeInViewport();
  await heading.hover();
  // Scrolls the tab away from its top first. Without this, the heading would be in view at the end
  // even if nothing had scrolled back.
  await page.mouse.wheel(0, 1500);
  await expect(heading).not.toBeInViewport();
  // The points are awarded while the first tab is open, so GO VIEW REWARDS really has to change
  // the tab.
  await pickEmTab.click();
  await reachLevelTwo(page, sandbox);
  await expect(page.getByText('1 Profit Boost', {exact: true})).toBeVisible();
  await press(page, 'GO VIEW REWARDS');
  await expect(promosTab).toHaveAttribute('aria-selected', 'true');
  await expect(heading).toBeInViewport();
  await page.getByRole('button', {name: /^GLOBAL: LEVEL 2/}).click();
  await expect(page.getByText(/^PICK 'EM: LEVEL 2/)).toBeVisible();

  // The celebration for the Pick'em level opens when the player returns to the first tab.
  await pickEmTab.click();
  await expect(page.getByRole('heading', {name: /^New Pick'em/})).toBeVisible();
});
