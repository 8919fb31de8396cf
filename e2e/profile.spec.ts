/*
 * Tests the profile and what it leads to: the username, email and phone forms, support chat, the
 * referral link and notification consent. Most tests open the app as a seeded player, act through
 * the screen, and then check both the visible result and the player's record in the sandbox. That
 * record lives in the test's own process, so tests can read and even change it directly. Delayed
 * responses make short-lived states, such as a locked field, long enough to observe.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {expect, getField, fill, leaveAppAndReturn, press, test} from './client';

/** In this edition, the profile is in a tab. */
const edition = 'global';

const openProfile = (page: Page) => page.getByRole('tab', {name: 'More', exact: true}).click();

/**
 * Presses LOG IN twice: first to open the form, then to request the code. Filling in the code
 * completes the login without another press.
 */
async function logInByPhone(page: Page, number: string) {
  await press(page, 'LOG IN');
  await fill(page, 'YOUR PHONE NUMBER', number);
  await press(page, 'LOG IN');
  await fill(page, 'CODE', '123456');
}

/**
 * Searches by the current name, so a renamed player is found only under the new one. The `!`
 * merely satisfies the compiler; an unknown name isn't reported here.
 */
const findPlayer = (sandbox: Sandbox, name: string) => sandbox.world.accounts.findByUsername(name)!;

test('the username screen stays open after a rejected name, and closes after saving an available one', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({edition, signedInAs: 'ann'});
  await openProfile(page);
  await press(page, 'Change Your Username');
  await expect(page.getByRole('button', {name: 'SAVE & CLOSE'})).toBeDisabled();

  await fill(page, 'YOUR USERNAME', 'Cleo');
  await press(page, 'SAVE & CLOSE');
  await expect(page.getByText('This username already exists.')).toBeVisible();
  // The name counts as both taken and invalid. The app has to show the message about the invalid
  // name in this case.
  const invalidName = {status: 200, body: {exists: true, valid: false}};
  sandbox.control.mockNextResponse('GET', '/api/v1/usernames/badword', invalidName);
  await fill(page, 'YOUR USERNAME', 'badword');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Please enter a valid username.')).toBeVisible();
  // Neither rejected name may get as far as the request that saves it.
  expect(sandbox.control.requests.filter(({method}) => method === 'PATCH')).toEqual([]);

  await press(page, 'Generate Username');
  // Waits for the generated name, which could otherwise arrive late and overwrite the text filled
  // in below.
  await expect(getField(page, 'YOUR USERNAME')).not.toHaveValue('badword');
  const failure = {status: 500, body: {code: 'core.500', message: 'down'}};
  sandbox.control.mockNextResponse('PATCH', `/api/v1/users/${findPlayer(sandbox, 'Ann').id}`, failure);
  await fill(page, 'YOUR USERNAME', 'Ann_the_2nd');
  await press(page, 'SAVE & CLOSE');
  await expect(page.getByRole('alert').last()).toBeVisible();
  // The name survives the failed request, so the player can simply press the button again.
  await expect(getField(page, 'YOUR USERNAME')).toHaveValue('Ann_the_2nd');
  // Slows down the availability check so that the locked field can be seen before the screen
  // closes.
  sandbox.control.mockNextResponse('GET', '/api/v1/usernames/Ann_the_2nd', {delay: 1500});
  await press(page, 'SAVE & CLOSE');
  await expect(getField(page, 'YOUR USERNAME')).not.toBeEditable();
  await expect(page.getByRole('button', {name: 'SAVE & CLOSE'})).toHaveCount(0);
  // Finds the player under the new name, which proves that the second attempt was saved.
  expect(findPlayer(sandbox, 'Ann_the_2nd')).toBeTruthy();
});

test('on the smallest phones, the keyboard covers neither the username field nor its button', async ({
  client,
  page,
}) => {
  const [width, height, keyboardHeight] = [320, 568, 253];
  await page.setViewportSize({width, height});
  await client.open({edition, signedInAs: 'ann'});
  await openProfile(page);
  await press(page, 'Change Your Username');
  await getField(page, 'YOUR USERNAME').focus();
  // Imitates the opening keyboard by shrinking the viewport to the space that remains: 568 - 253 =
  // 315 pixels. The field has the focus already, as it would on a phone.
  await page.setViewportSize({width, height: height - keyboardHeight});
  // A ratio of 1 requires the whole element to be in view, not just a part of it.
  await expect(getField(page, 'YOUR USERNAME')).toBeInViewport({ratio: 1});
  await expect(page.getByRole('button', {name: 'SAVE & CLOSE'})).toBeInViewport({ratio: 1});
});

test('the player can add an email address unless another player uses it', async ({client, page, sandbox}) => {
  // Removes the address on the server before the app loads the account. The login then goes by
  // phone number, as there is no email address left to use.
  findPlayer(sandbox, 'Ann').email = undefined;
  await client.open({edition});
  await logInByPhone(page, '2015550101');
  await openProfile(page);
  await press(page, 'Add Email');
  await fill(page, 'YOUR EMAIL', 'ann@');
  await expect(page.getByRole('button', {name: 'Add Email Address'})).toBeDisabled();

  await fill(page, 'YOUR EMAIL', 'cleo@example.test');
  await press(page, 'Add Email Address');
  await expect(page.getByText('Email entered is already in use.')).toBeVisible();
  await fill(page, 'YOUR EMAIL', 'ann@new.test');
  // The path contains the address in its encoded form, with `%40` for the @ sign.
  sandbox.control.mockNextResponse('GET', '/api/v1/users/emails/ann%40new.test', {delay: 1500});
  await press(page, 'Add Email Address');
  await expect(getField(page, 'YOUR EMAIL')).not.toBeEditable();
  await expect(page.getByRole('heading', {name: 'Add Your Email Address'})).toHaveCount(0);
  expect(findPlayer(sandbox, 'Ann').email).toBe('ann@new.test');
});

test('the player can add a phone number after correcting a wrong code', async ({client, page, sandbox}) => {
  await client.open({edition, signedInAs: 'ben'});
  await openProfile(page);
  await press(page, 'Add Phone Number');
  // Nine digits are one too few, so the button stays disabled.
  await fill(page, 'YOUR PHONE NUMBER', '201555700');
  await expect(page.getByRole('button', {name: 'ADD & CLOSE'})).toBeDisabled();
  await fill(page, 'YOUR PHONE NUMBER', '2015557009');
  await press(page, 'ADD & CLOSE');

  await press(page, 'Change');
  // Going back clears the rejected number instead of offering it for editing.
  await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('');
  await fill(page, 'YOUR PHONE NUMBER', '2015557001');
  await press(page, 'ADD & CLOSE');
  // The box is ticked at first, so this click withdraws the consent. The record is expected to
  // contain `false` at the end.
  await page.getByRole('checkbox', {name: 'Receive very occasional promos from Zarn'}).click();
  // Drops the first attempt to save the consent. The mock is used up by it, so a repeated request
  // succeeds.
  sandbox.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {drop: true});
  await fill(page, 'CODE', '999999');
  await expect(page.getByRole('alert')).toBeVisible();
  await fill(page, 'CODE', '123456');
  await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toHaveCount(0);

  // The consent is saved even though the first request for it was dropped.
  await expect
    .poll(() => findPlayer(sandbox, 'Ben'))
    .toMatchObject({phone: '2015557001', consent: {marketingPhone: false}});
});

test('LIVE CHAT closes the support modal and opens a chat', async ({client, page}) => {
  await client.open({edition, signedInAs: 'ann'});
  await openProfile(page);
  await press(page, 'Contact Customer Support');
  // Listens before the press, because the dialog opens during the click.
  const chatDialog = page.waitForEvent('dialog');
  // `press` resolves only after the dialog has closed, because the dialog blocks the page.
  const pressEnd = press(page, 'LIVE CHAT');
  const chat = await chatDialog;
  expect(chat.message()).toContain('Hi Ann');
  // Unblocks the page, which lets the pending press finish.
  await chat.dismiss();
  await pressEnd;
  await expect(page.getByRole('heading', {name: 'How would you like to contact us?'})).toHaveCount(0);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test("the referral link is fetched only once, and isn't shared if the player opens another screen while it loads", async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({edition, signedInAs: 'ann', sdkResults: {'shareSheet.open': null}});
  await openProfile(page);
  sandbox.control.mockNextResponse('GET', '/api/v1/users/:userId/referral', {delay: 1500});
  // Created before the press so that the response can't be missed.
  const linkResponse = page.waitForResponse(/referral/);
  await press(page, 'Invite Friends - Get $25');
  await press(page, 'Change Your Username');
  // Waits for the complete body, and the pause below gives the app time to react to it. Only then
  // does an empty list of calls mean that nothing was shared.
  await (await linkResponse).finished();
  await page.waitForTimeout(300);
  expect(await client.getCalls('shareSheet.open')).toEqual([]);
  await press(page, 'Close');

  // The share sheet opens on each press, while the number of referral requests stays at one. The
  // link from the abandoned first attempt is therefore kept and reused.
  for (const expectedCallCount of [1, 2]) {
    await press(page, 'Invite Friends - Get $25');
    await expect.poll(() => client.getCalls('shareSheet.open')).toHaveLength(expectedCallCount);
  }
  expect((await client.getCalls('shareSheet.open'))[1]).toMatchObject([{message: /\?from=Ann$/}]);
  expect(sandbox.control.requests.filter(({path}) => path.endsWith('/referral'))).toHaveLength(1);
});

test('a visitor sees a login button instead of the profile', async ({client, page}) => {
  await client.open({edition});
  await press(page, 'VIEW LOBBY');
  await openProfile(page);
  await expect(page.getByText('Log In or Sign up to Start Playing and Winning')).toBeVisible();
  await press(page, 'LOG IN');
  await expect(page.getByRole('heading', {name: 'Log In'})).toBeVisible();
});

test('tapping the balance opens the notification prompt first, and then the deposit screen', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({
    signedInAs: 'ann',
    sdkResults: {'notificationPermission.check': 'granted'},
  });
  // Makes sure that the player is signed in before the page is replaced by the gallery.
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  await page.goto(`${sandbox.url}?gallery=Headers`);
  await press(page, /DEPOSIT/);
  // Keeps the choice unsaved for half a second, during which the pressed button has to look
  // dimmed.
  sandbox.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {delay: 500});
  await press(page, 'NO THANKS, I HATE PROMOTIONS');
  await expect(page.getByRole('button', {name: 'NO THANKS, I HATE PROMOTIONS'})).not.toHaveCSS(
    'opacity',
    '1',
  );
  await expect(page.getByText('Deposit Funds')).toBeVisible();
  await expect.poll(() => findPlayer(sandbox, 'Ann').consent.marketingPush).toBe(false);
});

test('a player is opted in to notifications after allowing them in the app and in the device settings', async ({
  client,
  page,
  sandbox,
}) => {
  // Keeps a reference to the consent for the whole test. The polls below see changes only because
  // the sandbox updates this same object.
  const {consent} = findPlayer(sandbox, 'Cleo');
  await client.open({
    signedInAs: 'cleo',
    sdkResults: {
      'notificationPermission.check': 'blocked',
      'notificationPermission.request': 'blocked',
    },
  });
  await expect.poll(() => consent.marketingPush).toBe(false);
  await press(page, /BALANCE/);
  await press(page, 'ALLOW');
  await expect(page.getByText('Deposit Funds')).toBeVisible();
  // The device refuses to ask again, so the app sends the player to the settings instead.
  expect(await client.getCalls('links.openSettings')).toHaveLength(1);
  // Pressing ALLOW isn't enough. The consent must stay off while the device still blocks
  // notifications.
  expect(consent.marketingPush).toBe(false);

  // Plays the part of the player who allows notifications in the settings. The app notices it when
  // it returns to the foreground.
  await page.evaluate(() => globalThis.__sandbox?.setResult('notificationPermission.check', 'granted'));
  await leaveAppAndReturn(page);
  await expect.poll(() => consent.marketingPush).toBe(true);
});
