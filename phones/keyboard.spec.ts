import models from './layout/devices';
import {expect, test, type Phone} from './phone';

/** On a small phone, above its keyboard. */
async function isInSight(phone: Phone, button: string) {
  const {screen, keyboard} = models[`${phone.platform}-small`];
  await phone.waitUntilVisible(button);
  const end = () => {
    const {y, height} = phone.player.getBounds(button);
    return y + height;
  };
  await expect.poll(end).toBeLessThanOrEqual(screen.height - keyboard);
}

/** A banner would lie over what is typed, for ten seconds. */
const obstacleGoes = (phone: Phone, field: string) =>
  expect.poll(() => phone.player.getFieldObstacle(field), {timeout: 5000}).toBeUndefined();

test('the keyboard leaves the button in sight that ends a step of the sign-up, and a name that was taken can be seen', async ({
  phone,
}) => {
  phone.start({model: 'small'});
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'new@example.test');
  await phone.fill('CHOOSE A PASSWORD', 'letmein1');
  await isInSight(phone, 'SIGN UP');
  await phone.press('SIGN UP');
  await phone.fill('YOUR USERNAME', 'Cleo');
  await isInSight(phone, 'START PLAYING');
  await phone.press('START PLAYING');
  await phone.waitUntilVisible('This username already exists.');
  await phone.fill('YOUR USERNAME', 'newcomer');
  await obstacleGoes(phone, 'YOUR USERNAME');
});

test('nothing covers the amount of a review that is typed, nor the button that pays', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  phone.mockAllowedLocation();
  await phone.waitUntilVisible('Promos');
  await phone.waitUntilVisible('Alternate Projections');
  const pickUnder = () => {
    const lines: string[] = phone.player.getVisibleText().split('\n');
    return phone.press(lines.find(line => line.startsWith('↓'))!);
  };
  await pickUnder();
  // An entry needs players of two teams.
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await pickUnder();
  await phone.press('View Entry');
  const events: string[] = [];
  phone.getAppExport('analytics').logEvent = async (name: string) => void events.push(name);
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await isInSight(phone, 'PLACE ENTRY');
  // On Android this puts the keyboard away, and the field keeps the focus.
  await phone.pressBack();
  await phone.press('PAYOUT:');
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  // One for the tap on the amount, one for that beside it.
  expect(events.filter(name => name === 'entry_fee_keyboard_input')).toHaveLength(2);

  const tooMuch = {status: 400, body: {code: 'contest.113', status: 400}};
  sandbox.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', tooMuch);
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  await phone.waitUntilVisible(
    'Entry fee entered exceeded the contest maximum. Please adjust and try again.',
  );
  await phone.fill('ENTRY AMOUNT:', '5');
  await obstacleGoes(phone, 'ENTRY AMOUNT:');
  await phone.press('Close');

  await phone.press('GTW @ EMB');
  await phone.press('Play Whirlo');
  await phone.press('CLOSE');
  await phone.press('OVER');
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await phone.press('OVER');
  // It would lie over the picks.
  const hint = 'Your entry amount is\nincluded in your payout';
  await phone.press('About payouts');
  await phone.waitUntilVisible(hint);
  await phone.press('About payouts');
  await phone.waitUntilHidden(hint);
  await phone.press('About payouts');
  await phone.waitUntilVisible(hint);
  await phone.press('Other');
  await phone.waitUntilHidden(hint);
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await isInSight(phone, 'PLACE ENTRY & SPIN');
});

test('whom a search finds for a squad stands above its keyboard and the field beneath the title, also before the first pick', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToSquadContest')({contestId: 'trekline', componentId: '@NavigationRoots/Lobby'});
  await phone.press('CLOSE');
  const {athlete} = sandbox.world.questions
    .findByContest('trekline')
    .findLast(
      ({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS',
    )!.performance;
  await phone.drag('The more they score, the more you win!', {y: -50});
  await phone.fill('Search NBA...', athlete.lastName);
  await isInSight(phone, `${athlete.firstName} ${athlete.lastName}`);
  const title = phone.player.getBounds('Back');
  expect(phone.player.getBounds('Search NBA...').y).toBeGreaterThan(title.y + title.height);
  expect(phone.player.hasFocus('Search NBA...')).toBe(true);
  await phone.press('Clear search');
  await phone.waitUntilVisible('REBOUNDS');
  await phone.press('NFL');
  await phone.waitUntilVisible('Search NFL...');
});

test('CUSTOM brings back a keyboard that was put away, which leaves in sight what is wrong', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.waitUntilVisible('Promos');
  phone.open('@wallet/depositFunds');
  const canType = () => expect.poll(() => phone.player.hasFocus('AMOUNT:')).toBe(true);
  await phone.press('CUSTOM');
  await canType();
  await phone.pressBack();
  await phone.press('CUSTOM');
  await canType();
  await phone.fill('AMOUNT:', '5');
  await isInSight(phone, 'Min. deposit is $10');
  await phone.fill('AMOUNT:', '50', {submits: true});
  await expect.poll(() => phone.player.hasFocus('AMOUNT:')).toBe(false);
});

test('the keyboard covers no field of the identity check, comes to those that are pressed, and moves nothing beneath', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ben', model: 'small'});
  await phone.waitUntilVisible('Promos');
  const sizes = phone.getAppExport('navigation').constants();
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.press('PayPal');
  await phone.drag('STREET ADDRESS', {y: -40});
  expect(phone.player.hasFocus('STREET ADDRESS')).toBe(false);
  const details = {
    'FIRST NAME': 'Ben',
    'LAST NAME': 'Example',
    'STREET ADDRESS': '1 Main Street',
    'ZIP CODE': '08601',
    CITY: 'Trenton',
  };
  for (const [field, text] of Object.entries(details)) await phone.fill(field, text);
  await phone.press('STATE');
  await phone.press('NJ');
  for (const [part, text] of Object.entries({Month: '02', Day: '28', Year: '1990'})) {
    await phone.fill(part, text);
  }
  await isInSight(phone, 'CONTINUE');
  await phone.press('NJ');
  await phone.press('NY');
  expect(phone.player.hasFocus('Month')).toBe(false);
  // iPhones now measure what lies beneath as well.
  expect(phone.getAppExport('navigation').constants()).toEqual(sizes);
  await phone.press('CONTINUE');
  await phone.waitUntilVisible("Thanks! You've been verified.");
});
