/*
 * Starts the client under different conditions and checks, by the texts on the screen, where the
 * player ends up. `phone` stands for the device and the player's hands, and `sandbox` for the
 * servers, whose data and responses a test changes before or during a run. A second `start` keeps
 * what the phone has stored unless `reinstall` comes in between, and several tests rely on that.
 * Two tests pause for a fixed time because they check that something does not happen.
 */
import {expect, test} from './phone';

test("the client is the installed app's edition, whatever its bundle was made for", async ({phone}) => {
  phone.start({signedInAs: 'ann', edition: 'sports_tessel'});
  await phone.waitUntilVisible('Lobby');
  await phone.waitUntilHidden('More Games');
  // Without `signedInAs`, this start relies on the login left by the first one. Otherwise the
  // onboarding would show instead of the tabs.
  phone.start({edition: 'zarn_dfs'});
  await phone.waitUntilVisible('More Games');
});

test('a player logs in, and still is after a restart', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  await phone.logIn('ann');
  phone.start();
  await phone.waitUntilVisible('Promos');
});

test('credentials that outlive the client are not used', async ({phone}) => {
  phone.start();
  await phone.logIn('ann');
  phone.reinstall();
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
});

test('a session that has ended meanwhile leads to the onboarding', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  // Setting the length empties the existing array, so code that already holds it sees the change
  // too. The client learns of it when it comes back to the foreground.
  sandbox.world.players.length = 0;
  phone.player.leaveAndReturn();
  await phone.waitUntilVisible('Your session has ended. Please log in again.');
  await phone.press('LOG IN');
  // It would cover the way back.
  await phone.waitUntilHidden('Your session has ended. Please log in again.');
});

test('a message that comes while the player looks at another tab waits until they are back', async ({
  phone,
  sandbox,
}) => {
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  // A busy machine may take long for the first tap.
  sandbox.control.mockNextResponse('POST', '/api/v1/communication/popups/next', {delay: 3000, times: 2});
  phone.start({signedInAs: 'ann'});
  await phone.press('Promos');
  await phone.waitUntilVisible('Promotions & Rewards');
  // Both the responses and the client's reaction to them must be over before the check. A text
  // that has not appeared yet counts as hidden, so without the pause the test could pass before a
  // misplaced message had time to show.
  await expect.poll(() => sandbox.control.delayedRequestCount).toBe(0);
  await new Promise(resolve => setTimeout(resolve, 1500));
  await phone.waitUntilHidden("LET'S GO");
  await phone.press("Pick 'Em");
  await phone.waitUntilVisible("LET'S GO");
});

test('a damaged picture of a server leaves the client as it is, at this start and the next', async ({
  phone,
  sandbox,
}) => {
  const body = '<svg viewBox="0 0 9 9"><defs><path d="none"/></defs></svg>';
  sandbox.control.mockNextResponse('GET', '/media/leagues/nba.svg', {status: 200, body, times: 99});
  for (let start = 0; start < 2; start += 1) {
    await phone.startAt('/?signedInAs=ann');
    await phone.waitUntilVisible('Alternate Projections');
  }
  // More than one request shows that the client asked for the picture again rather than once for
  // both starts. The 99 mocked responses are enough to keep each of these answers damaged.
  expect(sandbox.control.requests.filter(({path}) => path.endsWith('nba.svg')).length).toBeGreaterThan(1);
});

test('a client that was started without a network goes on as soon as there is one', async ({phone}) => {
  phone.start({isOnline: false});
  await phone.waitUntilVisible(
    "This needs an internet connection. Please try again when you're back online.",
  );
  await phone.waitUntilVisible('TRY TO RELOAD');
  // Nothing presses TRY TO RELOAD, so the client has to notice the network by itself.
  phone.player.setOnline(true);
  await phone.waitUntilVisible('SIGN UP');
});

test('a tapped message that launches the client leads where it points', async ({phone}) => {
  // The place travels as JSON text inside the message's data, so the client has to parse it before
  // it can open the entry.
  const place = {path: 'pastEntries', contestId: 'pick-em', entryId: 'e10'};
  phone.start({
    signedInAs: 'cleo',
    message: {messageId: 'm1', data: {action: 'deepLink', data: JSON.stringify(place)}},
  });
  await phone.waitUntilVisible('S. Umbergrim');
});

test("a tester's link launches the client on other servers, when the player agrees", async ({
  phone,
  sandbox,
}) => {
  phone.start({link: 'zarndfs://zurodizeroreruz?environment=qa1'});
  await phone.press('YES, SWITCH');
  await phone.waitUntilVisible('SIGN UP');
  expect(sandbox.control.requests.map(({environment}) => environment)).toContain('qa1');
});

test('the back button closes what was opened, and at last the client', async ({phone}) => {
  test.skip(phone.platform === 'ios', 'has none');
  phone.start();
  await phone.press('LOG IN');
  await phone.waitUntilVisible('Log In');
  // Who has paid can't leave before the outcome is known: there is still something to close.
  const payment = '@wallet/depositFunds/paymentProcessing';
  phone.open(payment);
  await phone.waitUntilVisible('Almost There...');
  phone.player.pressBack();
  // The first press must have no effect, and the pause gives a wrong reaction time to happen. The
  // test then closes the payment itself, so the second press meets Log In and the third leaves the
  // client.
  await new Promise(resolve => setTimeout(resolve, 300));
  await phone.getAppExport('navigation').dismissModal(payment);
  phone.player.pressBack();
  await phone.waitUntilHidden('Log In');
  phone.player.pressBack();
  await phone.waitForSystemEvent('leaves the client');
});

test('every tab opens, and every screen finds what it is made of', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  for (const tab of ['More Games', 'Entries', 'Recent Wins', 'Promos', "Pick 'Em"]) await phone.press(tab);
  Object.values<() => unknown>(phone.getAppExport('registeredComponents')).forEach(load => load());
});

test('what stands on the screen grows and shrinks with a phone that is unfolded and folded', async ({
  phone,
}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  // Waits until the font size differs from the one before the resize, so that no old layout is
  // measured. A width that leaves the size unchanged would therefore time out. The distance
  // between the tops of the two buttons covers the height of one and the gap below it.
  const sizesAt = async (width: number) => {
    const before = phone.player.getFontSize('SIGN UP');
    phone.player.resize({width, height: 840});
    await expect.poll(() => phone.player.getFontSize('SIGN UP')).not.toBe(before);
    const [button, next] = ['SIGN UP', 'LOG IN'].map(name => phone.player.getBounds(name));
    return {font: phone.player.getFontSize('SIGN UP'), button: next.y - button.y};
  };
  const unfolded = await sizesAt(704);
  const folded = await sizesAt(360);
  // Wider windows show a column of 480 points.
  expect(unfolded.font / folded.font).toBeCloseTo(480 / 360, 1);
  // The expected ratio is about 1.33. With a precision of one digit, a difference below 0.05
  // passes, so roughly 1.29 to 1.38.
  expect(unfolded.button / folded.button).toBeCloseTo(480 / 360, 1);

  // Pages that were turned stay in place.
  const [element, Carousel, Text] = ['createElement', 'Carousel', 'Text'].map(name =>
    phone.getAppExport(name),
  );
  const pages = ['ONE', 'TWO', 'THREE'].map(name => element(Text, {key: name}, name));
  const inSight = {containerStyle: {top: 200}};
  phone
    .getAppExport('navigation')
    .registerComponent('pages', () => () => element(Carousel, inSight, ...pages));
  phone.open('pages');
  const middles = () =>
    ['TWO', 'THREE'].map(name => {
      const {x, width} = phone.player.getBounds(name)!;
      return Math.round(x + width / 2);
    });
  await phone.drag('ONE', {x: -360});
  await phone.drag('TWO', {x: -360});
  await expect.poll(middles).toEqual([180 - 360, 180]);
  phone.player.resize({width: 704, height: 840});
  // The middle of the window is now 352, and a page is 480 wide. THREE is still centered at 352,
  // and TWO lies one page to the left, at -128.
  await expect.poll(middles).toEqual([352 - 480, 352]);
});

test('a client that gets a new window, as after a change of the display size, begins anew in it', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.press('More Games');
  await phone.waitUntilVisible('Trekline');
  phone.player.recreateWindow();
  await phone.waitUntilHidden('Trekline');
  await phone.press('Entries');
  await phone.waitUntilVisible('ENTRIES HISTORY');
});

test('a failure that nobody has caught is reported, and the client goes on', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const stop = phone.getAppExport('navigation').addListener('componentDidAppear', () => {
    // Unsubscribing before the throw keeps screens that appear later from failing too, which would
    // break the count of one error.
    stop();
    throw new Error('a bug');
  });
  await phone.press('Entries');
  await expect.poll(() => phone.errors).toHaveLength(1);
  expect(phone.errors.pop()).toMatch(/^Exception: .*a bug/);
  await phone.waitUntilVisible('ENTRIES HISTORY');
});
