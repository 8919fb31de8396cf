/*
 * Drives a payment in the gallery up to the identity and balance checks that stand in front of it,
 * and counts what got through by the text "Paid N times". A test that needs a special account
 * changes it in the sandbox before the app opens. The app is then opened and signed in, and the
 * visible balance button shows that this has worked before the page moves on to the gallery.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';

import {expect, getField, fill, ordinaryLatency, press, test, type Client} from './client';

test.use({latency: ordinaryLatency});

const verification = '/api/v1/users/:userId/verification';

/** In the gallery stand taps that must pass a gate, with nothing to pay behind it. */
async function openGates(client: Client, page: Page, sandbox: Sandbox, player: SeededPlayer) {
  await client.open({signedInAs: player});
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  await page.goto(`${sandbox.url}?gallery=Gates`);
}

const hasPaid = (page: Page, times: number) => expect(page.getByText(`Paid ${times} times`)).toBeVisible();

/**
 * Only the first name is filled through its field. The rest is typed into whatever has the focus,
 * so the order of these steps is the order of the form. The caller submits the form. The year
 * decides the date of birth: '1990' is typed as 02281990.
 */
async function fillIn(page: Page, year: string) {
  await fill(page, 'FIRST NAME', 'Ben');
  await getField(page, 'FIRST NAME').press('Enter');
  await page.keyboard.type('Example');
  await page.keyboard.press('Enter');
  await page.keyboard.type('1 Main St');
  await page.keyboard.press('Enter');
  // From here the focus goes on by itself.
  await page.keyboard.type('08601Trenton');
  await page.keyboard.press('Enter');
  await press(page, 'AR');
  await page.keyboard.type(`0228${year}`);
}

test('a new player proves who they are on the way to a payment, over a bad connection', async ({
  client,
  page,
  sandbox,
}) => {
  // The app must find no email when it opens, or the EMAIL step below would not appear.
  sandbox.world.accounts.findByUsername('Ben')!.email = undefined;
  await openGates(client, page, sandbox, 'ben');
  await press(page, 'PAY');
  await fill(page, 'EMAIL', 'ben@new.test');
  await fillIn(page, '1990');

  sandbox.control.mockNextResponse('GET', '/api/v1/users/emails/:email', {drop: true, times: 2});
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toBeVisible();
  // The delay of one second keeps the request pending long enough to see the disabled button and
  // the locked fields. The drop after it leads to Try Again.
  sandbox.control.mockNextResponse('POST', verification, {drop: true, delay: 1000});
  await press(page, 'CONTINUE');
  await expect(page.getByRole('button', {name: 'Processing...'})).toBeDisabled();
  await expect(getField(page, 'FIRST NAME')).not.toBeEditable();
  await press(page, 'Try Again');

  await fill(page, 'LAST 4 SSN (OPTIONAL)', '1234');
  await page.keyboard.press('Enter');
  await expect(page.getByText("Thanks! You've been verified.")).toBeVisible();
  await press(page, 'Ok');
  await hasPaid(page, 1);
  await press(page, 'PAY');
  // The second payment goes through without any form, so the verification has been kept.
  await hasPaid(page, 2);
});

test('the last attempt leads to the upload of a document, and so does every payment after it', async ({
  client,
  page,
  sandbox,
}) => {
  // With one attempt left, a single failed form is enough to reach the photo ID request.
  sandbox.world.accounts.findByUsername('Ben')!.identity.attemptsRemaining = 1;
  await openGates(client, page, sandbox, 'ben');
  await press(page, 'PAY');
  await expect(getField(page, 'LAST 4 SSN (OPTIONAL)')).toBeVisible();
  await fillIn(page, '1900');
  await press(page, 'CONTINUE');
  await expect(page.getByRole('heading', {name: 'Request for Photo ID'})).toBeVisible();
  await press(page, 'Close');
  await press(page, 'YES, CANCEL');

  await press(page, 'PAY');
  await press(page, 'UPLOAD ID TO VERIFY');
  await expect(page.locator('iframe')).toBeVisible();
  await press(page, 'Close');
  await press(page, 'CANCEL');
  // Neither way out of the document upload may count as a payment.
  await hasPaid(page, 0);
});

test('who has too little money is led to a deposit', async ({client, page, sandbox}) => {
  await openGates(client, page, sandbox, 'dan');
  await press(page, 'HAVE I GOT $100?');
  await press(page, 'DEPOSIT FUNDS');
  await expect(page.getByText('Deposit Funds')).toBeVisible();
});
