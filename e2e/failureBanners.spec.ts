/*
 * Checks that a failure banner goes away for the right reason: because the player moves on, or
 * because a retry succeeds. The scenarios sit in two tables whose keys complete the test titles,
 * and the loops at the end turn each pair into a test. A scenario only drives the app into its
 * final state; the assertion on that state belongs to the loop. Scenarios of the first table must
 * therefore see the banner before they close it, or the shared check for zero banners would pass
 * without proving anything.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {expect, getField, fill, press, test, type Client} from './client';

type Fixtures = {client: Client; page: Page; sandbox: Sandbox};

/**
 * Matches by role alone, so failure and success banners both count. That lets the tests demand
 * that none, or exactly one, is left.
 */
const getBanners = (page: Page) => page.getByRole('alert');

/**
 * Returns only once the banner is visible, so callers can go straight on to the action that should
 * close it.
 */
async function enterWrongPassword(page: Page) {
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', 'ann@example.test');
  await fill(page, 'YOUR PASSWORD', 'guessed1');
  await page.keyboard.press('Enter');
  await expect(getBanners(page)).toBeVisible();
}

/**
 * The button is a parameter because the same form ends in 'LOG IN' on the login screen and in 'ADD
 * & CLOSE' in the profile.
 */
async function enterWrongCode(page: Page, number: string, button: string) {
  await fill(page, 'YOUR PHONE NUMBER', number);
  await press(page, button);
  await fill(page, 'CODE', '999999');
  await expect(getBanners(page)).toBeVisible();
}

async function uploadPhoto(page: Page) {
  await press(page, /Upload a New Profile Picture/);
  // Starts waiting before the press but awaits the result after it. Awaiting here would block
  // forever, as nothing has opened the chooser yet, and starting after the press could miss the
  // event.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'PHOTO LIBRARY');
  await (await chooser).setFiles('src/assets/players/player.png');
}

/** Each function causes a failure banner, and then performs the action that closes it. */
const closingActions: Record<string, (fixtures: Fixtures) => Promise<void>> = {
  'opens the lobby after a failed login': async ({client, page}) => {
    await client.open();
    await enterWrongPassword(page);
    await press(page, 'VIEW LOBBY');
    await expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();
  },
  'chooses another login method': async ({client, page}) => {
    await client.open();
    await enterWrongPassword(page);
    await page.getByRole('tab', {name: 'PHONE NUMBER'}).last().click();
  },
  'corrects the phone number after a wrong login code': async ({client, page}) => {
    await client.open();
    await press(page, 'LOG IN');
    await enterWrongCode(page, '2015550101', 'LOG IN');
    await press(page, 'Change');
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('');
  },
  'corrects the phone number in the profile after a wrong code': async ({client, page}) => {
    await client.open({signedInAs: 'ben', screen: '@profile/addPhoneNumber'});
    await enterWrongCode(page, '2015557009', 'ADD & CLOSE');
    await press(page, 'Change');
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('');
  },
  'submits another username after one that is taken': async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
    await fill(page, 'YOUR USERNAME', 'Cleo');
    await press(page, 'SAVE & CLOSE');
    await expect(getBanners(page)).toBeVisible();
    // Holds back the answer to the second name for five seconds, longer than the three that the
    // shared check allows. The banner must therefore close on the press itself, not when the
    // answer arrives. The mock is set after the first failure so that the taken name gets its real
    // answer.
    sandbox.control.mockNextResponse('GET', '/api/v1/usernames/:name', {delay: 5000});
    await fill(page, 'YOUR USERNAME', 'Ann_the_2nd');
    // Waits, because the app would ignore an immediate second press as part of a double tap.
    await page.waitForTimeout(600);
    await press(page, 'SAVE & CLOSE');
  },
  'closes the screen on which a request failed': async ({client, page, sandbox}) => {
    sandbox.control.mockNextResponse('GET', '/api/v1/usernames/:name', {status: 500});
    await client.open({signedInAs: 'ann', screen: '@profile/editUsername'});
    await fill(page, 'YOUR USERNAME', 'Ann_the_2nd');
    await press(page, 'SAVE & CLOSE');
    await expect(getBanners(page)).toBeVisible();
    await press(page, 'Close');
  },
};

/** Each function makes an action fail, retries it successfully, and returns the text of the success banner. */
const retries: Record<string, (fixtures: Fixtures) => Promise<string>> = {
  'a photo upload': async ({page, sandbox}) => {
    await page.route('**/images/profile', route => route.fulfill({json: {publicUrl: '/avatars/new.png'}}));
    // Playwright tries the route registered last first, and this one expires after a single use.
    // The first upload thus gets the 500, and the second falls through to the lasting success
    // route above. In the reverse order, no upload would fail.
    await page.route('**/images/profile', route => route.fulfill({status: 500, json: {}}), {times: 1});
    // Uses the gallery, because the failure banner would cover the photo on the profile screen.
    await page.goto(`${sandbox.url}?gallery=Images`);
    await uploadPhoto(page);
    await expect(getBanners(page)).toContainText('Sorry an error has been encountered.');
    await uploadPhoto(page);
    // The text is returned without waiting for it; the test that runs the scenario looks for the
    // banner.
    return 'Successfully Updated';
  },
  "an operator's change to a question": async ({client, page, sandbox}) => {
    sandbox.control.mockNextResponse('PATCH', '/api/v3/contests/:contestId/questions/:questionId/status', {
      status: 500,
    });
    await client.open({signedInAs: 'gia', edition: 'global'});
    const questionLine = page
      .getByText(/^[\d.]+ Points$/)
      .locator('visible=true')
      .first();
    await questionLine.hover();
    // Holds the mouse button down until the heading appears, so that the length of the press
    // follows the app and not a fixed delay.
    await page.mouse.down();
    await expect(page.getByRole('heading', {name: 'Manage Question'})).toBeVisible();
    await page.mouse.up();
    // The first pass meets the mocked 500, which is used up by it, and the second gets the
    // sandbox's own answer. In the second pass the old and the new banner may overlap for a
    // moment, and without first() the strict locator would then throw.
    for (const _ of [1, 2]) {
      await press(page, 'Hide Question');
      await press(page, 'CONFIRM');
      await expect(getBanners(page).first()).toBeVisible();
    }
    return 'Successfully updated status';
  },
  'an entry with a pick that was no longer available': async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
    const games = page.getByRole('button', {name: / @ /}).locator('visible=true');
    const underButtons = page.getByRole('button', {name: /^Under/}).locator('visible=true');
    // The indices count only the buttons visible at that moment, so the order of these presses
    // matters: the first game is pressed again before the second is opened, and the two picks
    // after that count from the new set of buttons.
    await games.nth(0).click();
    await underButtons.nth(1).click();
    await games.nth(0).click();
    await games.nth(1).click();
    await underButtons.nth(1).click();
    await underButtons.nth(4).click();
    await page.getByText('View Entry').click();
    await page.getByRole('button', {name: '$10', exact: true}).last().click();
    // Silences the streams before the question is suspended, so that the app still offers the pick
    // and learns of the change only when the entry is refused.
    sandbox.control.disruptStreams('silence');
    const lastPayoutRequest = sandbox.control
      .getRequests('POST', '/api/v1/contests/:contestId/entries/prizes')
      .at(-1)!;
    // The keys of the selections are question ids, which leads from what the app last sent to the
    // question in the sandbox's world. The picks above must have caused at least one such request.
    const {selections} = lastPayoutRequest.body as {selections: object};
    const lastQuestionId = Object.keys(selections).at(-1)!;
    const lastQuestion = sandbox.world.questions.find(lastQuestionId)!;
    sandbox.world.questions.change(lastQuestion, {status: 'suspended'});
    await press(page, 'PLACE ENTRY');
    await expect(getBanners(page)).toContainText('A question in your entry is no longer available.');
    // The amount is chosen again after the refusal, before the entry is placed a second time.
    await page.getByRole('button', {name: '$10', exact: true}).last().click();
    await press(page, 'PLACE ENTRY');
    return 'successfully submitted';
  },
};

test.describe('a failure banner', () => {
  for (const [action, run] of Object.entries(closingActions)) {
    test(`closes when the player ${action}`, async ({client, page, sandbox}) => {
      await run({client, page, sandbox});
      // Banners close automatically after ten seconds, so the timeout must be shorter.
      await expect(getBanners(page)).toHaveCount(0, {timeout: 3000});
    });
  }

  for (const [what, retry] of Object.entries(retries)) {
    test(`is replaced by the success banner after a successful retry of ${what}`, async ({
      client,
      page,
      sandbox,
    }) => {
      const successText = await retry({client, page, sandbox});
      await expect(getBanners(page).filter({hasText: successText})).toBeVisible();
      // The check above would also pass with both banners on the screen. This one requires the
      // failure banner to be gone within a second, well before it would close by itself.
      await expect(getBanners(page)).toHaveCount(1, {timeout: 1000});
    });
  }
});
