import type {Page} from '@playwright/test';

import {bottomTabs, expect, press, test} from './client';

/** The second half of a double tap falls on whatever the first has brought under the finger. */
async function doubleTap(page: Page, x: number, y: number) {
  await page.touchscreen.tap(x, y);
  await page.waitForTimeout(80);
  await page.touchscreen.tap(x, y);
}

test('a double tap does not answer the question that it opens', async ({client, page, sandbox}) => {
  await client.open({signedInAs: 'ann', screen: '@responsibleGaming/home'});
  await page.getByRole('combobox', {name: 'Monthly Deposit Limits'}).selectOption('$1,500');
  const save = page.getByRole('button', {name: 'SAVE', exact: true});
  const question = page.getByText('Are you sure you want to save this limit?');
  await save.first().click();
  await expect(question).toBeVisible();
  const answer = (await save.last().boundingBox())!;
  await press(page, "DON'T SAVE");
  await page.waitForTimeout(500);
  const button = (await save.first().boundingBox())!;
  // Where both buttons are, the second half would set the limit for 90 days.
  const [x, y] = [answer.x + 20, (Math.max(answer.y, button.y) + answer.y + answer.height) / 2];
  expect(y).toBeLessThan(Math.min(answer.y + answer.height, button.y + button.height));

  await doubleTap(page, x, y);
  await expect(question).toBeVisible();
  await press(page, "DON'T SAVE");
  await expect(save.first()).toBeEnabled();
  expect(sandbox.control.seen('POST', '/api/v1/restrictions/users/:userId/monthly-deposit-limit')).toEqual(
    [],
  );
});

test('a double tap closes one page, not the one beneath', async ({client, page}) => {
  await client.open({signedInAs: 'ann'});
  await bottomTabs(page).getByText('More Games').click();
  await press(page, 'Whirlo');
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeVisible();
  const {x, y, height} = (await page.getByRole('button', {name: 'Close', exact: true}).last().boundingBox())!;
  // Beneath is the button that leads back.
  await doubleTap(page, x + 10, y + height / 2);
  await expect(page.getByText('Win Up To 500x With Just 2 Picks!')).toBeHidden();
  await page.waitForTimeout(500);
  await expect(page.getByRole('textbox', {name: /^Search/})).toBeVisible();
});
