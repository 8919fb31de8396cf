import type {Sandbox} from '../sandbox/server';

import {getBottomTabs, expect, leaveAndReturn, ordinaryLatency, press, test, type Client} from './client';

test.use({latency: ordinaryLatency});

const configuration = '/api/v3/configuration/zarn-dfs/zarn_dfs';

test.describe('a client that starts', () => {
  test('asks a visitor to sign up or log in', async ({client, page, sandbox}) => {
    await client.open();
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();

    const [request] = sandbox.control.getRequests('GET', configuration);
    expect(request?.environment).toBe('production');
    expect(request?.headers.authorization).toMatch(/^Bearer .+\..+\..+/);
    expect(Object.keys(request?.headers ?? {}).filter(name => name.startsWith('x-'))).toEqual([]);
  });

  const tabs = {
    zarn_dfs: ["Pick 'Em", 'More Games', 'Entries', 'Recent Wins', 'Promos'],
    sports_tessel: ['Lobby', "Pick 'Em", 'Entries', 'Recent Wins', 'Promos'],
    global: ["Pick 'Em", 'More Games', 'Admin Dashboard', 'More'],
  };
  for (const [edition, names] of Object.entries(tabs)) {
    test(`shows a signed-in player the tabs of ${edition}`, async ({client, page, sandbox}) => {
      await client.open({edition, signedInAs: 'ann'});
      await expect(getBottomTabs(page)).toContainText(names);
      await expect(getBottomTabs(page).first()).toHaveAttribute('aria-selected', 'true');
      // What the first tab shows is under way before the tabs are.
      const [first] = sandbox.control.requests.filter(({path}) => path.startsWith('/api/v1/lobby/'));
      expect(first?.path).toBe(`/api/v1/lobby/${names[0] === 'Lobby' ? 'contests' : 'pickEm'}`);
    });
  }

  test('logs each screen that comes into view once, the spinner never', async ({client, page}) => {
    await client.open({signedInAs: 'ann'});
    await page.getByRole('tab', {name: 'Promos'}).click();
    await expect(page.getByRole('heading', {name: 'Promotions & Rewards'})).toBeVisible();

    const views = await client.getCalls('analytics.logScreenView');
    const screen = (name: string) => [{screenName: name, screenClass: name}];
    expect(views).toEqual([screen('@lobby/pickEm'), screen('@promos/home')]);
  });
});

test.describe('without a usable configuration', () => {
  const failures = {
    'the host refuses': {status: 500, body: {code: 'core.500', message: 'down'}},
    'the connection breaks': {drop: true},
    'a hotspot answers': {status: 200, body: '<html>Sign in to the hotel</html>'},
    'a host is missing': {status: 200, body: {defaults: {urls: {api: 'http://127.0.0.1:1'}}}},
  };
  test('asks again, since a single request gets lost easily', async ({client, page, sandbox}) => {
    sandbox.control.mockNextResponse('GET', configuration, {drop: true, times: 2});
    await client.open({signedInAs: 'ann'});
    await expect(getBottomTabs(page)).toHaveCount(5);
  });

  test('starts by itself when the player comes back', async ({client, page, sandbox}) => {
    sandbox.control.mockNextResponse('GET', configuration, {status: 500, times: 3});
    await client.open({signedInAs: 'ann'});
    await expect(page.getByRole('button', {name: 'TRY TO RELOAD'})).toBeVisible();
    await leaveAndReturn(page);
    await expect(getBottomTabs(page)).toHaveCount(5);
  });

  for (const [what, answer] of Object.entries(failures)) {
    test(`${what}: says so, and starts afresh when asked to`, async ({client, page, sandbox}) => {
      sandbox.control.mockNextResponse('GET', configuration, {...answer, times: 9});
      await client.open({signedInAs: 'ann'});
      await expect(page.getByRole('heading', {name: 'Temporarily Unable to Load'})).toBeVisible();

      sandbox.control.reset();
      await press(page, 'TRY TO RELOAD');
      await expect(getBottomTabs(page)).toHaveCount(5);
    });
  }
});

test.describe('a session that the server has ended leads to the onboarding, and nobody is known any more', () => {
  async function expectLogOut(client: Client) {
    await expect(client.page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    expect(await client.getCalls('crashReports.log')).toEqual([['Networking Error logged user out']]);
    expect((await client.getCalls('crashReports.setUserId')).at(-1)).toEqual(['']);
    expect(await client.getCalls('liveChat.logout')).toHaveLength(1);
    expect((await client.getCalls('analytics.setUserId')).at(-1)).toEqual([null]);
  }

  test('when its token is refused', async ({client, sandbox}) => {
    const ann = sandbox.world.accounts.findByUsername('Ann')!;
    const ended = {status: 403, body: {code: 'core.9', message: 'ended'}};
    sandbox.control.mockNextResponse('GET', `/api/v1/users/${ann.id}`, ended);
    await client.open({signedInAs: 'ann'});
    await expectLogOut(client);
  });

  const texts = '/texts/1/en/en-US.json';
  const refusals: Record<string, (sandbox: Sandbox) => void> = {
    'its token is refused': ({control}) => {
      const ended = {status: 403, body: {code: 'core.9', message: 'ended'}};
      control.mockNextResponse('GET', '/api/v1/lobby/pickEm', ended);
    },
    'its account is gone': ({world}) => void (world.players.length = 0),
    'that is known long before the texts': ({control, world}) => {
      world.players.length = 0;
      control.mockNextResponse('GET', texts, {delay: 1500});
    },
  };
  for (const [reason, refuse] of Object.entries(refusals)) {
    test(`where whoever comes back can read it: ${reason}`, async ({client, page, sandbox}) => {
      await client.open({signedInAs: 'ann'});
      await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
      refuse(sandbox);
      await client.open();
      await expect(page.getByText(/LOG IN|onboarding/i).first()).toBeVisible();
      await expect(page.getByText(/onboarding\./)).toHaveCount(0);
      await expectLogOut(client);
    });
  }

  test('when it is renewed no longer, however much was asked for', async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann'});
    await expect(getBottomTabs(page)).toHaveCount(5);
    sandbox.world.players.length = 0;
    await leaveAndReturn(page);
    await expectLogOut(client);
  });
});

test('a session that has expired is renewed before the lobby asks for anything', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.setBehavior({accessTokenLifetime: -1});
  await client.open({signedInAs: 'ann'});
  await expect(getBottomTabs(page)).toHaveCount(5);
  await page.goto('about:blank');
  // What it has sent may still be on its way.
  await page.waitForTimeout(500);
  sandbox.control.reset();
  await page.goto(sandbox.url);
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  // One with the expired session would be refused, and sent again.
  expect(sandbox.control.getRequests('GET', '/api/v1/users/u1').length).toBe(1);
});

test('starts with the built-in texts when none can be downloaded', async ({client, page, sandbox}) => {
  sandbox.control.mockNextResponse('GET', '/texts/1/en/en-US.json', {status: 503, times: 9});
  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: 9}}});
  await client.open();
  await expect(page.getByText('Update the Zarn app to enjoy all of our new features!')).toBeVisible();
});

test('an outdated client leads to the store, on the web where no store application is', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.world.changeConfiguration({defaults: {minimumVersions: {app: '1.0.1'}}});
  await client.open({signedInAs: 'ann', sdkResults: {'links.open': true}});

  await press(page, 'GO TO APP STORE');
  await expect.poll(() => client.getCalls('links.open')).toEqual([[`${sandbox.url}/pages/store`]]);
  await expect(page.getByRole('tab')).toHaveCount(0);
});

test('remote flags that never come hold the start up for ten seconds at most', async ({client, page}) => {
  await page.clock.install();
  await page.addInitScript(() => {
    globalThis.__sandboxAnswers = {'remoteFlags.fetchAndActivate': () => new Promise(() => {})};
  });
  await client.open();
  await expect(page.getByLabel('Loading')).toBeVisible();
  // Time goes by on a busy machine as well.
  await page.clock.runFor(4_000);
  await expect(page.getByLabel('Loading')).toBeVisible();

  await page.clock.runFor(6_000);
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
});

test('asks for a newer build of its logic, and starts whatever comes of it', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.world.changeConfiguration({defaults: {codePush: {ios: 'key of this edition'}}});
  await page.addInitScript(() => {
    globalThis.__sandboxAnswers = {'updates.synchronize': () => new Promise(() => {})};
  });
  await client.open();
  await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();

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
  const link = (query: string) => ({'links.getInitialURL': `ZarnDFS://zurodizeroreruz?${query}`});

  test('chooses environment and configuration, and ends the session of the other one', async ({
    client,
    page,
    sandbox,
  }) => {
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

  for (const query of ['environment=qa1', 'environment=production&configId=c7']) {
    test(`with ${query} does nothing to a released client whose player says no`, async ({
      client,
      page,
      sandbox,
    }) => {
      await client.open({signedInAs: 'ann', sdkResults: link(query)});
      const server = query.includes('qa1') ? 'qa1' : 'production';
      await expect(page.getByText(`"${server}"\n${sandbox.url}/${server}`)).toBeVisible();
      expect(sandbox.control.requests.filter(({path}) => path.includes('configuration'))).toEqual([]);

      // The start may be repeated, which is no reason to ask again.
      sandbox.control.mockNextResponse('GET', configuration, {status: 500, times: 3});
      await press(page, 'NO, STAY HERE');
      await press(page, 'TRY TO RELOAD');
      await expect(getBottomTabs(page)).toHaveCount(5);
      expect(sandbox.control.getRequests('GET', configuration).at(-1)?.environment).toBe('production');
      expect(await client.getCalls('liveChat.logout')).toEqual([]);
    });
  }

  test("asks nothing in a tester's own build", async ({client, page, sandbox}) => {
    await client.open({sdkResults: link('environment=qa1')});
    await page.goto(`${sandbox.url}?environment=qa2`);
    await expect(page.getByRole('button', {name: 'SIGN UP'})).toBeVisible();
    expect(sandbox.control.getRequests('GET', configuration)[0]?.environment).toBe('qa1');
  });

  test('is ignored when it names no environment', async ({client, page, sandbox}) => {
    await client.open({signedInAs: 'ann', sdkResults: link('environment=QA1&configId=c7')});
    await expect(getBottomTabs(page)).toHaveCount(5);
    expect(sandbox.control.getRequests('GET', configuration)[0]?.environment).toBe('production');
  });
});
