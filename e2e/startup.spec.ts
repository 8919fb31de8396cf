/*
 * Covers the start of the app, from its first configuration request to the first usable screen,
 * and the ways in which this can go wrong. Tests prepare the sandbox before they open the app:
 * they queue failing responses, edit the world or supply answers for the SDKs. Afterwards they
 * inspect the page, the requests the sandbox recorded and the SDK calls that the client collected.
 * Several tests start the app twice, because what the first start stored decides how the second
 * behaves.
 */
import type {Sandbox} from '../sandbox/server';

import {getBottomTabs, expect, leaveAppAndReturn, typicalLatency, press, test, type Client} from './client';

test.use({latency: typicalLatency});

const configurationPath = '/api/v3/configuration/zarn-dfs/zarn_dfs';
const translationsPath = '/texts/1/en/en-US.json';

test.describe('at startup, the app', () => {
  test('loads the configuration and shows a visitor the sign-up screen', async ({client, page, sandbox}) => {
    await client.open();
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();

    const [request] = sandbox.control.getRequests('GET', configurationPath);
    expect(request?.environment).toBe('production');
    // Even a visitor's request carries a token, made of three parts separated by dots.
    expect(request?.headers.authorization).toMatch(/^Bearer .+\..+\..+/);
    // The configuration request must not carry custom headers.
    expect(Object.keys(request?.headers ?? {}).filter(name => name.startsWith('x-'))).toEqual([]);
  });

  const tabs = {
    zarn_dfs: ["Pick 'Em", 'More Games', 'Entries', 'Recent Wins', 'Promos'],
    sports_tessel: ['Lobby', "Pick 'Em", 'Entries', 'Recent Wins', 'Promos'],
    global: ["Pick 'Em", 'More Games', 'Admin Dashboard', 'More'],
  };
  for (const [edition, names] of Object.entries(tabs)) {
    test(`shows a signed-in player the tabs of the ${edition} edition`, async ({client, page, sandbox}) => {
      await client.open({edition, signedInAs: 'ann'});
      // Given a list, this compares the texts with the tabs in order. An additional tab wouldn't
      // fail the check.
      await expect(getBottomTabs(page)).toContainText(names);
      await expect(getBottomTabs(page).first()).toHaveAttribute('aria-selected', 'true');
      // The app requests the content of the visible tab first.
      const [firstRequest] = sandbox.control.requests.filter(({path}) => path.startsWith('/api/v1/lobby/'));
      // Only the edition whose first tab is Lobby starts with the contests. The other two start
      // with pickEm.
      expect(firstRequest?.path).toBe(`/api/v1/lobby/${names[0] === 'Lobby' ? 'contests' : 'pickEm'}`);
    });
  }

  test('logs one analytics event for each visible screen, and none for the loading spinner', async ({
    client,
    page,
  }) => {
    await client.open({signedInAs: 'ann'});
    await page.getByRole('tab', {name: 'Promos'}).click();
    await expect(page.getByRole('heading', {name: 'Promotions & Rewards'})).toBeVisible();

    const screenViews = await client.getCalls('analytics.logScreenView');
    const createScreenView = (name: string) => [{screenName: name, screenClass: name}];
    // Comparing the complete list also catches a repeated event or one for the spinner.
    expect(screenViews).toEqual([createScreenView('@lobby/pickEm'), createScreenView('@promos/home')]);
  });
});

test.describe('when the configuration fails to load, the app', () => {
  test('retries dropped requests automatically', async ({client, page, sandbox}) => {
    // Two requests are dropped and a later one gets through, without the player pressing anything.
    sandbox.control.mockNextResponse('GET', configurationPath, {drop: true, times: 2});
    await client.open({signedInAs: 'ann'});
    await expect(getBottomTabs(page)).toHaveCount(5);
  });

  test('retries when the player returns to the app', async ({client, page, sandbox}) => {
    // Three failures are enough to bring up the error screen. Returning to the app must then be
    // sufficient, without the button.
    sandbox.control.mockNextResponse('GET', configurationPath, {status: 500, times: 3});
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'TRY TO RELOAD'})).toBeVisible();
    await leaveAppAndReturn(page);
    await expect(getBottomTabs(page)).toHaveCount(5);
  });

  // Each entry becomes a test of its own. The last two answer with status 200, so the app has to
  // examine the content and can't rely on the status.
  const failures = {
    'a server error': {status: 500, body: {code: 'core.500', message: 'down'}},
    'dropped connections': {drop: true},
    'the login page of a captive portal': {status: 200, body: '<html>Sign in to the hotel</html>'},
    'a configuration without required URLs': {
      status: 200,
      body: {defaults: {urls: {api: 'http://127.0.0.1:1'}}},
    },
  };
  for (const [failure, response] of Object.entries(failures)) {
    test(`shows an error after ${failure}, and starts when the player presses TRY TO RELOAD`, async ({
      client,
      page,
      sandbox,
    }) => {
      // Nine failures outlast the automatic retries, so the error screen is sure to appear.
      sandbox.control.mockNextResponse('GET', configurationPath, {...response, times: 9});
      await client.open({signedInAs: 'ann'});
      await expect(page.getByRole('heading', {name: 'Temporarily Unable to Load'})).toBeVisible();

      // Discards the failures that haven't been used yet, so that pressing the button gets a
      // normal response.
      sandbox.control.reset();
      await press(page, 'TRY TO RELOAD');
      await expect(getBottomTabs(page)).toHaveCount(5);
    });
  }
});

test.describe('if the server has ended the session, the app', () => {
  /** Checks that the app shows the sign-up screen and has logged out exactly once, including in the vendor SDKs. */
  async function expectLogout(client: Client) {
    await expect(client.page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    // The list must contain exactly this one entry, so a second logout would fail here.
    expect(await client.getCalls('crashReports.log')).toEqual([['Networking Error logged user out']]);
    // Only the last call matters, since signing in may have set an ID earlier.
    expect((await client.getCalls('crashReports.setUserId')).at(-1)).toEqual(['']);
    expect(await client.getCalls('liveChat.logout')).toHaveLength(1);
    expect((await client.getCalls('analytics.setUserId')).at(-1)).toEqual([null]);
  }

  const endedSession = {status: 403, body: {code: 'core.9', message: 'ended'}};

  test('logs the player out when the request for their account is rejected', async ({client, sandbox}) => {
    // The mocked path contains the real ID, so the account has to be looked up first.
    const ann = sandbox.world.accounts.findByUsername('Ann')!;
    sandbox.control.mockNextResponse('GET', `/api/v1/users/${ann.id}`, endedSession);
    await client.open({signedInAs: 'ann'});
    await expectLogout(client);
  });

  // Each function ends the session in its own way and runs between the two starts of the test
  // below.
  const causes: Record<string, (sandbox: Sandbox) => void> = {
    'the lobby request is rejected': ({control}) => {
      control.mockNextResponse('GET', '/api/v1/lobby/pickEm', endedSession);
    },
    'the account was deleted': ({world}) => {
      world.players.length = 0;
    },
    'the account was deleted and the translations load slowly': ({control, world}) => {
      world.players.length = 0;
      // The delay of 1.5 seconds gives the logout a chance to happen before the texts have
      // arrived.
      control.mockNextResponse('GET', translationsPath, {delay: 1500});
    },
  };
  for (const [cause, endSession] of Object.entries(causes)) {
    test(`shows a translated sign-up screen at the next start when ${cause}`, async ({
      client,
      page,
      sandbox,
    }) => {
      await client.open({signedInAs: 'ann'});
      // The balance proves that the first start is complete and the player is signed in before the
      // session ends.
      await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
      endSession(sandbox);
      await client.open();
      // This matches the translated text as well as an untranslated key, so it waits for the
      // screen in both cases. Without it, the next check would pass on an empty page.
      await expect(page.getByText(/LOG IN|onboarding/i).first()).toBeVisible();
      // Without translations, the screen would show keys such as "onboarding.title".
      await expect(page.getByText(/onboarding\./)).toHaveCount(0);
      await expectLogout(client);
    });
  }

  test('logs the player out only once when several requests are rejected', async ({
    client,
    page,
    sandbox,
  }) => {
    await client.open({signedInAs: 'ann'});
    await expect(getBottomTabs(page)).toHaveCount(5);
    // With no players left, the requests that the app sends on its return are rejected together.
    sandbox.world.players.length = 0;
    await leaveAppAndReturn(page);
    await expectLogout(client);
  });
});

test('the app refreshes an expired access token at startup before it sends other requests', async ({
  client,
  page,
  sandbox,
}) => {
  // The negative lifetime makes a token expired from the moment it is issued, so the second start
  // finds a stale one in storage.
  sandbox.control.setBehavior({accessTokenLifetime: -1});
  await client.open({signedInAs: 'ann'});
  await expect(getBottomTabs(page)).toHaveCount(5);
  // Leaving the app keeps it from sending further requests that would be counted below.
  await page.goto('about:blank');
  // Waits for requests that the closed page has already sent.
  await page.waitForTimeout(500);
  // Clears the recorded requests, so the count covers only the second start.
  sandbox.control.reset();
  await page.goto(sandbox.url);
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  // The app would send this request twice if the first one had the expired token.
  expect(sandbox.control.getRequests('GET', '/api/v1/users/u1').length).toBe(1);
});

test("the app shows its built-in translations when it can't download newer ones", async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.mockNextResponse('GET', translationsPath, {status: 503, times: 9});
  // Requiring version 9 brings up the update notice, whose wording then shows whether the built-in
  // translations are in use.
  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: 9}}});
  await client.open();
  await expect(page.getByText('Update the Zarn app to enjoy all of our new features!')).toBeVisible();
});

test("an outdated app shows only a link to the store, which opens the store's website if no store app is installed", async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: '1.0.1'}}});
  await client.open({signedInAs: 'ann', sdkResults: {'links.open': true}});

  await press(page, 'GO TO APP STORE');
  // The only link opened must be the store page that the sandbox serves.
  await expect.poll(() => client.getCalls('links.open')).toEqual([[`${sandbox.url}/pages/store`]]);
  // Without tabs, the player can't get past the notice into the app.
  await expect(page.getByRole('tab')).toHaveCount(0);
});

test('the app starts after at most ten seconds if the remote flags never load', async ({client, page}) => {
  // The fake clock has to be installed before the app loads, or the app's timers would run on the
  // real one.
  await page.clock.install();
  await page.addInitScript(() => {
    // The promise never settles, so only the app's own time limit can end the wait. The script
    // runs before the app's code, which therefore finds the answer in place.
    globalThis.__sandboxAnswers = {'remoteFlags.fetchAndActivate': () => new Promise(() => {})};
  });
  await client.open();
  await expect(page.getByLabel('Loading')).toBeVisible();
  // Stays well below ten seconds, because the fake clock also advances with real time.
  await page.clock.runFor(4_000);
  await expect(page.getByLabel('Loading')).toBeVisible();

  // Together with the 4,000 milliseconds above, this makes ten seconds, at which point the app
  // must stop waiting.
  await page.clock.runFor(6_000);
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
});

test('the app checks for a code update at startup, but starts without waiting for the result', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.world.changeConfiguration({defaults: {codePush: {ios: 'key of this edition'}}});
  await page.addInitScript(() => {
    // An update check that never finishes would block the start for good if the app waited for it.
    globalThis.__sandboxAnswers = {'updates.synchronize': () => new Promise(() => {})};
  });
  await client.open();
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();

  // The key must come from the configuration, and the check must run exactly once.
  expect(await client.getCalls('updates.synchronize')).toEqual([
    [
      {
        deploymentKey: 'key of this edition',
        installMode: 'onNextRestart',
        mandatoryInstallMode: 'immediately',
      },
    ],
  ]);
});

test.describe("a tester's launch link", () => {
  // Builds the SDK's answer to the question which URL opened the app, as if the tester had tapped
  // the link.
  const link = (query: string) => ({'links.getInitialURL': `ZarnDFS://zurodizeroreruz?${query}`});

  test('switches the environment and the configuration, and logs the player out of the old one', async ({
    client,
    page,
    sandbox,
  }) => {
    // Both partners are active in the configuration, so that their logout calls can be checked as
    // well.
    const partner = {isActive: true, devKey: 'key', appId: 'app'};
    sandbox.world.changeConfiguration({defaults: {appsFlyer: partner, adjust: partner}});
    await client.open({
      signedInAs: 'ann',
      sdkResults: link('environment=qa1&configId=c7&password=x'),
    });
    await press(page, 'YES, SWITCH');
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();

    const [request] = sandbox.control.getRequests('GET', '/api/v3/configuration/c7');
    expect(request?.environment).toBe('qa1');
    // The whole storage is searched, whatever the keys are called: the new environment must be
    // remembered, the password must not.
    const stored = await page.evaluate(() => JSON.stringify({...localStorage}));
    expect(stored).toContain('qa1');
    expect(stored).not.toContain('password=x');
    expect(await client.getCalls('liveChat.logout')).toHaveLength(1);
    expect(await client.getCalls('marketingLinks.logout')).toHaveLength(1);
    expect(await client.getCalls('appsFlyer.setCustomerUserId')).toEqual([['']]);
    expect(await client.getCalls('adjust.removeGlobalCallbackParameter')).toEqual([['user_id']]);
    expect((await client.getCalls('crashReports.setUserId')).at(-1)).toEqual(['']);
    expect((await client.getCalls('analytics.setUserId')).at(-1)).toEqual([null]);
  });

  // The first link changes only the environment and the second only the configuration. Either one
  // alone has to cause the prompt.
  for (const query of ['environment=qa1', 'environment=production&configId=c7']) {
    test(`with ${query} changes nothing in a released app if the player declines the switch`, async ({
      client,
      page,
      sandbox,
    }) => {
      await client.open({signedInAs: 'ann', sdkResults: link(query)});
      const server = query.includes('qa1') ? 'qa1' : 'production';
      await expect(page.getByText(`"${server}"\n${sandbox.url}/${server}`)).toBeVisible();
      // The app must not request a configuration before the player has decided.
      expect(sandbox.control.requests.filter(({path}) => path.includes('configuration'))).toEqual([]);

      // TRY TO RELOAD must not show the prompt again.
      sandbox.control.mockNextResponse('GET', configurationPath, {status: 500, times: 3});
      await press(page, 'NO, STAY HERE');
      await press(page, 'TRY TO RELOAD');
      await expect(getBottomTabs(page)).toHaveCount(5);
      // The link is still the one that opened the app, yet the latest request must use production
      // after the player declined.
      expect(sandbox.control.getRequests('GET', configurationPath).at(-1)?.environment).toBe('production');
      expect(await client.getCalls('liveChat.logout')).toEqual([]);
    });
  }

  test('switches the environment without a prompt in a test build', async ({client, page, sandbox}) => {
    await client.open({sdkResults: link('environment=qa1')});
    // The page is loaded again for qa2, and the test answers no prompt. The first configuration
    // request must still name qa1, so the link takes precedence over the page's own environment.
    await page.goto(`${sandbox.url}?environment=qa2`);
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    expect(sandbox.control.getRequests('GET', configurationPath)[0]?.environment).toBe('qa1');
  });

  test('is ignored if its environment is unknown', async ({client, page, sandbox}) => {
    // Capitals make the name unknown, although qa1 is accepted elsewhere. The link's configuration
    // is ignored too, because the request still goes to the default path and not to c7.
    await client.open({signedInAs: 'ann', sdkResults: link('environment=QA1&configId=c7')});
    await expect(getBottomTabs(page)).toHaveCount(5);
    expect(sandbox.control.getRequests('GET', configurationPath)[0]?.environment).toBe('production');
  });
});
