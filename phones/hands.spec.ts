/*
 * Follows what a finger and the system can do to the app: leave it and come back, hold and pull
 * sheets, tap beneath a popup, turn pages and scroll rows. Each test starts signed in, brings the
 * app into a state through its exported functions or `phone.open`, and then acts through
 * `phone.player`. Positions are read through small functions instead of being stored, as the
 * screen moves between the steps, and only the value to compare with is kept.
 */
import {expect, test} from './phone';

test('what is told while the player is elsewhere is there when they are back, and all else is as they left it', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann');
  await phone.waitUntilVisible('Alternate Projections');
  const leaguesAt = () => phone.player.getBounds('NBA')!.y;
  // The position before any scrolling. Both later checks measure from it, so it must be read
  // before the drag.
  const before = leaguesAt();
  await phone.drag('Alternate Projections', {y: -400});
  await expect.poll(leaguesAt).toBeLessThan(before - 80);

  // The order matters from here on: the popup has to be requested while the app is away, or the
  // test would only show an ordinary popup.
  phone.player.leave();
  // Long enough for the animations' own memory to end.
  await new Promise(resolve => setTimeout(resolve, 2500));
  phone.getAppExport('showPopup')({title: 'Meanwhile', buttons: [{text: 'GOT IT'}]});
  // The client goes on for a while, and may draw what it tells.
  await new Promise(resolve => setTimeout(resolve, 300));
  phone.player.return();
  await phone.press('GOT IT');
  await phone.waitUntilHidden('Meanwhile');
  // Needs no poll: the popup is gone by now, and the list must not have moved at all in the
  // meantime.
  expect(leaguesAt()).toBeLessThan(before - 80);
});

test('after a flight, times are those of the new place', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann&screen=@wallet/transactionHistory');
  // Splits a line such as a day followed by " - 11:20PM" into day, time and half. It gives null
  // until the transactions have loaded, which the poll below waits for.
  const readTime = () => /^(\S+) - (\d+:\d+)([AP]M)$/m.exec(phone.player.getVisibleText());
  await expect.poll(readTime).not.toBeNull();
  const [text, day, time, half] = readTime()!;
  phone.player.leave();
  phone.player.setTimeZone('Asia/Kolkata');
  // The zone changes while the app is away, so the return is its occasion to notice.
  phone.player.return();
  await phone.waitUntilHidden(text);
  // Converts the time that was shown, reading it in the zone of the process that runs the test.
  // The phone must have started in the same zone for the two to agree.
  const there = new Date(`${day} ${time} ${half}`).toLocaleTimeString('en-US', {
    timeZone: 'Asia/Kolkata',
    timeStyle: 'short',
  });
  // Index 2 onwards holds the time and its half, so "04:50" and "AM" are compared as "04:50AM".
  // The formatted "4:50 AM" gets there by losing its space and gaining a zero.
  expect(readTime()!.slice(2).join('')).toBe(there.replace(/\s/, '').padStart(7, '0'));
});

test('what is told while a modal opens lies above it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  const tell = (title: string) => phone.getAppExport('showPopup')({title, buttons: [{text: `END ${title}`}]});
  tell('FIRST');
  await phone.waitUntilVisible('FIRST');
  // The modal is still opening when the second popup is requested. The press on "END SECOND" then
  // needs that popup to be within reach.
  phone.open('@profile/editUsername');
  tell('SECOND');
  await phone.press('END SECOND');
  await phone.waitUntilHidden('SECOND');
});

test('what opens or closes while a finger holds a sheet waits until it is let go', async ({phone}) => {
  test.skip(phone.platform === 'android', 'has no sheets to pull');
  await phone.startAt('/?signedInAs=ann&screen=@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // Surrounds a change with a hold. The pauses let the app notice the finger first, and then give
  // the change time to go wrong while the finger is still down.
  const whileHeld = async (change: () => void) => {
    phone.player.holdSheet();
    await new Promise(resolve => setTimeout(resolve, 100));
    change();
    await new Promise(resolve => setTimeout(resolve, 300));
    phone.player.releaseSheet();
  };
  // Tries the wait in both directions: here something opens over the held sheet, and further down
  // the held sheet itself is dismissed.
  await whileHeld(() => phone.open('@multiLine/rules'));
  await phone.press('CLOSE');
  await phone.waitUntilHidden('CLOSE');
  await whileHeld(() => phone.getAppExport('navigation').dismissModal('@profile/editUsername'));
  await phone.waitUntilHidden('SAVE & CLOSE');

  phone.open('@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // Touches the sheet without moving it and then pulls it down. Opening the rules afterwards shows
  // that neither gesture keeps later modals waiting.
  phone.player.holdSheet();
  phone.player.releaseSheet();
  phone.player.pullDownSheet();
  await phone.waitUntilHidden('SAVE & CLOSE');
  phone.open('@multiLine/rules');
  await phone.press('CLOSE');
});

test('what stands already stays above a modal that opens', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.player.setOnline(false);
  await phone.waitUntilVisible('No internet connection.');
  phone.open('@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // Asked again after the modal's button is visible, since the same check before it would say
  // nothing about what lies above.
  await phone.waitUntilVisible('No internet connection.');
});

test('what was told before the connection broke can still be read', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  // Stays until it is closed, so that both banners are on the screen together.
  phone.getAppExport('showNagAlert')({
    type: 'success',
    i18nKey: 'wallet.withdrawals.success',
    autoDismiss: false,
  });
  await phone.waitUntilVisible('Your withdrawal request is confirmed.');
  phone.player.setOnline(false);
  const offline = () => phone.player.getBounds('No internet connection.')?.y;
  // Waits for the banner to exist and to start lower than 90 points, where it leaves the
  // confirmation free.
  await expect.poll(offline).toBeGreaterThan(90);
  // The connection is still broken, so closing the confirmation must not take the other banner
  // with it.
  await phone.press('Close');
  await phone.waitUntilHidden('Your withdrawal request is confirmed.');
  await phone.waitUntilVisible('No internet connection.');
});

test('a finger pulls sheets down', async ({phone}) => {
  test.skip(phone.platform === 'android', 'has none');
  await phone.startAt('/?signedInAs=ann&screen=@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  // True means that the pull found a sheet to move. That the sheet then closes is a separate step,
  // which the next line waits for.
  expect(phone.player.pullDownSheet()).toBe(true);
  await phone.waitUntilHidden('SAVE & CLOSE');
});

test('a finger finds nothing beneath a popup', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.getAppExport('showPopup')({title: 'HELLO', buttons: [{text: 'GOT IT'}]});
  await phone.waitUntilVisible('GOT IT');
  // The obstacle's description contains the popup's title, so this fails if something other than
  // the popup is in the way.
  await expect.poll(() => phone.player.getObstacle('Promos')).toContain('"HELLO" covers it');
});

test('a finger turns pages and moves rows, the leagues make room for a list that it scrolls, and a game is found where it was opened', async ({
  phone,
  sandbox,
}) => {
  // Makes entries for the positions 3 to 8, each with 50 more questions than its position. The row
  // is then long enough to scroll, and "53" finds the first added game.
  const laterGames = [3, 4, 5, 6, 7, 8].map(place => [
    place,
    {gameId: `g${place}`, numQuestions: 50 + place},
  ]);
  // Applies to the first load alone, so the next fetch returns the short row again.
  sandbox.control.mockNextResponse('GET', '/api/v1/contests/multiLine/:contestId', {
    change: {data: {multiLineContest: {sections: {0: {gameFilters: Object.fromEntries(laterGames)}}}}},
  });
  await phone.startAt('/?signedInAs=ann');
  await phone.waitUntilVisible('Alternate Projections');
  await phone.drag('GTW @ EMB', {x: -300});
  await phone.drag('53', {x: -300});
  // Many games begin at once, and the row has no end any more where it stands.
  sandbox.control.emit('cbeContestUpdated', {contestId: 'pick-em'});
  await phone.waitUntilHidden('53');
  // The row has to follow its new, nearer end. With the old offset, this game would stay left of
  // the screen.
  await expect.poll(() => phone.player.getBounds('HAR @ LVC').x).toBeGreaterThan(0);

  const leaguesAt = () => phone.player.getBounds('NBA')!.y;
  const before = leaguesAt();
  await phone.drag('Play Whirlo', {y: -80});
  // Asks for 20 points although the finger moves 80, as part of a drag can be spent before the
  // content follows.
  await expect.poll(leaguesAt).toBeLessThan(before - 20);
  if (phone.platform === 'ios') {
    expect(phone.player.pressStatusBar()).toBe(true);
    await expect.poll(leaguesAt).toBe(before);
  }

  await phone.press('More Games');
  const game = 'The Daily Eight';
  await phone.drag('Level 2 unlocks 1 Golden Wheel', {y: -99_999});
  // On a busy machine the page may still grow, and a press would scroll it.
  const isAtEnd = () => !phone.player.getObstacle(game) && !phone.player.drag(game, {y: -99_999});
  await expect.poll(isAtEnd).toBe(true);
  // Read only once the page has come to rest, or the comparison after the way back would be with a
  // passing position.
  const gameAt = phone.player.getBounds(game)!.y;
  await phone.press(game);
  await phone.waitUntilVisible('Back');
  await phone.press('Back');
  await expect.poll(() => phone.player.getBounds(game)?.y).toBe(gameAt);
  await phone.drag(game, {y: 99_999});
  await phone.drag('Welcome', {x: -200});
  await phone.press('Whirlo');
  await phone.waitUntilVisible('CLOSE');
});
