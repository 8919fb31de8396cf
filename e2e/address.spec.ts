/*
 * Checks what the app shows when the query of its URL names a screen, its inputs or a signed-in
 * player. The first two tests build the query through `client.open`, while the last one goes to
 * handwritten addresses.
 */
import {expect, getField, fill, press, test} from './client';

test('an address opens a modal as a player, and closing it leads to the lobby', async ({client, page}) => {
  await client.open({edition: 'global', signedInAs: 'ann', screen: '@profile/editUsername'});
  await expect(getField(page, 'YOUR USERNAME')).toHaveValue('Ann');
  await fill(page, 'YOUR USERNAME', 'Ann_2');
  await press(page, 'SAVE & CLOSE');
  await expect(page.getByRole('button', {name: 'SAVE & CLOSE'})).toHaveCount(0);
  await expect(page.getByRole('tab', {name: 'Admin Dashboard'})).toBeVisible();
});

test('an address pushes a screen that stands in a stack, with its inputs and a way back', async ({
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

test('an address that names nobody, or no screen, says what there is', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?screen=@profile/editUsernam`);
  // The address lacks the final "e", so this text can't be a mere echo of it: the page has to name
  // the real screen. `exact: false` lets the name stand inside a longer message.
  await expect(page.getByText('@profile/editUsername', {exact: false})).toBeVisible();
  await page.goto(`${sandbox.url}?signedInAs=anne`);
  await expect(page.getByText('There is no player "anne"')).toBeVisible();
});
