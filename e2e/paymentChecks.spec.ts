/*
 * Runs the checks that precede a payment, from a gallery page that counts payments instead of
 * charging. Each test first changes the seeded player or picks one whose state leads to the wanted
 * check, then opens the page and presses a button. The count shows whether the check let the
 * payment through.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';

import {expect, getField, fill, typicalLatency, press, test, type Client} from './client';

test.use({latency: typicalLatency});

const verificationRoute = '/api/v1/users/:userId/verification';

/** Opens a gallery page whose buttons run the checks before a payment, but charge nothing. */
async function openPaymentChecks(client: Client, page: Page, sandbox: Sandbox, player: SeededPlayer) {
  await client.open({signedInAs: player});
  // Waits for the sign-in to finish, because the next line loads a new page that depends on it.
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  await page.goto(`${sandbox.url}?gallery=Gates`);
}

const expectPaymentCount = (page: Page, times: number) =>
  expect(page.getByText(`Paid ${times} times`)).toBeVisible();

/**
 * Moves through the form by keyboard, so it also relies on Enter leading to the next field. The
 * date is typed as month, day and year: "1990" gives 02281990.
 */
async function fillInIdentity(page: Page, birthYear: string) {
  await fill(page, 'FIRST NAME', 'Ben');
  await getField(page, 'FIRST NAME').press('Enter');
  await page.keyboard.type('Example');
  await page.keyboard.press('Enter');
  await page.keyboard.type('1 Main St');
  await page.keyboard.press('Enter');
  // A complete ZIP code moves the focus to the city automatically.
  await page.keyboard.type('08601Trenton');
  await page.keyboard.press('Enter');
  await press(page, 'AR');
  await page.keyboard.type(`0228${birthYear}`);
}

test('a new player can verify their identity before a payment, even if requests are lost', async ({
  client,
  page,
  sandbox,
}) => {
  // Without an email address the form asks for one too. This must be set before the client loads
  // the player.
  sandbox.world.accounts.findByUsername('Ben')!.email = undefined;
  await openPaymentChecks(client, page, sandbox, 'ben');
  await press(page, 'PAY');
  await fill(page, 'EMAIL', 'ben@new.test');
  await fillInIdentity(page, '1990');

  sandbox.control.mockNextResponse('GET', '/api/v1/users/emails/:email', {drop: true, times: 2});
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toBeVisible();
  // The request is lost only after a second, which leaves time to see the disabled button and the
  // locked fields.
  sandbox.control.mockNextResponse('POST', verificationRoute, {drop: true, delay: 1000});
  await press(page, 'CONTINUE');
  await expect(page.getByRole('button', {name: 'Processing...'})).toBeDisabled();
  await expect(getField(page, 'FIRST NAME')).not.toBeEditable();
  await press(page, 'Try Again');

  await fill(page, 'LAST 4 SSN (OPTIONAL)', '1234');
  await page.keyboard.press('Enter');
  await expect(page.getByText("Thanks! You've been verified.")).toBeVisible();
  await press(page, 'Ok');
  await expectPaymentCount(page, 1);
  // The second payment goes through at once, as the player is now verified.
  await press(page, 'PAY');
  await expectPaymentCount(page, 2);
});

test('after the last allowed identity check has failed, each payment asks for a photo ID', async ({
  client,
  page,
  sandbox,
}) => {
  // With one attempt left, the failed check below, with 1900 as the birth year, uses up the last
  // one.
  sandbox.world.accounts.findByUsername('Ben')!.identity.attemptsRemaining = 1;
  await openPaymentChecks(client, page, sandbox, 'ben');
  await press(page, 'PAY');
  await expect(getField(page, 'LAST 4 SSN (OPTIONAL)')).toBeVisible();
  await fillInIdentity(page, '1900');
  await press(page, 'CONTINUE');
  await expect(page.getByRole('heading', {name: 'Request for Photo ID'})).toBeVisible();
  await press(page, 'Close');
  await press(page, 'YES, CANCEL');

  // This time the form is skipped, and the request for a photo ID comes directly. Cancelling it
  // must leave the count at 0.
  await press(page, 'PAY');
  await press(page, 'UPLOAD ID TO VERIFY');
  await expect(page.locator('iframe')).toBeVisible();
  await press(page, 'Close');
  await press(page, 'CANCEL');
  await expectPaymentCount(page, 0);
});

test('a player with insufficient funds can open the deposit screen', async ({client, page, sandbox}) => {
  await openPaymentChecks(client, page, sandbox, 'dan');
  await press(page, 'HAVE I GOT $100?');
  await press(page, 'DEPOSIT FUNDS');
  await expect(page.getByText('Deposit Funds')).toBeVisible();
});
