/*
 * Exercises the limits and the self-exclusion of a signed-in player, including what stays on the
 * screen after the server refuses a request. The limit test saves twice through the same
 * confirmation and then checks which value survived. The exclusion test makes chosen requests fail
 * in the sandbox and reloads the page at the end. The last one removes links from the
 * configuration before the app starts, so that the fallback text has to appear.
 */
import type {Page} from '@playwright/test';

import {expect, getField, fill, press, test} from './client';

const screen = '@responsibleGaming/home';
const getPicker = (page: Page, name: string) => page.getByRole('combobox', {name, exact: true});

test("a confirmed deposit limit can't be raised, and is still selected after switching tabs", async ({
  client,
  page,
}) => {
  const limit = getPicker(page, 'Monthly Deposit Limits');
  // While the confirmation is open, two buttons carry this name: the first belongs to the page,
  // the last to the confirmation.
  const saveButtons = page.getByRole('button', {name: 'SAVE', exact: true});
  const chooseLimit = async (amount: string) => {
    await limit.selectOption(amount);
    await saveButtons.first().click();
    await expect(page.getByText('Are you sure you want to save this limit?')).toBeVisible();
    await saveButtons.last().click();
  };
  await client.open({signedInAs: 'ann', screen});
  await expect(limit.locator('option')).toHaveCount(21);
  await expect(saveButtons.first()).toBeDisabled();
  await chooseLimit('$1,500');
  await expect(page.getByText('Monthly deposit limit successfully updated to $1,500.')).toBeVisible();
  // The higher amount also passes through the confirmation, and the refusal appears only after it.
  await chooseLimit('$2,000');
  await expect(page.getByText(/^You are unable to make the limit less strict/)).toBeVisible();

  await page.getByRole('tab', {name: 'EXCLUSION'}).click();
  await page.getByRole('tab', {name: 'LIMITS'}).click();
  // The rejected $2,000 was the last amount picked, so this fails if the picker keeps the player's
  // choice instead of the saved limit.
  await expect(limit.locator('option:checked')).toHaveText('$1,500');
});

test('self-exclusion requires typing EXCLUDE, and keeps the player logged out after a restart', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann', screen});
  await page.getByRole('tab', {name: 'EXCLUSION'}).click();
  // Uses only the keyboard, because the picker must be accessible without a touch screen.
  await getPicker(page, 'Self-Exclusion').focus();
  // Two steps down select the option that is sent as limit 2 in the requests below.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await press(page, 'SAVE');
  const confirmButton = page.getByRole('button', {name: 'CONFIRM SELF-EXCLUSION'});
  // The right word in lower case must not unlock the button, so the comparison is case-sensitive.
  await fill(page, 'CONFIRM EXCLUSION', 'exclude');
  await expect(confirmButton).toBeDisabled();

  const route = '/api/v1/users/self-exclude';
  sandbox.control.mockNextResponse('POST', route, {status: 500});
  await fill(page, 'CONFIRM EXCLUSION', 'EXCLUDE');
  await confirmButton.click();
  await expect(page.getByText(/^Something wen't wrong processing your request/)).toBeVisible();
  // The word survives the error, which lets the player retry with Enter alone.
  await expect(getField(page, 'CONFIRM EXCLUSION')).toHaveValue('EXCLUDE');

  // The exclusion itself succeeds this time. A failing update of the user must not keep the player
  // logged in.
  sandbox.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {status: 500});
  await getField(page, 'CONFIRM EXCLUSION').press('Enter');
  await expect(page.getByRole('button', {name: 'VIEW LOBBY'})).toBeVisible();
  // One body comes from the failed attempt and one from the retry.
  expect(sandbox.control.getRequests('POST', route).map(({body}) => body)).toEqual([{limit: 2}, {limit: 2}]);

  await page.goto(sandbox.url);
  await expect(page.getByRole('button', {name: 'VIEW LOBBY'})).toBeVisible();
});

test('the help for problem gamblers links to a default website if the configuration has no links', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.changeConfiguration({defaults: {responsibleGaming: null, urls: {supportEmail: null}}});
  await client.open({signedInAs: 'ann', screen});
  await expect(page.getByRole('tab', {name: 'LIMITS'})).toBeVisible();
  await page.getByRole('button', {name: 'Information'}).filter({visible: true}).click();
  await page.getByText('Gamblers Anonymous').click();
  await expect(page.getByText('Help is available at www.ncpgambling.org')).toBeVisible();
  await press(page, 'OK, CLOSE');
  await expect(page.getByText('Additional Resources:')).toHaveCount(0);
});
