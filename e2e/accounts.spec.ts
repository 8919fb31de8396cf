/*
 * Drives the app through sign-up, login, logout and password reset, and through the start screen
 * of a visitor without an account. The helpers fill in forms, and the tests then check the page,
 * the requests that the sandbox recorded or the accounts that it holds. Slow, lost and failing
 * responses are prepared with `sandbox.control` or `pauseRequest` before the step that sends the
 * request. Many tests reproduce a timing problem, such as a double tap or leaving a screen during
 * a check, so the order of their steps matters.
 */
import type {Page} from '@playwright/test';

import {expect, getField, fill, pauseRequest, typicalLatency, press, test} from './client';
import {getTouchPoint} from './touch';

// Applies to every test in this file. Several of them depend on what happens between a request and
// its response.
test.use({latency: typicalLatency});

/**
 * Existing accounts in the sandbox have this password too, which is why `logIn` can use it as the
 * default. Tests that need a wrong password pass their own.
 */
const password = 'letmein1';
/**
 * The sandbox accepts this code both for phone numbers and for password resets by email.
 */
const code = '123456';

/**
 * The bottom tab stands for the whole lobby. Because the check waits for it, requests made during
 * sign-up or login are complete when the tests inspect them afterwards.
 */
const expectLobby = (page: Page) => expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();

/**
 * Serves sign-up and login, whose forms differ here only in the button. It returns once the
 * verification screen is open, so callers can fill in the code right away.
 */
async function enterPhone(page: Page, number: string, button: string) {
  await fill(page, 'YOUR PHONE NUMBER', number);
  await press(page, button);
  await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
}

/**
 * Returns right after submitting, without waiting for a result. Depending on the test, the next
 * thing to appear is the username step, an error or the offer to log in.
 */
async function enterEmail(page: Page, email: string, newPassword = password) {
  await fill(page, 'YOUR EMAIL', email);
  await fill(page, 'CHOOSE A PASSWORD', newPassword);
  await page.keyboard.press('Enter');
}

async function openLogIn(page: Page) {
  await press(page, 'LOG IN');
  await expect(page.getByRole('heading', {name: 'Log In'})).toBeVisible();
}

/**
 * Like `enterEmail`, this doesn't wait for the outcome, because callers expect the lobby, an alert
 * or a popup.
 */
async function logIn(page: Page, email: string, enteredPassword = password) {
  await fill(page, 'YOUR EMAIL', email);
  await fill(page, 'YOUR PASSWORD', enteredPassword);
  await page.keyboard.press('Enter');
}

test.describe('sign-up', () => {
  test('by phone creates only one account when the visitor double-taps Skip', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await enterPhone(page, '(201) 555-7000', 'SIGN UP');
    await page.getByRole('checkbox', {name: 'Receive very occasional promos from Zarn'}).click();
    // No button press follows, because the complete code submits itself.
    await fill(page, 'CODE', code);

    // This name belongs to an existing account, so the visitor has to choose another one before
    // continuing.
    await fill(page, 'YOUR USERNAME', 'Cleo');
    await press(page, 'Continue');
    await expect(page.getByText('This username already exists.')).toBeVisible();
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'Continue');
    // On busy phones, both taps of a double tap can arrive at the same time.
    await page.getByRole('button', {name: 'Skip'}).evaluate((skip: HTMLElement) => {
      // Both clicks run in one task of the page, so the app can't render a disabled button between
      // them. Two separate Playwright clicks would leave time for that.
      skip.click();
      skip.click();
    });
    await expectLobby(page);

    // `toMatchObject` ignores additional properties but requires arrays of equal length, so a
    // second account request would fail here.
    expect(sandbox.control.getRequests('POST', '/api/v2/users').map(({body}) => body)).toMatchObject([
      {username: 'newcomer', consent: {marketingEmail: true, marketingPhone: false}},
    ]);
  });

  test('sends only one verification code when the visitor taps SIGN UP repeatedly', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await fill(page, 'YOUR PHONE NUMBER', '(201) 555-7000');
    await page.getByRole('button', {name: 'SIGN UP'}).evaluate((signUp: HTMLElement) => {
      // Clicks about every 5 ms for 3 seconds, which covers the time before, during and after the
      // request. `evaluate` doesn't wait for the timers, so the test continues while the clicks go
      // on.
      const pressing = setInterval(() => signUp.click(), 5);
      setTimeout(() => clearInterval(pressing), 3000);
    });
    await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
    // Gives an unwanted second request time to arrive. Its absence can't be awaited, and the count
    // below would otherwise be taken too early.
    await page.waitForTimeout(500);
    expect(sandbox.control.getRequests('POST', '/api/v1/phones/:number/verification')).toHaveLength(1);
  });

  const friendInvitation = {referredBy: 'ann', '~channel': 'sms'};
  // The code is typed as `PROMO1` in one case and arrives as `Promo1` in another, but the request
  // has to contain it in lower case.
  const promo1 = {campaign: 'promo1', channel: 'friends'};
  // Each case combines the parameters of the `link`, what the visitor does about the promo code in
  // `enterCode`, and the `referral` that the account request has to contain.
  const invitations: {
    credit: string;
    link: object;
    enterCode: (page: Page) => Promise<void>;
    referral: object;
  }[] = [
    {
      credit: 'only the entered promo code, not the friend who sent the invitation',
      link: friendInvitation,
      // Enter moves the focus from the username to the promo code, so the text is typed without
      // selecting the field.
      enterCode: async page => {
        await page.keyboard.press('Enter');
        await page.keyboard.type('PROMO1');
      },
      referral: {referredBy: null, ...promo1},
    },
    {
      credit: 'the friend who sent the invitation if the player has no promo code',
      link: friendInvitation,
      enterCode: page => page.getByRole('checkbox', {name: "I don't have a code"}).click(),
      referral: {referredBy: 'ann', campaign: 'zarn', channel: 'friends'},
    },
    {
      credit: 'both the friend and the promo code of the invitation',
      link: {...friendInvitation, '~campaign': 'Promo1'},
      // The visitor enters nothing here, because the link itself has to fill in the field.
      enterCode: page => expect(getField(page, 'PROMO CODE')).toHaveValue('Promo1'),
      referral: {referredBy: 'ann', ...promo1},
    },
  ];
  for (const {credit, link, enterCode, referral} of invitations) {
    test(`by email from an invitation link credits ${credit}`, async ({client, page, sandbox}) => {
      await client.open();
      await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
      await getField(page, 'YOUR EMAIL').click();
      // The app receives the invitation link a few seconds after startup, when the visitor may already be typing.
      await page.evaluate(params => globalThis.__sandbox?.emitEvent('marketingLinks.subscribe', {params}), {
        '+clicked_branch_link': true,
        ...link,
      });
      // The arriving link must not take the focus away, or the visitor's next keystrokes would be
      // lost.
      await expect(getField(page, 'YOUR EMAIL')).toBeFocused();
      await enterEmail(page, 'new@example.test');
      await fill(page, 'YOUR USERNAME', 'newcomer');
      await enterCode(page);
      await press(page, 'START PLAYING');
      await expectLobby(page);

      expect(sandbox.control.getRequests('POST', '/api/v2/users').map(({body}) => body)).toMatchObject([
        {emailAddress: 'new@example.test', eventInfo: {referral}},
      ]);
    });
  }

  test('with Google creates an account to which the player can later log in with Google', async ({
    client,
    page,
  }) => {
    // The Google sign-in asks for the account in a browser dialog. The handler has to exist before
    // the button is pressed, because Playwright dismisses dialogs that nobody handles. It gives
    // the same answer both times, so the later login reaches the account created here.
    page.on('dialog', dialog => dialog.accept('jo'));
    await client.open({edition: 'sports_tessel'});
    await press(page, 'Sign up with Google');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'START PLAYING');
    await expectLobby(page);

    // Makes the device forget the player without using the logout, while the account remains in
    // the sandbox.
    await page.evaluate(() => localStorage.clear());
    await page.reload();
    // Leads to the log-in form with the email of a different account filled in. The Google login
    // has to work regardless of it.
    await enterEmail(page, 'ann@example.test', 'guessed1');
    await press(page.getByTestId('popup'), 'LOG IN');
    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await press(page, 'Login with Google');
    await expectLobby(page);
  });

  for (const form of ['sign-up', 'log-in']) {
    test(`uses the email and password from the ${form} form after the visitor cancels a Google sign-up`, async ({
      client,
      page,
      sandbox,
    }) => {
      page.on('dialog', dialog => dialog.accept('jo'));
      await client.open({edition: 'sports_tessel'});
      await press(page, 'Sign up with Google');
      await press(page, 'Back');
      if (form === 'sign-up') {
        await enterEmail(page, 'new@example.test');
      } else {
        // The email is unknown, so the log-in form offers to sign up, and YES accepts that. Both
        // forms therefore end at the username step.
        await openLogIn(page);
        await logIn(page, 'new@example.test');
        await press(page, 'YES');
      }
      await fill(page, 'YOUR USERNAME', 'newcomer');
      await press(page, 'START PLAYING');
      await expectLobby(page);
      // Shows that the account was created from the form. Data left over from the canceled Google
      // sign-up would not include this password.
      expect(sandbox.world.accounts.findByUsername('newcomer')?.password).toBe(password);
    });
  }

  test('offers to log in if the email is already in use, even after a double tap on SIGN UP', async ({
    client,
    page,
    sandbox,
    touch,
  }) => {
    await client.open();
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
    // The position is read in advance because the second tap is sent to coordinates, not to the
    // button, which the popup may cover by then.
    const signUp = await getTouchPoint(page.getByRole('button', {name: 'SIGN UP'}));
    sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {delay: 500});
    await enterEmail(page, 'ann@example.test', 'guessed1');
    // The second tap starts before the response arrives and ends after it.
    await touch.down(...signUp);
    await expect(page.getByText('ann@example.test is already in use.')).toBeVisible();
    // Ends the tap while the popup is already open. The popup has to survive this, since the next
    // step presses its button.
    await touch.up();
    await press(page.getByTestId('popup'), 'LOG IN');
    // The second tap must not have started another check of the email.
    expect(sandbox.control.getRequests('GET', '/api/v1/users/emails/:address')).toHaveLength(1);

    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await fill(page, 'YOUR PASSWORD', password);
    await page.keyboard.press('Enter');
    await expectLobby(page);
  });

  test('can be retried with the same username after a lost response', async ({client, page, sandbox}) => {
    await client.open();
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
    await enterEmail(page, 'new@example.test');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    // The sandbox processes the request, but the app never gets the response. The retry therefore
    // finds the username taken by the visitor's own first attempt, which must not count as a
    // conflict.
    sandbox.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
    await press(page, 'START PLAYING');
    await expect(page.getByText(/^Sorry an error has been encountered/)).toBeVisible();
    await press(page, 'START PLAYING');
    await expectLobby(page);
  });

  test('logs in to the account from the first attempt if the visitor retries with another username after a lost response', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await enterPhone(page, '2015557000', 'SIGN UP');
    await fill(page, 'CODE', code);
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'Continue');
    sandbox.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
    await press(page, 'Skip');
    await expect(page.getByText(/^Sorry an error has been encountered/)).toBeVisible();

    await press(page, 'Back');
    // The phone number already belongs to the account named `newcomer`, so this attempt can't
    // create another one. The app logs in to the first account instead, and the message below
    // tells the visitor why the new name wasn't used.
    await fill(page, 'YOUR USERNAME', 'somebody');
    await press(page, 'Continue');
    await press(page, 'Skip');
    await expectLobby(page);
    await expect(page.getByText(/^Your earlier sign-up went through/)).toBeVisible();
  });

  test('asks the player to log in if the account was created but the automatic login failed', async ({
    client,
    page,
    sandbox,
  }) => {
    // Affects just the next login request, which is the automatic one after the account is
    // created. The manual login at the end gets a normal response.
    sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {
      status: 500,
      body: {code: 'core.500', message: ''},
    });
    await client.open();
    await enterPhone(page, '2015557000', 'SIGN UP');
    await fill(page, 'CODE', code);
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'Continue');
    await press(page, 'Skip');

    await expect(page.getByText('Your account was created, but')).toBeVisible();
    await expect(page.getByRole('heading', {name: 'Log In'})).toBeVisible();
    // The number was typed as plain digits during sign-up. It has to be carried over to the log-in
    // form, where it appears formatted.
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('(201) 555-7000');
    await press(page, 'LOG IN');
    await fill(page, 'CODE', code);
    await expectLobby(page);
  });
});

test('a visitor who goes back to the phone verification during sign-up can continue without a new code', async ({
  client,
  page,
}) => {
  await client.open();
  await enterPhone(page, '2015557000', 'SIGN UP');
  await fill(page, 'CODE', code);
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
  // Earlier screens can remain in the page below the current one, each with its own button. The
  // last match belongs to the screen on top.
  await page.getByRole('button', {name: 'Back'}).last().click();
  await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
  // The code isn't entered again, since the number is already verified.
  await press(page, 'Continue');
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
});

test('sign-up locks its fields while it checks them, and does not call an email invalid after a server error', async ({
  client,
  page,
  sandbox,
}) => {
  // The path has to match the app's request, in which `@` is encoded as `%40`.
  const emailCheck = '/api/v1/users/emails/new%40example.test';
  sandbox.control.mockNextResponse('GET', emailCheck, {
    status: 503,
    body: {code: 'core.500', message: 'down'},
  });
  await client.open();
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await enterEmail(page, 'new@example.test');
  await expect(page.getByRole('alert')).toBeVisible();
  // This comes after the wait for the alert, because it would pass trivially before any message is
  // shown.
  await expect(page.getByText('Please enter a valid email.')).toHaveCount(0);
  // The prepared error applied to one response, so the same email is accepted now.
  await press(page, 'SIGN UP');

  // Keeps the username check pending long enough to inspect both fields while they are locked.
  sandbox.control.mockNextResponse('GET', '/api/v1/usernames/newcomer', {delay: 1500});
  await fill(page, 'YOUR USERNAME', 'newcomer');
  await press(page, 'START PLAYING');
  for (const label of ['YOUR USERNAME', 'PROMO CODE']) await expect(getField(page, label)).not.toBeEditable();
  await expectLobby(page);
});

test('sign-up does not open the next step if the visitor leaves the current one while it is being checked', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open();
  await fill(page, 'YOUR PHONE NUMBER', '2015557000');
  // Holds the request back until `sendCode` is called. That happens after the visitor has switched
  // to the email tab, so the late response must not open the phone verification.
  const sendCode = await pauseRequest(page, '/api/v1/phones/2015557000/verification');
  await press(page, 'SIGN UP');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await sendCode();
  await enterEmail(page, 'new@example.test');

  await fill(page, 'YOUR USERNAME', 'newcomer');
  const checkName = await pauseRequest(page, '/api/v1/usernames/newcomer');
  await press(page, 'START PLAYING');
  // Leaves the username step while its check is still on hold. The result arrives when the visitor
  // is back on the first form.
  await press(page, 'Back');
  await checkName();
  await press(page, 'SIGN UP');
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
  // The abandoned check must not go on to create an account, although the username was available.
  expect(sandbox.control.getRequests('POST', '/api/v2/users')).toEqual([]);
});

test.describe('login', () => {
  test('by phone keeps a wrong code in the field, so that the player can correct it', async ({
    client,
    page,
  }) => {
    await client.open();
    await openLogIn(page);
    await enterPhone(page, '2015550101', 'LOG IN');
    // The field drops the hyphen, so the next check expects `123455`.
    await fill(page, 'CODE', '123-455');
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(getField(page, 'CODE')).toHaveValue('123455');
    // Removes the last digit, so that typing 6 turns `12345` into the correct code, which then
    // submits itself.
    await getField(page, 'CODE').press('Backspace');
    await page.keyboard.type('6');
    await expectLobby(page);
  });

  test('by email can be retried after a wrong password or an invalid response', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await openLogIn(page);
    // The sign-up form below this screen can have a tab of the same name, so the last one is used.
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, 'ann@example.test', 'guessed1');
    await expect(page.getByRole('alert')).toBeVisible();
    // Imitates a Wi-Fi login page that answers in place of the server. The status is 200, so the
    // app has to notice that the body isn't a valid session.
    sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {
      status: 200,
      body: '<html>Welcome to the hotel</html>',
    });
    await logIn(page, 'ann@example.test');
    await expect(page.getByText('Sorry an error has been encountered')).toBeVisible();
    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await logIn(page, 'ann@example.test');
    await expectLobby(page);
    // Messages from the failed attempts must not remain after the login succeeds.
    await expect(page.getByRole('alert')).toHaveCount(0);
  });

  test('offers to sign up with the same email and password if the email is unknown', async ({
    client,
    page,
  }) => {
    await client.open();
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, 'new@example.test');
    // Carries the email and password over to the sign-up, which continues directly with the
    // username.
    await press(page, 'YES');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'START PLAYING');
    await expectLobby(page);
  });
});

test("logout removes all of the player's data from the device", async ({client, page, sandbox}) => {
  // Without `exact`, this would also match the tab "More Games".
  const profileTab = page.getByRole('tab', {name: 'More', exact: true});
  const logInByEmail = async (email: string, {isFirst = false} = {}) => {
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, email);
    // A popup has to be closed after the first login on a new device. It doesn't appear for the
    // second player.
    if (isFirst) await press(page, 'CLOSE');
    await profileTab.click();
  };
  // Returns what the app has stored in a form that can be compared before login and after logout.
  const getStoredData = () =>
    page.evaluate(() => {
      // Ignores cached images, which aren't personal data.
      const playerData = Object.entries<string>(localStorage).filter(
        ([key]) => !/\/media\/|^vectorImages$/.test(key),
      );
      // `root` is a JSON string, so the two dates are cut out of its text. The pattern accepts
      // `null` as well as a quoted date, because either may be stored when the two snapshots are
      // taken.
      const {root = '', ...others} = Object.fromEntries(playerData);
      // These two dates belong to the device, not to the player.
      return {...others, root: root.replace(/"(hasPlayedPersisted|shownMultiLineFtue)":("[^"]*"|null)/g, '')};
    });

  await client.open({edition: 'global', isNewDevice: true});
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
  // The app saves its state some time after it starts. A snapshot taken earlier would lack `root`
  // and could never match the one after logout.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('root'))).toBeTruthy();
  const initialData = await getStoredData();

  await logInByEmail('cleo@example.test', {isFirst: true});
  await expect(page.getByText('Cleo')).toBeVisible();
  // Proves that the login stores something. Otherwise, the comparison after logout could pass
  // without anything having been removed.
  await expect.poll(getStoredData).not.toEqual(initialData);
  await press(page, 'Log Out');
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
  // Polls because the stored data may change slightly later than the screen.
  await expect.poll(getStoredData).toEqual(initialData);

  // Forgets the first player's requests, so that the check at the end covers the second login
  // alone.
  sandbox.control.requests = [];
  await logInByEmail('ann@example.test');
  await expect(page.getByText('Ann', {exact: true})).toBeVisible();
  await expect(page.getByText('Cleo')).toHaveCount(0);
  const cleo = sandbox.world.accounts.findByUsername('Cleo')!;
  // Finds requests that still use the first player's ID after the second player has logged in.
  // Splitting the path compares whole segments, so a longer ID that contains this one doesn't
  // count.
  expect(sandbox.control.requests.filter(({path}) => path.split('/').includes(cleo.id))).toEqual([]);
});

test.describe('a player who has forgotten their password', () => {
  // Enter moves the focus to the second field, where the password is repeated. A successful reset
  // also logs the player in, so this ends in the lobby.
  async function choosePassword(page: Page) {
    await fill(page, 'CHOOSE A PASSWORD', 'changed1');
    await page.keyboard.press('Enter');
    await page.keyboard.type('changed1');
    await press(page, 'CONFIRM PASSWORD');
    await expectLobby(page);
  }

  test('can reset it with the code from an email', async ({client, page, sandbox}) => {
    await client.open();
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await page.getByText('Forgot Password?').click();
    await fill(page, 'YOUR EMAIL', 'ann@example.test');
    await press(page, 'SEND RESET INSTRUCTIONS');
    await fill(page, 'ENTER YOUR EMAIL CODE HERE', code);
    await press(page, 'RESET PASSWORD');
    await choosePassword(page);
    // Reads the password from the sandbox, because reaching the lobby alone doesn't show that it
    // was changed.
    expect(sandbox.world.players.find(({email}) => email === 'ann@example.test')?.password).toBe('changed1');
  });

  test('can reset it with the link from an email', async ({client, page, sandbox}) => {
    await client.open();
    // Waits until the app has started, so that it can receive the event that is sent below.
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    const emailAddress = 'ann@example.test';
    // The test requests the reset itself, so the app knows nothing about it except what the link
    // contains.
    await fetch(`${sandbox.url}/production/api/v2/users/passwordReset`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({emailAddress}),
    });
    await page.evaluate(params => globalThis.__sandbox?.emitEvent('marketingLinks.subscribe', {params}), {
      '+clicked_branch_link': true,
      emailAddress,
      code,
    });
    // The page shows whose password it changes, because anyone can create such a link.
    await expect(page.getByText(emailAddress)).toBeVisible();
    await choosePassword(page);
  });
});

test('the sign-up buttons stay visible above the keyboard on the smallest phone', async ({client, page}) => {
  // With these sizes, the bottom edge of a button has to be above 568 - 8 - 253 = 307 pixels.
  const phone = {width: 320, height: 568};
  const keyboardHeight = 253;
  /** How much taller the top bar is on phones than in browsers, in pixels. */
  const topBarDifference = 8;
  const expectAboveKeyboard = async (name: string) => {
    const button = page.getByRole('button', {name, exact: true}).last();
    await expect(button).toBeVisible();
    // Desktop browsers have no on-screen keyboard, so this event tells the app that one has
    // opened.
    await page.evaluate(() => globalThis.__sandbox?.emitEvent('keyboard.onShow', {}));
    const getBottom = async () => {
      const box = await button.boundingBox();
      return box && box.y + box.height;
    };
    // Polls because the layout moves after the event, not at the same moment.
    await expect.poll(getBottom).toBeLessThan(phone.height - topBarDifference - keyboardHeight);
    // Closes the simulated keyboard again, so that the next screen starts without one.
    await page.evaluate(() => globalThis.__sandbox?.emitEvent('keyboard.onHide', {}));
  };

  await page.setViewportSize(phone);
  await client.open();
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await expectAboveKeyboard('SIGN UP');
  await enterEmail(page, 'new@example.test');
  await expectAboveKeyboard('START PLAYING');
});

test.describe('a visitor without an account', () => {
  test('can open the lobby', async ({client, page}) => {
    await client.open();
    await press(page, 'VIEW LOBBY');
    await expectLobby(page);
  });

  test('sees no VIEW LOBBY button if the remote flag turns it off', async ({client, page}) => {
    // The remote flag is text, so the app has to treat the string "false" as off, although it is
    // truthy in JavaScript.
    await client.open({sdkResults: {'remoteFlags.getText': 'false'}});
    // Waits for the start screen first. On a page that is still empty, the absence of the other
    // button would prove nothing.
    await expect(page.getByRole('button', {name: 'LOG IN'})).toBeVisible();
    await expect(page.getByRole('button', {name: 'VIEW LOBBY'})).toHaveCount(0);
  });
});
