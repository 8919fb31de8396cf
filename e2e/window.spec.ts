/*
 * Changes the size of the window while the app is in use, and checks that the layout follows and
 * the player's input survives. Positions come from bounding boxes, which are relative to the
 * viewport, so they can be compared with each other, with a second page, or with the edge of a
 * keyboard. Since the page may still be moving after a resize, most measurements are repeated
 * until they fit.
 */
import type {Page} from '@playwright/test';

import {Client, expect, getBottomTabs, test} from './client';

const search = (page: Page) => page.getByPlaceholder('Search NBA...').locator('visible=true');
const pick = (page: Page) =>
  page
    .getByRole('button', {name: / instead of /})
    .locator('visible=true')
    .first();

/** Where the browser draws them. */
async function placesIn(page: Page) {
  // The order is fixed, search field first and pick second, so the eight numbers of two pages can
  // be compared one by one.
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
  // Serves as the model: a page of its own that has had the folded size from the start, but talks
  // to the same sandbox. It gets the same search, so that both pages list the same picks.
  const other = new Client(await browser.newPage({viewport: folded}), sandbox);
  await other.open({signedInAs: 'ann'});
  await search(other.page).fill('a');

  await page.setViewportSize({width: 704, height: 800});
  await client.open({signedInAs: 'ann'});
  await search(page).fill('a');
  // As long as something lies over it, Playwright would scroll the list.
  await pick(page).click({scroll: 'none'});
  await page.setViewportSize(folded);
  // Sizes are rounded to whole pixels, which adds up down the page. Either page may still be moving.
  await expect(async () => {
    const expected = await placesIn(other.page);
    // With a precision of -1, `closeTo` accepts differences below 5 pixels. Both pages are
    // measured again at each attempt.
    expect(await placesIn(page)).toEqual(expected.map(place => expect.closeTo(place, -1)));
  }).toPass({timeout: 20_000});
  await expect(search(page)).toHaveValue('a');
  await expect(pick(page)).toHaveAttribute('aria-pressed', 'true');

  await page.setViewportSize({width: 1280, height: 800});
  // Unfolding to a wide window must not lose sight of the selected pick either.
  await expect(pick(page)).toBeInViewport({ratio: 1});
});

test('what fingers need shrinks with no window', async ({client, page}) => {
  await page.setViewportSize({width: 704, height: 800});
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await expect(page.getByRole('tab').last()).toBeVisible();
  await page.setViewportSize({width: 320, height: 840});
  for (const role of ['tab', 'button'] as const) {
    const control = page.getByRole(role).locator('visible=true').last();
    // While the control has no box, the value is undefined and the poll simply tries again.
    await expect.poll(async () => (await control.boundingBox())?.height).toBe(44);
  }
});

test('in half a screen an entry can be placed, and the keyboard covers neither its amount nor that', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  const inSight = (name: RegExp) => page.getByRole('button', {name}).locator('visible=true');
  await inSight(/^Under/)
    .first()
    .click();
  await inSight(/ @ /).nth(1).click();
  await inSight(/^Under/)
    .first()
    .click();
  await page.getByText('View Entry').click();
  await page.setViewportSize({width: 412, height: 430});
  const submit = page.getByRole('button', {name: 'PLACE ENTRY'});
  // Another size draws the page anew.
  await expect(() => submit.scrollIntoViewIfNeeded()).toPass();
  await expect(submit).toBeInViewport({ratio: 1});

  await page.setViewportSize({width: 375, height: 667});
  const amount = page.getByRole('textbox', {name: 'ENTRY AMOUNT:'});
  await amount.click();
  // The keyboard fills the bottom of the window: 407 + 260 = 667, the height set above.
  const keyboard = {screenX: 0, screenY: 407, width: 375, height: 260};
  // No real keyboard opens in this browser, so the event tells the app about one.
  await page.evaluate(
    endCoordinates => globalThis.__sandbox!.emitEvent('keyboard.onShow', {endCoordinates}),
    keyboard,
  );
  for (const part of [amount, submit]) {
    const end = async () => {
      const {y, height} = (await part.boundingBox())!;
      return y + height;
    };
    // The lower edge has to be above 407. A part at y = 350 with a height of 44 ends at 394 and
    // passes.
    await expect.poll(end).toBeLessThan(keyboard.screenY);
  }
});

for (const [width, height] of [
  [412, 430],
  [360, 400],
] as const) {
  test(`the tab bar covers no text of an empty league in a ${width}×${height} window`, async ({
    client,
    page,
    sandbox,
  }) => {
    // Has to be set before the app opens, because it changes the next response for this path. The
    // emptied list is what brings up the text checked below.
    sandbox.control.mockNextResponse('GET', '/api/v1/contests/multiLine/:contestId', {
      change: {data: {multiLineContest: {sections: {0: {qG: []}}}}},
    });
    await page.setViewportSize({width, height});
    await client.open({signedInAs: 'ann'});
    const text = page.getByText('Check back to make your picks.');
    await text.scrollIntoViewIfNeeded();
    const [textBox, tabBox] = await Promise.all([
      text.boundingBox(),
      getBottomTabs(page).first().boundingBox(),
    ]);
    // The text may touch the upper edge of the tab bar, but not reach below it.
    expect(textBox!.y + textBox!.height).toBeLessThanOrEqual(tabBox!.y);
  });
}
