import type {Page} from '@playwright/test';

import {expect, test} from './client';

/** What a screen reader would only call by its kind. */
async function namelessControls(page: Page) {
  const tree = await page.locator('body').ariaSnapshot();
  return tree.match(/- (button|checkbox|link|switch|tab|textbox)( \[[^\]]*\])*:?$/gm) ?? [];
}

/** Controls that a finger could miss, with what their areas reach beyond them. */
const smallControls = (page: Page) =>
  page.getByRole('main').evaluate(main =>
    [...main.querySelectorAll('[role=button], [role=checkbox], [role=switch], [role=tab]')].flatMap(
      control => {
        const boxes = [control, ...control.querySelectorAll('*')].map(part => part.getBoundingClientRect());
        const width = Math.max(...boxes.map(box => box.right)) - Math.min(...boxes.map(box => box.left));
        const height = Math.max(...boxes.map(box => box.bottom)) - Math.min(...boxes.map(box => box.top));
        const name = control.getAttribute('aria-label') ?? control.textContent;
        return Math.min(width, height) < 43.5 ? [`${name}: ${width} x ${height}`] : [];
      },
    ),
  );

for (const edition of ['zarn_dfs', 'sports_tessel', 'global']) {
  test(`every picture and component of ${edition} is drawn without a complaint, named and large enough`, async ({
    page,
    sandbox,
  }) => {
    const complaints: string[] = [];
    page.on('pageerror', error => complaints.push(error.message));
    page.on('console', message => {
      if (['error', 'warning'].includes(message.type())) complaints.push(message.text());
    });

    await page.goto(`${sandbox.url}?gallery&edition=${edition}`);
    await expect(page.getByRole('heading', {name: 'Gallery'})).toBeVisible();
    const groups = await page.getByRole('main').getByRole('link').allTextContents();
    expect(groups.length).toBeGreaterThan(10);

    for (const group of groups) {
      await page.goto(`${sandbox.url}?gallery=${group}&edition=${edition}`);
      await expect(page.getByRole('heading', {name: group, exact: true})).toBeVisible();
      await page.waitForLoadState('networkidle');
      expect.soft(await namelessControls(page), group).toEqual([]);
      expect.soft(await smallControls(page), group).toEqual([]);
    }
    expect(complaints).toEqual([]);
  });
}
