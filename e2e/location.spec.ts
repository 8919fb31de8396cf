/*
 * Checks that a deposit stays possible whatever becomes of the location check before it. Two tests
 * use a gallery page that counts deposits, and they combine the browser's permission with the
 * result that the sandbox reports for the location. The permission is changed before the press
 * that depends on it, and the counter shows at the end that failed or dismissed checks deposited
 * nothing. The last test covers a screen for a game that is denied at the player's location.
 */
import type {Page} from '@playwright/test';

import {expect, leaveAppAndReturn, press, test} from './client';

/** Opens a gallery page whose DEPOSIT button runs the location check, but charges nothing. */
const openLocationCheck = (page: Page, {url}: {url: string}) => page.goto(`${url}?gallery=Gates`);

test('the player can still deposit after dismissing the location prompt or denying access', async ({
  context,
  page,
  sandbox,
}) => {
  await openLocationCheck(page, sandbox);
  const prompt = page.getByRole('heading', {name: 'Allow Location Access'});
  await press(page, 'DEPOSIT');
  await press(page, 'NO THANKS');
  await expect(prompt).toBeHidden();
  // Pressing the button again must bring the prompt back, so that its other way out can be tried
  // as well.
  await press(page, 'DEPOSIT');
  await press(page, 'Close');
  await expect(prompt).toBeHidden();

  // An empty list denies all permissions.
  await context.grantPermissions([]);
  await press(page, 'DEPOSIT');
  const deniedMessage = page.getByRole('heading', {name: 'Grant Location Access'});
  await expect(deniedMessage).toBeVisible();
  // Returning without having changed the permission must leave the message open. It closes only
  // after the return that follows the grant.
  await leaveAppAndReturn(page);
  await expect(deniedMessage).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await leaveAppAndReturn(page);
  await expect(deniedMessage).toBeHidden();

  // Resets the permission to undecided, which is neither granted nor denied, so that the prompt
  // appears again.
  await context.clearPermissions();
  await press(page, 'DEPOSIT');
  await expect(prompt).toBeVisible();
  // Checks that the text is attached, not visible, since the prompt is in front of it. Granting
  // access earlier must not have deposited anything by itself.
  await expect(page.getByText('Deposited 0 times')).toBeAttached();
  await context.grantPermissions(['geolocation']);
  await press(page, 'ALLOW');
  await expect(page.getByText('Deposited 1 times')).toBeVisible();
  await expect(prompt).toBeHidden();
});

test('the player can retry a deposit after any failed location check', async ({context, page, sandbox}) => {
  await openLocationCheck(page, sandbox);
  const failure = page.getByRole('alert').filter({hasText: 'Unable to verify location'});
  // Presses ALLOW, which closes the prompt. The location check ends while the prompt is still closing.
  const allowAccessAndDeposit = async () => {
    // An earlier round has granted access, and the prompt wouldn't appear without this reset.
    await context.clearPermissions();
    await press(page, 'DEPOSIT');
    await expect(page.getByRole('heading', {name: 'Allow Location Access'})).toBeVisible();
    await context.grantPermissions(['geolocation']);
    await press(page, 'ALLOW');
  };

  sandbox.control.setBehavior({locationStatus: 'DENIED'});
  await allowAccessAndDeposit();
  await expect(page.getByRole('heading', {name: 'Zarn Dizezez is Unavailable'})).toBeVisible();
  await press(page, 'OK');

  for (const locationStatus of ['WAITING', 'FAILURE'] as const) {
    sandbox.control.setBehavior({locationStatus});
    await allowAccessAndDeposit();
    await expect(page.getByRole('heading', {name: 'Allow Location Access'})).toBeHidden();
    await expect(failure).toBeVisible();
    // Searches within the alert, so that no other Close button is pressed.
    await press(failure, 'Close');
    await expect(failure).toBeHidden();
  }

  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  // The app retries a dropped request once before it shows an error.
  sandbox.control.mockNextResponse('POST', '/providers/location', {drop: true, times: 2});
  // Access is still granted from the last round, so no prompt has to be answered here.
  await press(page, 'DEPOSIT');
  await expect(failure).toBeVisible();
  // Keeps the check running during both clicks of the double click. They must result in one
  // deposit, not two.
  sandbox.control.mockNextResponse('POST', '/providers/location', {delay: 1500});
  await page.getByRole('button', {name: 'DEPOSIT'}).dblclick();
  await expect(page.getByText('Deposited 1 times')).toBeVisible();
});

test("a player in a state that forbids the wheel game can open Pick'em instead", async ({client, page}) => {
  await client.open({signedInAs: 'ann', edition: 'sports_tessel', screen: '@location/wheelsDenied'});
  await press(page, "PLAY PICK 'EM: TOSS-UPS");
  await expect(page.getByRole('tab', {name: "Pick 'Em", selected: true})).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Whirlo Is Unavailable'})).toBeHidden();
});
