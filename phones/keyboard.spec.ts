/*
 * Checks on small phones that the keyboard and error banners leave visible what the player needs
 * while typing. `expectAboveKeyboard` compares an element's lower edge with the keyboard's top,
 * computed from the device table, and `expectFieldUncovered` waits for a banner over a field to
 * go. The tests use them along whole flows: signing up, entering a fee, searching for a squad,
 * depositing and proving an identity. The same table entry must describe the running phone, so the
 * tests start it with `model: 'small'`.
 */
import models from './layout/devices';
import {expect, test, type Phone} from './phone';

/** Expects that the keyboard doesn't cover the element. Only for tests with `model: 'small'`. */
async function expectAboveKeyboard(phone: Phone, name: string) {
  // Picks the entry for the platform, such as `ios-small`. Its keyboard starts at 667 - 260 = 407
  // points, and that of `android-small` at 640 - 300 = 340.
  const {screen, keyboard} = models[`${phone.platform}-small`];
  // Must come first, because `getBottom` takes the bounds apart and would throw for an element
  // that has none.
  await phone.waitUntilVisible(name);
  const getBottom = () => {
    const {y, height} = phone.player.getBounds(name);
    return y + height;
  };
  // Polls, as the element may still be moving up together with the keyboard. An element that ends
  // exactly at the keyboard's edge passes.
  await expect.poll(getBottom).toBeLessThanOrEqual(screen.height - keyboard);
}

/** Expects that a banner above the field closes early. By default, it would stay for ten seconds. */
const expectFieldUncovered = (phone: Phone, field: string) =>
  expect.poll(() => phone.player.getFieldObstacle(field), {timeout: 5000}).toBeUndefined();

test('the sign-up buttons stay above the keyboard, and editing a taken username closes its error banner', async ({
  phone,
}) => {
  phone.start({model: 'small'});
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'new@example.test');
  await phone.fill('CHOOSE A PASSWORD', 'letmein1');
  await expectAboveKeyboard(phone, 'SIGN UP');
  await phone.press('SIGN UP');
  await phone.fill('YOUR USERNAME', 'Cleo');
  await expectAboveKeyboard(phone, 'START PLAYING');
  await phone.press('START PLAYING');
  await phone.waitUntilVisible('This username already exists.');
  // Typing alone must close the banner, without another press on the button.
  await phone.fill('YOUR USERNAME', 'newcomer');
  await expectFieldUncovered(phone, 'YOUR USERNAME');
});

test('nothing covers the entry fee or the pay button while the player types the fee', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  phone.mockAllowedLocation();
  await phone.waitUntilVisible('Promos');
  await phone.waitUntilVisible('Alternate Projections');
  // Presses the first visible line that starts with "↓". It uses the line's whole text as the
  // name, so the test needn't know the multiplier.
  const pickUnder = () => {
    const lines: string[] = phone.player.getVisibleText().split('\n');
    return phone.press(lines.find(line => line.startsWith('↓'))!);
  };
  await pickUnder();
  // An entry needs athletes from two teams.
  await phone.press('GTW @ EMB');
  // The filter takes effect a little later. Without waiting for another game's team to go, the
  // second pick could come from the old list.
  await phone.waitUntilHidden('PAG');
  await pickUnder();
  await phone.press('View Entry');
  const events: string[] = [];
  // Replaces the app's logger with one that collects the names. It has to be in place before the
  // first tap on the field, or the count below would lack an event.
  phone.getAppExport('analytics').logEvent = async (name: string) => void events.push(name);
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await expectAboveKeyboard(phone, 'PLACE ENTRY');
  // On Android, this closes the keyboard, but the field keeps the focus.
  await phone.pressBack();
  // A press beside the field must bring the typing back, even though the field may never have lost
  // its focus.
  await phone.press('PAYOUT:');
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  // The first event is from the tap on the field, and the second from the tap next to it.
  expect(events.filter(name => name === 'entry_fee_keyboard_input')).toHaveLength(2);

  // The server's refusal is simulated for the next entry only. The app turns its code into the
  // message awaited below.
  const feeTooHigh = {status: 400, body: {code: 'contest.113', status: 400}};
  sandbox.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', feeTooHigh);
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  await phone.waitUntilVisible(
    'Entry fee entered exceeded the contest maximum. Please adjust and try again.',
  );
  // A lower fee answers the error, so its banner has to leave the field while the player is still
  // there.
  await phone.fill('ENTRY AMOUNT:', '5');
  await expectFieldUncovered(phone, 'ENTRY AMOUNT:');
  await phone.press('Close');

  await phone.press('GTW @ EMB');
  await phone.press('Play Whirlo');
  await phone.press('CLOSE');
  await phone.press('OVER');
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await phone.press('OVER');
  // The hint covers the picks, so it closes when the player presses its button again or enters an amount.
  const hint = 'Your entry amount is\nincluded in your payout';
  await phone.press('About payouts');
  await phone.waitUntilVisible(hint);
  await phone.press('About payouts');
  await phone.waitUntilHidden(hint);
  await phone.press('About payouts');
  await phone.waitUntilVisible(hint);
  // Does two things at once: it closes the hint and puts the focus into the amount.
  await phone.press('Other');
  await phone.waitUntilHidden(hint);
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  await phone.fill('ENTRY AMOUNT:', '7.5');
  // After the visit to Whirlo the button has a longer label, and it has to stay above the keyboard
  // as well.
  await expectAboveKeyboard(phone, 'PLACE ENTRY & SPIN');
});

test('searching for a squad keeps the search field and the results visible above the keyboard', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToSquadContest')({contestId: 'trekline', componentId: '@NavigationRoots/Lobby'});
  await phone.press('CLOSE');
  // Searches from the end for an NBA question on points, and takes its athlete as the one to look
  // for. The test needs at least one such question in the sandbox.
  const {athlete} = sandbox.world.questions
    .findByContest('trekline')
    .findLast(
      ({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS',
    )!.performance;
  await phone.drag('The more they score, the more you win!', {y: -50});
  await phone.fill('Search NBA...', athlete.lastName);
  await expectAboveKeyboard(phone, `${athlete.firstName} ${athlete.lastName}`);
  const backButton = phone.player.getBounds('Back');
  // The search field must start below the lower edge of the back button: with a button at 20 that
  // is 44 high, below 64.
  expect(phone.player.getBounds('Search NBA...').y).toBeGreaterThan(backButton.y + backButton.height);
  // The keyboard must still be open, or the measurements above would prove little.
  expect(phone.player.hasFocus('Search NBA...')).toBe(true);
  await phone.press('Clear search');
  await phone.waitUntilVisible('REBOUNDS');
  // The placeholder names the league, so it shows that the search now belongs to the new one.
  await phone.press('NFL');
  await phone.waitUntilVisible('Search NFL...');
});

test('pressing CUSTOM in a deposit reopens the closed keyboard, and the error for the amount stays visible above it', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@wallet/depositFunds');
  const expectFocus = () => expect.poll(() => phone.player.hasFocus('AMOUNT:')).toBe(true);
  await phone.press('CUSTOM');
  await expectFocus();
  await phone.pressBack();
  await phone.press('CUSTOM');
  await expectFocus();
  // Stays below the minimum, so the error appears while the keyboard is open. The 50 that follows
  // is valid, and submitting it ends the typing.
  await phone.fill('AMOUNT:', '5');
  await expectAboveKeyboard(phone, 'Min. deposit is $10');
  await phone.fill('AMOUNT:', '50', {submits: true});
  await expect.poll(() => phone.player.hasFocus('AMOUNT:')).toBe(false);
});

test('the keyboard covers no field of the identity check, and does not change the layout of the screens behind it', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ben', model: 'small'});
  await phone.waitUntilVisible('Promos');
  // Taken before the modal and its keyboard exist, for the comparison near the end.
  const layoutConstants = phone.getAppExport('navigation').constants();
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.press('PayPal');
  // A drag that starts on a field has to scroll the form. It must not count as a tap, which would
  // open the keyboard.
  await phone.drag('STREET ADDRESS', {y: -40});
  expect(phone.player.hasFocus('STREET ADDRESS')).toBe(false);
  const details = {
    'FIRST NAME': 'Ben',
    'LAST NAME': 'Example',
    'STREET ADDRESS': '1 Main Street',
    'ZIP CODE': '08601',
    CITY: 'Trenton',
  };
  // The fields are filled in the order in which they are written above. The ZIP code is a string,
  // as a number would lose its leading zero.
  for (const [field, text] of Object.entries(details)) await phone.fill(field, text);
  await phone.press('STATE');
  await phone.press('NJ');
  for (const [field, text] of Object.entries({Month: '02', Day: '28', Year: '1990'})) {
    await phone.fill(field, text);
  }
  await expectAboveKeyboard(phone, 'CONTINUE');
  // The chosen state is now the label of its field, so pressing it opens the choice again.
  // Choosing another state must not send the focus on to the date.
  await phone.press('NJ');
  await phone.press('NY');
  expect(phone.player.hasFocus('Month')).toBe(false);
  // On iOS, the open keyboard triggers new measurements of the screens behind the modal.
  expect(phone.getAppExport('navigation').constants()).toEqual(layoutConstants);
  await phone.press('CONTINUE');
  await phone.waitUntilVisible("Thanks! You've been verified.");
});
