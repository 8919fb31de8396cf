import type {Page} from '@playwright/test';

import {Client, expect, getBottomTabs, test} from './client';

const getSearchField = (page: Page) => page.getByPlaceholder('Search NBA...').locator('visible=true');
const getPickButton = (page: Page) =>
  page
    .getByRole('button', {name: / instead of /})
    .locator('visible=true')
    .first();

/** Returns the positions and sizes of the search field and the pick button. */
async function getLayout(page: Page) {
  const elements = [getSearchField(page), getPickButton(page)];
  const boxes = await Promise.all(elements.map(element => element.boundingBox()));
  return boxes.flatMap(box => [box!.x, box!.y, box!.width, box!.height]);
}

test('folding the phone changes the layout to that of a narrow phone, and keeps the search and the pick', async ({
  client,
  page,
  browser,
  sandbox,
}) => {
  const foldedSize = {width: 360, height: 840};
  const narrowClient = new Client(await browser.newPage({viewport: foldedSize}), sandbox);
  await narrowClient.open({signedInAs: 'ann'});
  await getSearchField(narrowClient.page).fill('a');

  await page.setViewportSize({width: 704, height: 800});
  await client.open({signedInAs: 'ann'});
  await getSearchField(page).fill('a');
  // Prevents Playwright from scrolling the list while something covers the button.
  await getPickButton(page).click({scroll: 'none'});
  await page.setViewportSize(foldedSize);
  // Ignores differences of a few pixels, which are caused by rounding. Retries, because either page may still be
  // moving.
  await expect(async () => {
    const expectedLayout = await getLayout(narrowClient.page);
    expect(await getLayout(page)).toEqual(expectedLayout.map(value => expect.closeTo(value, -1)));
  }).toPass({timeout: 20_000});
  await expect(getSearchField(page)).toHaveValue('a');
  await expect(getPickButton(page)).toHaveAttribute('aria-pressed', 'true');

  await page.setViewportSize({width: 1280, height: 800});
  await expect(getPickButton(page)).toBeInViewport({ratio: 1});
});

test('tabs and buttons stay 44 pixels high when the window becomes narrow', async ({client, page}) => {
  await page.setViewportSize({width: 704, height: 800});
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await expect(page.getByRole('tab').last()).toBeVisible();
  await page.setViewportSize({width: 320, height: 840});
  for (const role of ['tab', 'button'] as const) {
    const control = page.getByRole(role).locator('visible=true').last();
    await expect.poll(async () => (await control.boundingBox())?.height).toBe(44);
  }
});

test("PLACE ENTRY can be reached in split screen, and the keyboard doesn't cover it or the amount field", async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  const getVisibleButtons = (name: RegExp) => page.getByRole('button', {name}).locator('visible=true');
  await getVisibleButtons(/^Under/)
    .first()
    .click();
  await getVisibleButtons(/ @ /).nth(1).click();
  await getVisibleButtons(/^Under/)
    .first()
    .click();
  await page.getByText('View Entry').click();
  await page.setViewportSize({width: 412, height: 430});
  const submit = page.getByRole('button', {name: 'PLACE ENTRY'});
  // Retries, because resizing the window may replace the button.
  await expect(() => submit.scrollIntoViewIfNeeded()).toPass();
  await expect(submit).toBeInViewport({ratio: 1});

  await page.setViewportSize({width: 375, height: 667});
  const amount = page.getByRole('textbox', {name: 'ENTRY AMOUNT:'});
  await amount.click();
  const keyboard = {screenX: 0, screenY: 407, width: 375, height: 260};
  await page.evaluate(
    endCoordinates => globalThis.__sandbox!.emitEvent('keyboard.onShow', {endCoordinates}),
    keyboard,
  );
  for (const element of [amount, submit]) {
    const getBottom = async () => {
      const {y, height} = (await element.boundingBox())!;
      return y + height;
    };
    await expect.poll(getBottom).toBeLessThan(keyboard.screenY);
  }
});

for (const [width, height] of [
  [412, 430],
  [360, 400],
] as const) {
  test(`the tab bar doesn't cover the text of an empty league in a ${width}×${height} window`, async ({
    client,
    page,
    sandbox,
  }) => {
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
    expect(textBox!.y + textBox!.height).toBeLessThanOrEqual(tabBox!.y);
  });
}
