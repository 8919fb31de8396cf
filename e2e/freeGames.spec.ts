import {bottomTabs, expect, press, test} from './client';

test('final scores are predicted, and changed from the entry in My Contests', async ({client, page}) => {
  await client.open({signedInAs: 'finn', edition: 'sports_tessel'});
  await page
    .getByRole('button', {name: /Call the final/})
    .last()
    .click();
  const up = page.getByRole('button', {name: / up$/});
  await up.first().click();
  await up.first().click();
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are in!')).toBeVisible();

  await bottomTabs(page).nth(2).click();
  await page
    .getByText(/Final Whistle/)
    .last()
    .click();
  await expect(page.getByText('You are editing previously submitted picks.')).toBeVisible();
  await page
    .getByRole('button', {name: / down$/})
    .first()
    .click();
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are updated!')).toBeVisible();
});
