import type {Page} from '@playwright/test';

import {Client, expect, test} from './client';

const search = (page: Page) => page.getByPlaceholder('Search NBA...').locator('visible=true');
const pick = (page: Page) =>
  page
    .getByRole('button', {name: /^[\d.]+x/})
    .locator('visible=true')
    .first();

/** Where the browser draws them. */
async function placesIn(page: Page) {
  const boxes = await Promise.all([search(page), pick(page)].map(part => part.boundingBox()));
  return boxes.flatMap(box => [box!.x, box!.y, box!.width, box!.height]);
}

test('a phone that is folded looks like one that always was, and the player loses nothing', async ({
  client,
  page,
  browser,
  sandbox,
}) => {
  const folded = {width: 360, height: 840};
  const other = new Client(await browser.newPage({viewport: folded}), sandbox);
  await other.open({signedInAs: 'ann'});
  await search(other.page).fill('a');

  await page.setViewportSize({width: 704, height: 800});
  await client.open({signedInAs: 'ann'});
  await search(page).fill('a');
  await pick(page).click();
  await page.setViewportSize(folded);
  const expected = await placesIn(other.page);
  // Sizes are rounded to whole pixels, which adds up down the page.
  await expect
    .poll(async () => Math.max(...(await placesIn(page)).map((place, i) => Math.abs(place - expected[i]!))))
    .toBeLessThan(8);
  await expect(search(page)).toHaveValue('a');
  await expect(pick(page)).toHaveAttribute('aria-pressed', 'true');

  await page.setViewportSize({width: 1280, height: 800});
  await expect(pick(page)).toBeInViewport({ratio: 1});
});
