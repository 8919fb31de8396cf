import type {Page} from '@playwright/test';

import {expect, leaveAndReturn, press, test} from './client';

/** In the gallery stands a tap that must pass the location check, with nothing to pay behind it. */
const openGates = (page: Page, {url}: {url: string}) => page.goto(`${url}?gallery=Gates`);

test('whatever stands before the permission, there is a way to the payment', async ({
  context,
  page,
  sandbox,
}) => {
  await openGates(page, sandbox);
  const question = page.getByRole('heading', {name: 'Allow Location Access'});
  await press(page, 'DEPOSIT');
  await press(page, 'NO THANKS');
  await expect(question).toBeHidden();
  await press(page, 'DEPOSIT');
  await press(page, 'Close');
  await expect(question).toBeHidden();

  // Whoever grants nothing in a browser has refused everything.
  await context.grantPermissions([]);
  await press(page, 'DEPOSIT');
  const refusal = page.getByRole('heading', {name: 'Grant Location Access'});
  await expect(refusal).toBeVisible();
  await leaveAndReturn(page);
  await expect(refusal).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await leaveAndReturn(page);
  await expect(refusal).toBeHidden();

  await context.clearPermissions();
  await press(page, 'DEPOSIT');
  await expect(question).toBeVisible();
  await expect(page.getByText('Deposited 0 times')).toBeAttached();
  await context.grantPermissions(['geolocation']);
  await press(page, 'ALLOW');
  await expect(page.getByText('Deposited 1 times')).toBeVisible();
  await expect(question).toBeHidden();
});

test('whatever the service says, the next tap counts', async ({context, page, sandbox}) => {
  await openGates(page, sandbox);
  const failure = page.getByRole('alert').filter({hasText: 'Unable to verify location'});
  // What follows the question comes while that closes.
  const permitAndDeposit = async () => {
    await context.clearPermissions();
    await press(page, 'DEPOSIT');
    await expect(page.getByRole('heading', {name: 'Allow Location Access'})).toBeVisible();
    await context.grantPermissions(['geolocation']);
    await press(page, 'ALLOW');
  };

  sandbox.control.setBehavior({locationStatus: 'DENIED'});
  await permitAndDeposit();
  await expect(page.getByRole('heading', {name: 'Zarn Dizezez is Unavailable'})).toBeVisible();
  await press(page, 'OK');

  for (const locationStatus of ['WAITING', 'FAILURE'] as const) {
    sandbox.control.setBehavior({locationStatus});
    await permitAndDeposit();
    await expect(page.getByRole('heading', {name: 'Allow Location Access'})).toBeHidden();
    await expect(failure).toBeVisible();
    await press(failure, 'Close');
    await expect(failure).toBeHidden();
  }

  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  // The client asks a second time before it says so.
  sandbox.control.mockNextResponse('POST', '/providers/location', {drop: true, times: 2});
  await press(page, 'DEPOSIT');
  await expect(failure).toBeVisible();
  sandbox.control.mockNextResponse('POST', '/providers/location', {delay: 1500});
  await page.getByRole('button', {name: 'DEPOSIT'}).dblclick();
  await expect(page.getByText('Deposited 1 times')).toBeVisible();
});

test("who can't spin the wheel where they are is led to what they can play", async ({client, page}) => {
  await client.open({signedInAs: 'ann', edition: 'sports_tessel', screen: '@location/wheelsDenied'});
  await press(page, "PLAY PICK 'EM: TOSS-UPS");
  await expect(page.getByRole('tab', {name: "Pick 'Em", selected: true})).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Whirlo Is Unavailable'})).toBeHidden();
});
