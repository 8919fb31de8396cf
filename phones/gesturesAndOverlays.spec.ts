/*
 * Checks how popups, modals, sheets, banners and scroll positions behave when something disturbs
 * them, such as a stay in the background, a finger on a sheet or a lost connection. The tests open
 * overlays through functions that the app exports, and play the system's part through
 * `phone.player`, which leaves and returns, changes the time zone, goes offline or holds a sheet.
 * They then wait for texts, or compare bounds that they read before the disturbance.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test} from './phone';

test('a popup that opens in the background appears when the player returns, and the lobby stays scrolled', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann');
  await phone.waitUntilVisible('Alternate Projections');
  const getLeaguesY = () => phone.player.getBounds('NBA')!.y;
  const initialLeaguesY = getLeaguesY();
  await phone.drag('Alternate Projections', {y: -400});
  // Proves that the lobby has really scrolled. The last line of the test asks for the same
  // distance, which a lobby that jumped back to the top would miss.
  await expect.poll(getLeaguesY).toBeLessThan(initialLeaguesY - 80);

  phone.player.leave();
  // After two seconds, Reanimated discards the final values of animations, even if the paused app hasn't rendered them.
  await wait(2500);
  phone.getAppExport('showPopup')({title: 'In background', buttons: [{text: 'GOT IT'}]});
  // Apps continue to run for a while in the background, so the popup may already render.
  await wait(300);
  phone.player.return();
  await phone.press('GOT IT');
  await phone.waitUntilHidden('In background');
  expect(getLeaguesY()).toBeLessThan(initialLeaguesY - 80);
});

test('transactions show their times in the new time zone when the player returns after a flight', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann&screen=@wallet/transactionHistory');
  // Matches a whole line, such as a day followed by " - 07:05PM", and captures the day, the time
  // and the half of the day separately. The first transaction on the screen is the one compared.
  const matchDateTime = () => /^(\S+) - (\d+:\d+)([AP]M)$/m.exec(phone.player.getVisibleText());
  await expect.poll(matchDateTime).not.toBeNull();
  const [text, day, time, period] = matchDateTime()!;
  phone.player.leave();
  phone.player.setTimeZone('Asia/Kolkata');
  phone.player.return();
  // Without this wait, the match below could still find the old time.
  await phone.waitUntilHidden(text);
  // A string without a zone is read in the zone of the test's own process, so the expected time is
  // right if the phone starts in that zone too.
  const newTime = new Date(`${day} ${time} ${period}`).toLocaleTimeString('en-US', {
    timeZone: 'Asia/Kolkata',
    timeStyle: 'short',
  });
  // Brings both times to one form: "9:35 AM" loses its space, which may be a special one that `\s`
  // also matches, and "9:35AM" is padded to the seven characters of "09:35AM". The day isn't
  // compared.
  expect(matchDateTime()!.slice(2).join('')).toBe(newTime.replace(/\s/, '').padStart(7, '0'));
});

test('a popup that opens together with a modal appears in front of it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  const showPopup = (title: string) =>
    phone.getAppExport('showPopup')({title, buttons: [{text: `CLOSE ${title}`}]});
  showPopup('FIRST');
  await phone.waitUntilVisible('FIRST');
  // Nothing waits between this call and the next, so the modal and the second popup open at the
  // same time.
  phone.openModal('@profile/editUsername');
  showPopup('SECOND');
  await phone.press('CLOSE SECOND');
  await phone.waitUntilHidden('SECOND');
});

test('modals wait to open or close until the player stops dragging a sheet', async ({phone}) => {
  test.skip(phone.platform === 'android', 'Android has no sheets');
  await phone.startAt('/?signedInAs=ann&screen=@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // Calls `navigate` in the middle of a hold: 100 ms after the finger goes down and 300 ms before
  // it lets go. The callers check the outcome only after the release, so a request that was
  // dropped instead of postponed makes them fail.
  const runWhileHoldingSheet = async (navigate: () => void) => {
    phone.player.holdSheet();
    await wait(100);
    navigate();
    await wait(300);
    phone.player.releaseSheet();
  };
  await runWhileHoldingSheet(() => phone.openModal('@multiLine/rules'));
  await phone.press('CLOSE');
  await phone.waitUntilHidden('CLOSE');
  // The rules are closed by now, so this dismisses the sheet that is being held.
  await runWhileHoldingSheet(() => phone.getAppExport('navigation').dismissModal('@profile/editUsername'));
  await phone.waitUntilHidden('SAVE & CLOSE');

  phone.openModal('@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // A hold that ends at once, followed by a pull that closes the sheet, must leave nothing
  // waiting. If the app still believed that a finger was down, the modal opened next would never
  // appear.
  phone.player.holdSheet();
  phone.player.releaseSheet();
  phone.player.pullDownSheet();
  await phone.waitUntilHidden('SAVE & CLOSE');
  phone.openModal('@multiLine/rules');
  await phone.press('CLOSE');
});

test('the offline banner stays in front when a modal opens', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.player.setOnline(false);
  await phone.waitUntilVisible('No internet connection.');
  phone.openModal('@profile/editUsername');
  // The modal has to be there first, or the check of the banner would pass with the state from
  // before it opened.
  await phone.waitUntilVisible('SAVE & CLOSE');
  await phone.waitUntilVisible('No internet connection.');
});

test('the offline banner appears below an open banner instead of covering it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  // Without `autoDismiss: false`, the banner could close by itself before the positions are
  // compared.
  phone.getAppExport('showNagAlert')({
    type: 'success',
    i18nKey: 'wallet.withdrawals.success',
    autoDismiss: false,
  });
  await phone.waitUntilVisible('Your withdrawal request is confirmed.');
  phone.player.setOnline(false);
  const getOfflineBannerY = () => phone.player.getBounds('No internet connection.')?.y;
  // The offline banner has no bounds until it appears, hence the poll. A start below 90 points
  // leaves room for the banner above it.
  await expect.poll(getOfflineBannerY).toBeGreaterThan(90);
  await phone.press('Close');
  await phone.waitUntilHidden('Your withdrawal request is confirmed.');
  await phone.waitUntilVisible('No internet connection.');
});

test('pulling a sheet down closes it', async ({phone}) => {
  test.skip(phone.platform === 'android', 'Android has no sheets');
  await phone.startAt('/?signedInAs=ann&screen=@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  expect(phone.player.pullDownSheet()).toBe(true);
  await phone.waitUntilHidden('SAVE & CLOSE');
});

test('a popup blocks taps on the screen behind it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.getAppExport('showPopup')({title: 'HELLO', buttons: [{text: 'GOT IT'}]});
  await phone.waitUntilVisible('GOT IT');
  // `getObstacle` tells what would catch a tap on the element, so the test can name the popup
  // without pressing anything.
  await expect.poll(() => phone.player.getObstacle('Promos')).toContain('"HELLO" covers it');
});

test('the player can scroll the lobby and its games, and returns from a game to the same scroll position', async ({
  phone,
  sandbox,
}) => {
  // Adds games at the positions 3 to 8 with 53 to 58 questions. These counts are visible in the
  // row, so "53" serves as the name of the game at position 3.
  const laterGames = [3, 4, 5, 6, 7, 8].map(index => [
    index,
    {gameId: `g${index}`, numQuestions: 50 + index},
  ]);
  // Changes one response only. The refetch that the event below causes therefore gets the row
  // without the added games.
  sandbox.control.mockNextResponse('GET', '/api/v1/contests/multiLine/:contestId', {
    change: {data: {multiLineContest: {sections: {0: {gameFilters: Object.fromEntries(laterGames)}}}}},
  });
  await phone.startAt('/?signedInAs=ann');
  await phone.waitUntilVisible('Alternate Projections');
  await phone.drag('GTW @ EMB', {x: -300});
  await phone.drag('53', {x: -300});
  // The refetched row has fewer games, so it's shorter than its scroll offset.
  sandbox.control.emit('cbeContestUpdated', {contestId: 'pick-em'});
  await phone.waitUntilHidden('53');
  // A position right of the screen's left edge shows that the row has moved back from its old
  // offset, which lay beyond its new end.
  await expect.poll(() => phone.player.getBounds('HAR @ LVC').x).toBeGreaterThan(0);

  const getLeaguesY = () => phone.player.getBounds('NBA')!.y;
  const initialLeaguesY = getLeaguesY();
  await phone.drag('Play Whirlo', {y: -80});
  await expect.poll(getLeaguesY).toBeLessThan(initialLeaguesY - 20);
  if (phone.platform === 'ios') {
    // A tap on the status bar is the iOS gesture for scrolling to the top, so the leagues must
    // return to exactly where they began.
    expect(phone.player.pressStatusBar()).toBe(true);
    await expect.poll(getLeaguesY).toBe(initialLeaguesY);
  }

  await phone.press('More Games');
  const game = 'The Daily Eight';
  await phone.drag('Level 2 unlocks 1 Golden Wheel', {y: -99_999});
  // On a busy machine, the page may still grow. Pressing the game would then scroll to it.
  const isAtEnd = () => !phone.player.getObstacle(game) && !phone.player.drag(game, {y: -99_999});
  await expect.poll(isAtEnd).toBe(true);
  const gameY = phone.player.getBounds(game)!.y;
  await phone.press(game);
  await phone.waitUntilVisible('Back');
  await phone.press('Back');
  await expect.poll(() => phone.player.getBounds(game)?.y).toBe(gameY);
  // Drags far beyond the page's length to get back to its top, then sideways, to see that both
  // directions still work after the return.
  await phone.drag(game, {y: 99_999});
  await phone.drag('Welcome', {x: -200});
  await phone.press('Whirlo');
  await phone.waitUntilVisible('CLOSE');
});
