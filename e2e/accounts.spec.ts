import type {Page} from '@playwright/test';

import {expect, getField, fill, ordinaryLatency, press, test} from './client';
import {getTouchPoint, createTouch} from './touch';

test.use({latency: ordinaryLatency});

const password = 'letmein1';
const code = '123456';

const isInLobby = (page: Page) => expect(page.getByRole('tab', {name: 'Promos'})).toBeVisible();

async function enterPhone(page: Page, number: string, button: string) {
  await fill(page, 'YOUR PHONE NUMBER', number);
  await press(page, button);
  await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
}

async function enterEmail(page: Page, email: string, chosen = password) {
  await fill(page, 'YOUR EMAIL', email);
  await fill(page, 'CHOOSE A PASSWORD', chosen);
  await page.keyboard.press('Enter');
}

async function openLogIn(page: Page) {
  await press(page, 'LOG IN');
  await expect(page.getByRole('heading', {name: 'Log In'})).toBeVisible();
}

async function logIn(page: Page, email: string, typed = password) {
  await fill(page, 'YOUR EMAIL', email);
  await fill(page, 'YOUR PASSWORD', typed);
  await page.keyboard.press('Enter');
}

test.describe('a visitor signs up', () => {
  test('by phone, choosing a name that is free and no address', async ({client, page, sandbox}) => {
    await client.open();
    await enterPhone(page, '(201) 555-7000', 'SIGN UP');
    await page.getByRole('checkbox', {name: 'Receive very occasional promos from Zarn'}).click();
    await fill(page, 'CODE', code);

    await fill(page, 'YOUR USERNAME', 'Cleo');
    await press(page, 'Continue');
    await expect(page.getByText('This username already exists.')).toBeVisible();
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'Continue');
    // Both halves of a double tap, as a busy phone hands them on.
    await page.getByRole('button', {name: 'Skip'}).evaluate((skip: HTMLElement) => {
      skip.click();
      skip.click();
    });
    await isInLobby(page);

    expect(sandbox.control.getRequests('POST', '/api/v2/users').map(({body}) => body)).toMatchObject([
      {username: 'newcomer', consent: {marketingEmail: true, marketingPhone: false}},
    ]);
  });

  test('and has one code sent, though the button is pressed until the next page is there', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await fill(page, 'YOUR PHONE NUMBER', '(201) 555-7000');
    await page.getByRole('button', {name: 'SIGN UP'}).evaluate((signUp: HTMLElement) => {
      const pressing = setInterval(() => signUp.click(), 5);
      setTimeout(() => clearInterval(pressing), 3000);
    });
    await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
    await page.waitForTimeout(500);
    expect(sandbox.control.getRequests('POST', '/api/v1/phones/:number/verification')).toHaveLength(1);
  });

  const friend = {referredBy: 'ann', '~channel': 'sms'};
  const promo1 = {campaign: 'promo1', channel: 'friends'};
  const invitations: {
    what: string;
    link: object;
    enterCode: (page: Page) => Promise<void>;
    credited: object;
  }[] = [
    {
      what: 'a code of their own, which takes the place of the invitation',
      link: friend,
      enterCode: async page => {
        await page.keyboard.press('Enter');
        await page.keyboard.type('PROMO1');
      },
      credited: {referredBy: null, ...promo1},
    },
    {
      what: 'no code, which leaves the invitation to its friend',
      link: friend,
      enterCode: page => page.getByRole('checkbox', {name: "I don't have a code"}).click(),
      credited: {referredBy: 'ann', campaign: 'zarn', channel: 'friends'},
    },
    {
      what: 'the code that the invitation brought along',
      link: {...friend, '~campaign': 'Promo1'},
      enterCode: page => expect(getField(page, 'PROMO CODE')).toHaveValue('Promo1'),
      credited: {referredBy: 'ann', ...promo1},
    },
  ];
  for (const {what, link, enterCode, credited} of invitations) {
    test(`by e-mail, with ${what}`, async ({client, page, sandbox}) => {
      await client.open();
      await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
      await getField(page, 'YOUR EMAIL').click();
      // Its service reports the link seconds after the start, when the visitor has begun already.
      await page.evaluate(params => globalThis.__sandbox?.emitEvent('marketingLinks.subscribe', {params}), {
        '+clicked_branch_link': true,
        ...link,
      });
      await expect(getField(page, 'YOUR EMAIL')).toBeFocused();
      await enterEmail(page, 'new@example.test');
      await fill(page, 'YOUR USERNAME', 'newcomer');
      await enterCode(page);
      await press(page, 'START PLAYING');
      await isInLobby(page);

      expect(sandbox.control.getRequests('POST', '/api/v2/users').map(({body}) => body)).toMatchObject([
        {emailAddress: 'new@example.test', eventInfo: {referral: credited}},
      ]);
    });
  }

  test("with another provider's account, and is known by it the next time", async ({client, page}) => {
    page.on('dialog', dialog => dialog.accept('jo'));
    await client.open({edition: 'sports_tessel'});
    await press(page, 'Sign up with Google');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'START PLAYING');
    await isInLobby(page);

    await page.evaluate(() => localStorage.clear());
    await page.reload();
    await enterEmail(page, 'ann@example.test', 'guessed1');
    await press(page.getByTestId('popup'), 'LOG IN');
    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await press(page, 'Login with Google');
    await isInLobby(page);
  });

  for (const form of ['sign-up', 'log-in']) {
    test(`by what is typed into the ${form}, after turning back from Google`, async ({
      client,
      page,
      sandbox,
    }) => {
      page.on('dialog', dialog => dialog.accept('jo'));
      await client.open({edition: 'sports_tessel'});
      await press(page, 'Sign up with Google');
      await press(page, 'Back');
      if (form === 'sign-up') await enterEmail(page, 'new@example.test');
      else {
        await openLogIn(page);
        await logIn(page, 'new@example.test');
        await press(page, 'YES');
      }
      await fill(page, 'YOUR USERNAME', 'newcomer');
      await press(page, 'START PLAYING');
      await isInLobby(page);
      expect(sandbox.world.accounts.findByUsername('newcomer')?.password).toBe(password);
    });
  }

  test('by an address with an account: the right password logs in, a wrong one offers to, once', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
    const signUp = await getTouchPoint(page.getByRole('button', {name: 'SIGN UP'}));
    const finger = await createTouch(page);
    sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {delay: 500});
    await enterEmail(page, 'ann@example.test', 'guessed1');
    // Who presses again while the answer is on its way lifts the finger when it is there.
    await finger.down(...signUp);
    await expect(page.getByText('ann@example.test is already in use.')).toBeVisible();
    await finger.up();
    await press(page.getByTestId('popup'), 'LOG IN');
    expect(sandbox.control.getRequests('GET', '/api/v1/users/emails/:address')).toHaveLength(1);

    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await fill(page, 'YOUR PASSWORD', password);
    await page.keyboard.press('Enter');
    await isInLobby(page);
  });

  test('and is not told that the own name is taken when only an answer got lost', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
    await enterEmail(page, 'new@example.test');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    sandbox.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
    await press(page, 'START PLAYING');
    await expect(page.getByText(/^Sorry an error has been encountered/)).toBeVisible();
    await press(page, 'START PLAYING');
    await isInLobby(page);
  });

  test('and gets in with another name as well when only an answer got lost', async ({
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
    await fill(page, 'YOUR USERNAME', 'somebody');
    await press(page, 'Continue');
    await press(page, 'Skip');
    await isInLobby(page);
    await expect(page.getByText(/^Your earlier sign-up went through/)).toBeVisible();
  });

  test('and is not told that the own name is taken when only the log-in has failed', async ({
    client,
    page,
    sandbox,
  }) => {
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
    await expect(getField(page, 'YOUR PHONE NUMBER')).toHaveValue('(201) 555-7000');
    await press(page, 'LOG IN');
    await fill(page, 'CODE', code);
    await isInLobby(page);
  });
});

test('who comes back to a step finds the way on again', async ({client, page}) => {
  await client.open();
  await enterPhone(page, '2015557000', 'SIGN UP');
  await fill(page, 'CODE', code);
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
  await page.getByRole('button', {name: 'Back'}).last().click();
  await expect(page.getByRole('heading', {name: 'Verify Phone Number'})).toBeVisible();
  await press(page, 'Continue');
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
});

test('what is checked cannot be changed meanwhile, and a server in trouble blames nobody', async ({
  client,
  page,
  sandbox,
}) => {
  const emailCheck = '/api/v1/users/emails/new%40example.test';
  sandbox.control.mockNextResponse('GET', emailCheck, {
    status: 503,
    body: {code: 'core.500', message: 'down'},
  });
  await client.open();
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await enterEmail(page, 'new@example.test');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByText('Please enter a valid email.')).toHaveCount(0);
  await press(page, 'SIGN UP');

  sandbox.control.mockNextResponse('GET', '/api/v1/usernames/newcomer', {delay: 1500});
  await fill(page, 'YOUR USERNAME', 'newcomer');
  await press(page, 'START PLAYING');
  for (const label of ['YOUR USERNAME', 'PROMO CODE']) await expect(getField(page, label)).not.toBeEditable();
  await isInLobby(page);
});

test('who goes elsewhere while a step is checked is not called back, and gets no account', async ({
  client,
  page,
  sandbox,
}) => {
  /** Keeps the request back until the function it resolves to is called, which waits for the answer. */
  const hold = async (path: string) => {
    let release = () => {};
    const released = new Promise<void>(resolve => (release = resolve));
    await page.route(`**${path}`, async route => {
      await released;
      await route.continue();
    });
    const answered = page.waitForResponse(
      response => response.request().method() !== 'OPTIONS' && response.url().endsWith(path),
    );
    return () => {
      release();
      return answered;
    };
  };
  await client.open();
  await fill(page, 'YOUR PHONE NUMBER', '2015557000');
  const sendCode = await hold('/api/v1/phones/2015557000/verification');
  await press(page, 'SIGN UP');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await sendCode();
  await enterEmail(page, 'new@example.test');

  await fill(page, 'YOUR USERNAME', 'newcomer');
  const checkName = await hold('/api/v1/usernames/newcomer');
  await press(page, 'START PLAYING');
  await press(page, 'Back');
  await checkName();
  await press(page, 'SIGN UP');
  await expect(getField(page, 'YOUR USERNAME')).toBeVisible();
  expect(sandbox.control.getRequests('POST', '/api/v2/users')).toEqual([]);
});

test.describe('a player logs in', () => {
  test('by phone; a wrong code stays to be corrected', async ({client, page}) => {
    await client.open();
    await openLogIn(page);
    await enterPhone(page, '2015550101', 'LOG IN');
    await fill(page, 'CODE', '123-455');
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(getField(page, 'CODE')).toHaveValue('123455');
    await getField(page, 'CODE').press('Backspace');
    await page.keyboard.type('6');
    await isInLobby(page);
  });

  test('by e-mail; a wrong password keeps the form, and so does the page of a hotspot', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open();
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, 'ann@example.test', 'guessed1');
    await expect(page.getByRole('alert')).toBeVisible();
    sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {
      status: 200,
      body: '<html>Welcome to the hotel</html>',
    });
    await logIn(page, 'ann@example.test');
    await expect(page.getByText('Sorry an error has been encountered')).toBeVisible();
    await expect(getField(page, 'YOUR EMAIL')).toHaveValue('ann@example.test');
    await logIn(page, 'ann@example.test');
    await isInLobby(page);
    await expect(page.getByRole('alert')).toHaveCount(0);
  });

  test('with an unknown address goes on to sign up with what was typed', async ({client, page}) => {
    await client.open();
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, 'new@example.test');
    await press(page, 'YES');
    await fill(page, 'YOUR USERNAME', 'newcomer');
    await press(page, 'START PLAYING');
    await isInLobby(page);
  });
});

test('who logs out leaves nothing of theirs behind for the next player', async ({client, page, sandbox}) => {
  const profileTab = page.getByRole('tab', {name: 'More', exact: true});
  const logInWithAddress = async (email: string, {isFirst = false} = {}) => {
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await logIn(page, email);
    if (isFirst) await press(page, 'CLOSE');
    await profileTab.click();
  };
  const stored = () =>
    page.evaluate(() => {
      // Pictures are everybody's, and so is the list of them.
      const kept = Object.entries<string>(localStorage).filter(
        ([key]) => !/\/media\/|^vectorImages$/.test(key),
      );
      const {root = '', ...others} = Object.fromEntries(kept);
      // What somebody has played and seen here before is remembered of the device.
      return {...others, root: root.replace(/"(hasPlayedPersisted|shownMultiLineFtue)":("[^"]*"|null)/g, '')};
    });

  await client.open({edition: 'global', isNewDevice: true});
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('root'))).toBeTruthy();
  const before = await stored();

  await logInWithAddress('cleo@example.test', {isFirst: true});
  await expect(page.getByText('Cleo')).toBeVisible();
  await expect.poll(stored).not.toEqual(before);
  await press(page, 'Log Out');
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
  await expect.poll(stored).toEqual(before);

  sandbox.control.requests = [];
  await logInWithAddress('ann@example.test');
  await expect(page.getByText('Ann', {exact: true})).toBeVisible();
  await expect(page.getByText('Cleo')).toHaveCount(0);
  const cleo = sandbox.world.accounts.findByUsername('Cleo')!;
  expect(sandbox.control.requests.filter(({path}) => path.split('/').includes(cleo.id))).toEqual([]);
});

test.describe('a forgotten password is replaced', () => {
  async function choosePassword(page: Page) {
    await fill(page, 'CHOOSE A PASSWORD', 'changed1');
    await page.keyboard.press('Enter');
    await page.keyboard.type('changed1');
    await press(page, 'CONFIRM PASSWORD');
    await isInLobby(page);
  }

  test('with the code from an e-mail', async ({client, page, sandbox}) => {
    await client.open();
    await openLogIn(page);
    await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
    await page.getByText('Forgot Password?').click();
    await fill(page, 'YOUR EMAIL', 'ann@example.test');
    await press(page, 'SEND RESET INSTRUCTIONS');
    await fill(page, 'ENTER YOUR EMAIL CODE HERE', code);
    await press(page, 'RESET PASSWORD');
    await choosePassword(page);
    expect(sandbox.world.players.find(({email}) => email === 'ann@example.test')?.password).toBe('changed1');
  });

  test('with the link from an e-mail', async ({client, page, sandbox}) => {
    await client.open();
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    const emailAddress = 'ann@example.test';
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
    // Anybody can send such a link: who follows it sees whose password it changes.
    await expect(page.getByText(emailAddress)).toBeVisible();
    await choosePassword(page);
  });
});

test('the keyboard of the smallest phone leaves the button in sight that ends a step', async ({
  client,
  page,
}) => {
  const phone = {width: 320, height: 568};
  const keyboardHeight = 253;
  /** What stands above the page is higher there than in a browser. */
  const headDifference = 8;
  const expectInSight = async (name: string) => {
    const button = page.getByRole('button', {name, exact: true}).last();
    await expect(button).toBeVisible();
    await page.evaluate(() => globalThis.__sandbox?.emitEvent('keyboard.onShow', {}));
    const bottom = async () => {
      const box = await button.boundingBox();
      return box && box.y + box.height;
    };
    await expect.poll(bottom).toBeLessThan(phone.height - headDifference - keyboardHeight);
    await page.evaluate(() => globalThis.__sandbox?.emitEvent('keyboard.onHide', {}));
  };

  await page.setViewportSize(phone);
  await client.open();
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).click();
  await expectInSight('SIGN UP');
  await enterEmail(page, 'new@example.test');
  await expectInSight('START PLAYING');
});

test.describe('a visitor who only wants to look', () => {
  test('enters the lobby', async ({client, page}) => {
    await client.open();
    await press(page, 'VIEW LOBBY');
    await isInLobby(page);
  });

  test('is not invited to where the lobby is closed', async ({client, page}) => {
    await client.open({sdkResults: {'remoteFlags.getText': 'false'}});
    await expect(page.getByRole('button', {name: 'LOG IN'})).toBeVisible();
    await expect(page.getByRole('button', {name: 'VIEW LOBBY'})).toHaveCount(0);
  });
});
