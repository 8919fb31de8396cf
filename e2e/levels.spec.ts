import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import {getBottomTabs, expect, ordinaryLatency, press, test} from './client';

test.use({latency: ordinaryLatency});

/** One entry lifts the player to the second level above all games and in its own. */
async function raiseLevels(page: Page, sandbox: Sandbox) {
  const level = page.getByRole('progressbar', {name: 'Level 1', includeHidden: true});
  await expect(level.first()).toBeAttached();
  sandbox.world.levels.addPoints(sandbox.world.accounts.findByUsername('Ann')!, 'multiLine', 2500);
  await expect(page.getByRole('heading', {name: /^Congratulations!/})).toBeVisible();
}

test('an entry that raises two levels has both celebrated, one after the other', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  await raiseLevels(page, sandbox);
  await press(page, 'OK, CLOSE');
  await expect(page.getByRole('heading', {name: /^New Pick'em/})).toBeVisible();
  await press(page, 'OK, CLOSE');
  await expect(page.getByRole('heading', {name: /^(New|Congratulations)/})).toHaveCount(0);
});

test('a new level is celebrated as soon as it is reached, and its rewards can be seen', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann'});
  const promotions = getBottomTabs(page).filter({hasText: 'Promos'});
  await promotions.click();
  const heading = page.getByRole('heading', {name: 'Promotions & Rewards'});
  await expect(heading).toBeInViewport();
  await heading.hover();
  await page.mouse.wheel(0, 1500);
  await expect(heading).not.toBeInViewport();
  await getBottomTabs(page).filter({hasText: "Pick 'Em"}).click();
  await raiseLevels(page, sandbox);
  await expect(page.getByText('1 Profit Boost', {exact: true})).toBeVisible();
  await press(page, 'GO VIEW REWARDS');
  await expect(promotions).toHaveAttribute('aria-selected', 'true');
  await expect(heading).toBeInViewport();
  await page.getByRole('button', {name: /^GLOBAL: LEVEL 2/}).click();
  await expect(page.getByText(/^PICK 'EM: LEVEL 2/)).toBeVisible();

  await getBottomTabs(page).filter({hasText: "Pick 'Em"}).click();
  await expect(page.getByRole('heading', {name: /^New Pick'em/})).toBeVisible();
});
