/*
 * Covers what happens around the launch of the app: edition, login, network, links, window changes
 * and uncaught errors. A test usually prepares the sandbox or the start options, launches the app
 * with `phone.start`, and then waits for texts that identify the screen. The phone's stored data
 * survives another `start` but not the credentials after `reinstall`. Because the app runs on
 * while a test waits, changing values are polled, and fixed waits are kept for reactions that must
 * not occur.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test} from './phone';

test('the edition depends on the installed app, not on the JavaScript bundle', async ({phone}) => {
  phone.start({signedInAs: 'ann', edition: 'sports_tessel'});
  await phone.waitUntilVisible('Lobby');
  await phone.waitUntilHidden('More Games');
  phone.start({edition: 'zarn_dfs'});
  await phone.waitUntilVisible('More Games');
});

test('a player stays logged in after a restart', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  await phone.logIn('ann');
  phone.start();
  await phone.waitUntilVisible('Promos');
});

test('a reinstalled app ignores the credentials of the previous installation', async ({phone}) => {
  phone.start();
  await phone.logIn('ann');
  phone.reinstall();
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
});

test('a player whose session ended in the background returns to the login', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  // Clearing the array in place ends the session on the server's side while the app still believes
  // it is logged in. Leaving and returning makes the app find out.
  sandbox.world.players.length = 0;
  phone.player.leaveAppAndReturn();
  await phone.waitUntilVisible('Your session has ended. Please log in again.');
  await phone.press('LOG IN');
  // The banner would cover the back button.
  await phone.waitUntilHidden('Your session has ended. Please log in again.');
});

test('a marketing popup that loads while another tab is open appears when the player returns to the lobby', async ({
  phone,
  sandbox,
}) => {
  // The popup and the delay are set up before `start`, because the app may request popups as soon
  // as it launches.
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  // The response must arrive after the player has opened the other tab, even on a busy machine.
  sandbox.control.mockNextResponse('POST', '/api/v1/communication/popups/next', {delay: 3000, times: 2});
  phone.start({signedInAs: 'ann'});
  await phone.press('Promos');
  await phone.waitUntilVisible('Promotions & Rewards');
  await expect.poll(() => sandbox.control.delayedRequestCount).toBe(0);
  // The responses have arrived by now, but a popup in the wrong tab might need a moment to show.
  // `waitUntilHidden` alone would be satisfied at once.
  await wait(1500);
  await phone.waitUntilHidden("LET'S GO");
  await phone.press("Pick 'Em");
  await phone.waitUntilVisible("LET'S GO");
});

test("an invalid SVG from the server doesn't crash the app, even after a restart", async ({
  phone,
  sandbox,
}) => {
  const body = '<svg viewBox="0 0 9 9"><defs><path d="none"/></defs></svg>';
  // `times` is far higher than the two starts need, so a repeated request doesn't get an intact
  // picture by chance.
  sandbox.control.mockNextResponse('GET', '/media/leagues/nba.svg', {status: 200, body, times: 99});
  for (let start = 0; start < 2; start += 1) {
    await phone.startAt('/?signedInAs=ann');
    await phone.waitUntilVisible('Alternate Projections');
  }
  expect(sandbox.control.requests.filter(({path}) => path.endsWith('nba.svg')).length).toBeGreaterThan(1);
});

test('an app that was started offline finishes loading when the phone goes online', async ({phone}) => {
  phone.start({isOnline: false});
  await phone.waitUntilVisible(
    "This needs an internet connection. Please try again when you're back online.",
  );
  await phone.waitUntilVisible('TRY TO RELOAD');
  // The test doesn't tap TRY TO RELOAD: going online has to be enough.
  phone.player.setOnline(true);
  await phone.waitUntilVisible('SIGN UP');
});

test('tapping a push notification launches the app and opens the linked entry', async ({phone}) => {
  const link = {path: 'pastEntries', contestId: 'pick-em', entryId: 'e10'};
  phone.start({
    signedInAs: 'cleo',
    message: {messageId: 'm1', data: {action: 'deepLink', data: JSON.stringify(link)}},
  });
  await phone.waitUntilVisible('S. Umbergrim');
});

test('a link for testers switches the app to other servers after a confirmation', async ({
  phone,
  sandbox,
}) => {
  phone.start({link: 'zarndfs://zurodizeroreruz?environment=qa1'});
  await phone.press('YES, SWITCH');
  await phone.waitUntilVisible('SIGN UP');
  // `toContain` leaves room for requests to other servers, such as those sent before the player
  // confirmed.
  expect(sandbox.control.requests.map(({environment}) => environment)).toContain('qa1');
});

test("Android's back button closes the open screen and then the app, but not a payment in progress", async ({
  phone,
}) => {
  test.skip(phone.platform === 'ios', 'iOS has no back button');
  phone.start();
  await phone.press('LOG IN');
  await phone.waitUntilVisible('Log In');
  // The player can't close this screen before the outcome of the payment is known.
  const paymentScreen = '@wallet/depositFunds/paymentProcessing';
  phone.openModal(paymentScreen);
  await phone.waitUntilVisible('Almost There...');
  phone.player.pressBack();
  // If the back button did close the payment, it would happen within this time. Afterwards the
  // test dismisses the screen in the app's place, which leaves one press for Log In and one for
  // leaving the app.
  await wait(300);
  await phone.getAppExport('navigation').dismissModal(paymentScreen);
  phone.player.pressBack();
  await phone.waitUntilHidden('Log In');
  phone.player.pressBack();
  await phone.waitForSystemEvent('leaves the app');
});

test('every tab opens, and the module of every screen loads', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  for (const tab of ['More Games', 'Entries', 'Recent Wins', 'Promos', "Pick 'Em"]) await phone.press(tab);
  // Runs the loader of each registered screen, including those that no tab leads to. A module that
  // throws while loading fails the test.
  Object.values<() => unknown>(phone.getAppExport('registeredComponents')).forEach(load => load());
});

test('texts and buttons scale when the phone is unfolded and folded, and a carousel stays on its page', async ({
  phone,
}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  // The previous font size is read before the resize, and the poll waits for it to change. Calling
  // this with a width that gives the same size would fail, so the widths must alternate between
  // wide and narrow.
  const resizeAndMeasure = async (width: number) => {
    const previousFontSize = phone.player.getFontSize('SIGN UP');
    phone.player.resize({width, height: 840});
    await expect.poll(() => phone.player.getFontSize('SIGN UP')).not.toBe(previousFontSize);
    const [signUpButton, logInButton] = ['SIGN UP', 'LOG IN'].map(name => phone.player.getBounds(name));
    return {fontSize: phone.player.getFontSize('SIGN UP'), buttonDistance: logInButton.y - signUpButton.y};
  };
  const unfolded = await resizeAndMeasure(704);
  const folded = await resizeAndMeasure(360);
  // In wide windows, the app fills a column that is 480 points wide.
  expect(unfolded.fontSize / folded.fontSize).toBeCloseTo(480 / 360, 1);
  expect(unfolded.buttonDistance / folded.buttonDistance).toBeCloseTo(480 / 360, 1);

  const [createElement, Carousel, Text] = ['createElement', 'Carousel', 'Text'].map(name =>
    phone.getAppExport(name),
  );
  const pages = ['ONE', 'TWO', 'THREE'].map(name => createElement(Text, {key: name}, name));
  const CarouselScreen = () => createElement(Carousel, {containerStyle: {top: 200}}, ...pages);
  // `registerComponent` takes a function that returns the component, not the component itself.
  phone.getAppExport('navigation').registerComponent('carouselScreen', () => CarouselScreen);
  phone.openModal('carouselScreen');
  // Neighboring pages are measured together: one center shows which page is in view, and the other
  // shows that the pages are spaced by their width.
  const getPageCenters = () =>
    ['TWO', 'THREE'].map(name => {
      const {x, width} = phone.player.getBounds(name)!;
      return Math.round(x + width / 2);
    });
  await phone.drag('ONE', {x: -360});
  await phone.drag('TWO', {x: -360});
  // In a window of 360, the center is 180. After two drags of one page each, THREE is there and
  // TWO is one page to the left, at -180.
  await expect.poll(getPageCenters).toEqual([180 - 360, 180]);
  phone.player.resize({width: 704, height: 840});
  // The center moves to 352 and the page width grows to 480, so TWO belongs at -128. A scroll
  // offset kept from the narrow layout would put both pages elsewhere.
  await expect.poll(getPageCenters).toEqual([352 - 480, 352]);
});

test('the app returns to its first screen when the OS recreates its window', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.press('More Games');
  await phone.waitUntilVisible('Trekline');
  phone.player.recreateWindow();
  // Trekline was visible in the More Games tab, so its absence shows that the tab was not
  // restored. Opening Entries then proves that the new window reacts to taps.
  await phone.waitUntilHidden('Trekline');
  await phone.press('Entries');
  await phone.waitUntilVisible('ENTRIES HISTORY');
});

test('an uncaught error is reported, and the app keeps running', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const unsubscribe = phone.getAppExport('navigation').addListener('componentDidAppear', () => {
    // The listener removes itself first, so it throws once even though more screens may appear.
    unsubscribe();
    throw new Error('a bug');
  });
  await phone.press('Entries');
  await expect.poll(() => phone.errors).toHaveLength(1);
  // `pop` also takes the expected error off the phone's list. As the dot doesn't match line
  // breaks, the message must be in the first line of the report.
  expect(phone.errors.pop()).toMatch(/^Exception: .*a bug/);
  await phone.waitUntilVisible('ENTRIES HISTORY');
});
