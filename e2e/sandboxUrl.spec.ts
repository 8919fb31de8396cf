/*
 * Opens the app through URLs that name a player, a screen or its inputs, and checks both the
 * opened screen and what lies beneath it. The last test passes wrong names and expects a helpful
 * error instead.
 */
import {expect, getField, fill, press, test} from './client';

test('a sandbox URL with a player and a modal logs the player in and opens the modal above the lobby', async ({
  client,
  page,
}) => {
  await client.open({edition: 'global', signedInAs: 'ann', screen: '@profile/editUsername'});
  await expect(getField(page, 'YOUR USERNAME')).toHaveValue('Ann');
  await fill(page, 'YOUR USERNAME', 'Ann_2');
  await press(page, 'SAVE & CLOSE');
  // Once the modal is gone, the tab below proves that the lobby was already there.
  await expect(page.getByRole('button', {name: 'SAVE & CLOSE'})).toHaveCount(0);
  await expect(page.getByRole('tab', {name: 'Admin Dashboard'})).toBeVisible();
});

test('a sandbox URL with a screen and its inputs opens this screen above the first one', async ({
  client,
  page,
}) => {
  await client.open({screen: '@onboarding/login', inputs: {email: 'jo@example.test'}});
  await expect(page.getByRole('heading', {name: 'Log In'})).toBeVisible();
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await expect(getField(page, 'YOUR EMAIL')).toHaveValue('jo@example.test');
  await press(page, 'Back');
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
});

test('a sandbox URL with an unknown screen or player shows an error with suggestions', async ({
  page,
  sandbox,
}) => {
  // The last letter is missing on purpose, so the full name can only come from the suggestion.
  await page.goto(`${sandbox.url}?screen=@profile/editUsernam`);
  await expect(page.getByText('@profile/editUsername', {exact: false})).toBeVisible();
  await page.goto(`${sandbox.url}?signedInAs=anne`);
  await expect(page.getByText('There is no player "anne"')).toBeVisible();
});
