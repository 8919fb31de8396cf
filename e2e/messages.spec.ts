/*
 * Checks that an error message disappears once it no longer concerns the player. Each scenario
 * provokes a failure and waits for its alert, then does something that makes it obsolete. The
 * scenarios are kept in two records, from which the tests are generated: after those in
 * `occasions` no alert may remain, and after those in `successes` just the success message may.
 * Waiting for the alert is essential, because a check for its absence would also pass if it had
 * never appeared.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {expect, getField, fill, press, test, type Client} from './client';

type Story = {client: Client; page: Page; sandbox: Sandbox};

const alerts = (page: Page) => page.getByRole('alert');
/**
 * Returns the pending assertion, so callers have to await it.
 */
const isInLobby = (page: Page) => expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();

async function enterWrongPassword(page: Page) {
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', 'ann@example.test');
  await fill(page, 'YOUR PASSWORD', 'guessed1');
  await page.keyboard.press('Enter');
  await expect(alerts(page)).toBeVisible();
}

async function enterWrongCode(page: Page, number: string, button: string) {
  await fill(page, 'YOUR PHONE NUMBER', number);
  await press(page, button);
  await fill(page, 'CODE', '999999');
  await expect(alerts(page)).toBeVisible();
}

async function uploadPhoto(page: Page) {
  await press(page, /Upload a New Profile Picture/);
  // Listens before the press that opens the chooser, since the event could otherwise be over too
  // early. The promise is awaited afterwards.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'PHOTO LIBRARY');
  await (await chooser).setFiles('src/assets/players/player.png');
}

/** Long before its ten seconds are over. */
const isGone = (page: Page) => expect(alerts(page)).toHaveCount(0, {timeout: 3000});

/**
 * A key completes the title of the describe block below, and its function ends with the step that
 * should remove the alert.
 */
const occasions: Record<string, (story: Story) => Promise<void>> = {
  'a log-in, for who looks around in the lobby instead': async ({client, page}) => {
    await client.open();
    await enterWrongPassword(page);
    await press(page, 'VIEW LOBBY');
    await isInLobby(page);
  },
  'a log-in, for who chooses another way': async ({client, page}) => {
    await client.open();
    await enterWrongPassword(page);
    await page.getByRole('tab', {name: 'PHONE NUMBER'}).last().click();
  },
  'a code, for who has mistyped the number': async ({client, page}) => {
    await client.open();
    await press(page, 'LOG IN');
    await enterWrongCode(page, '2015550101', 'LOG IN');
    await press(page, 'Change');
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('');
  },
  'a code, for a player who has mistyped the number': async ({client, page}) => {
    await client.open({signedInAs: 'ben', screen: '@profile/addPhoneNumber'});
    await enterWrongCode(page, '2015557009', 'ADD & CLOSE');
    await press(page, 'Change');
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('');
  },
  'a username, while another one is checked': async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
    await fill(page, 'YOUR USERNAME', 'Cleo');
    await press(page, 'SAVE & CLOSE');
    await expect(alerts(page)).toBeVisible();
    // The check of the second name takes 5 seconds, longer than `isGone` waits. The alert must
    // therefore vanish when the button is pressed, not when the result arrives.
    sandbox.control.mockNextResponse('GET', '/api/v1/usernames/:name', {delay: 5000});
    await fill(page, 'YOUR USERNAME', 'Ann_the_2nd');
    // Sooner it would count as the second half of the same press.
    await page.waitForTimeout(600);
    await press(page, 'SAVE & CLOSE');
  },
  'a screen, for who has closed it': async ({client, page, sandbox}) => {
    // Mocked before the client opens, so that it is in place for the check that saving the name
    // triggers.
    sandbox.control.mockNextResponse('GET', '/api/v1/usernames/:name', {status: 500});
    await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
    await fill(page, 'YOUR USERNAME', 'Ann_the_2nd');
    await press(page, 'SAVE & CLOSE');
    await expect(alerts(page)).toBeVisible();
    await press(page, 'Close');
  },
};

test.describe('nothing is left of the failure of', () => {
  for (const [occasion, live] of Object.entries(occasions)) {
    test(occasion, async ({client, page, sandbox}) => {
      await live({client, page, sandbox});
      await isGone(page);
    });
  }

  // Each function makes one attempt fail and the next succeed, and returns a part of the success
  // message for the test to look for.
  const successes: Record<string, (story: Story) => Promise<string>> = {
    'a photo': async ({page, sandbox}) => {
      await page.route('**/images/profile', route => route.fulfill({json: {publicUrl: '/avatars/new.png'}}));
      // Playwright asks the route that was added last first. This one is used up after one
      // request, so the first upload fails and the second falls through to the success above.
      await page.route('**/images/profile', route => route.fulfill({status: 500, json: {}}), {times: 1});
      // In the profile a banner covers the photo.
      await page.goto(`${sandbox.url}?gallery=Images`);
      await uploadPhoto(page);
      await expect(alerts(page)).toContainText('Sorry an error has been encountered.');
      await uploadPhoto(page);
      return 'Successfully Updated';
    },
    "an operator's change": async ({client, page, sandbox}) => {
      sandbox.control.mockNextResponse('PATCH', '/api/v3/contests/:contestId/questions/:questionId/status', {
        status: 500,
      });
      await client.open({signedInAs: 'gia', edition: 'global'});
      const line = page
        .getByText(/^[\d.]+ Points$/)
        .locator('visible=true')
        .first();
      // Simulates a long press: the button is held until the dialog appears, and released
      // afterwards.
      await line.hover();
      await page.mouse.down();
      await expect(page.getByRole('heading', {name: 'Manage Question'})).toBeVisible();
      await page.mouse.up();
      // The mocked failure applies to the first round, and the second one succeeds.
      for (const _ of [1, 2]) {
        await press(page, 'Hide Question');
        await press(page, 'CONFIRM');
        // For a moment, the alerts of both rounds may be shown, and without `first()` the
        // assertion would fail on two matches.
        await expect(alerts(page).first()).toBeVisible();
      }
      return 'Successfully updated status';
    },
    'an entry with a pick that has closed': async ({client, page, sandbox}) => {
      await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
      const game = (index: number) =>
        page.getByRole('button', {name: / @ /}).locator('visible=true').nth(index);
      const sides = page.getByRole('button', {name: /^Under/}).locator('visible=true');
      await game(0).click();
      await sides.nth(1).click();
      await game(0).click();
      await game(1).click();
      await sides.nth(1).click();
      await sides.nth(4).click();
      await page.getByText('View Entry').click();
      await page.getByRole('button', {name: '$10', exact: true}).last().click();
      // The streams must fall silent before the question is suspended. Otherwise the client could
      // learn of it and react before the entry is placed.
      sandbox.control.disruptStreams('silence');
      // The keys of the selections in the latest prize request are question ids, so this finds a
      // question that is really part of the entry.
      const {selections} = sandbox.control
        .getRequests('POST', '/api/v1/contests/:contestId/entries/prizes')
        .at(-1)!.body as {selections: object};
      const closed = Object.keys(selections).at(-1)!;
      sandbox.world.questions.change(sandbox.world.questions.find(closed)!, {status: 'suspended'});
      await press(page, 'PLACE ENTRY');
      await expect(alerts(page)).toContainText('A question in your entry is no longer available.');
      await page.getByRole('button', {name: '$10', exact: true}).last().click();
      await press(page, 'PLACE ENTRY');
      return 'successfully submitted';
    },
  };
  for (const [what, live] of Object.entries(successes)) {
    test(`${what}, beneath the success of the next`, async ({client, page, sandbox}) => {
      const success = await live({client, page, sandbox});
      await expect(alerts(page).filter({hasText: success})).toBeVisible();
      // The success is already visible here, so the failure has one second to go. A count of 1
      // means that the success stands alone.
      await expect(alerts(page)).toHaveCount(1, {timeout: 1000});
    });
  }
});
