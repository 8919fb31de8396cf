import {expect, test} from './phone';

test('a squad is drafted with a finger that feels it, paid for, followed, and refunded when a player is called off', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.mockAllowedLocation();
  phone.getAppExport('goToSquadContest')({contestId: 'trekline', componentId: '@NavigationRoots/Lobby'});
  await phone.press('CLOSE');
  await phone.waitUntilVisible('The more they score, the more you win!');

  const players = new Map(
    sandbox.world.questions
      .findByContest('trekline')
      .filter(({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS')
      .map(({performance: {athlete}}) => [athlete.team, `${athlete.firstName} ${athlete.lastName}`]),
  );
  const [first, second, last] = players.values();
  for (const name of [first!, second!]) await phone.press(name);
  await phone.waitForSystemEvent('feels medium');
  await phone.fill('Search NBA...', last!);
  // Beside its keyboard the squad would leave no room for whom it finds.
  await phone.waitUntilHidden('CLEAR ALL');
  await phone.press(last!);
  await expect.poll(() => phone.player.getBounds('CONTINUE')?.y).toBeGreaterThan(650);
  await phone.press('CONTINUE');
  await phone.press('OTHER');
  if (phone.platform === 'android') {
    const canType = () => expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
    await canType();
    // The keyboard goes away, and the field is empty and narrow.
    await phone.pressBack();
    await phone.press('$');
    await canType();
  }
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await phone.press('CHOOSE AMOUNT');
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  const success = 'Your entry was successfully submitted. To Review, go to the My Entries page.';
  await phone.waitUntilVisible(success);
  await phone.press('Back');
  // No message tells the phone of them.
  await phone.press('Promos');
  await phone.waitUntilVisible('750 / 2,000 XP');
  await phone.press('Entries');
  await phone.press('Trekline');
  await phone.waitUntilVisible('$13.50 - $150');

  const {world, control} = sandbox;
  const [entry] = world.entries.findByPlayer(world.accounts.findByUsername('Ann')!);
  while (entry!.status === 'open') control.advanceClock({minutes: 15});
  await phone.waitUntilVisible('LIVE');
  world.questions.change(entry!.picks.at(-1)!.question, {status: 'canceled'});
  await phone.waitUntilVisible('CANCEL');
  await phone.waitUntilHidden(success);
  await phone.press('Close');
  control.advanceClock({hours: 30});
  await phone.waitUntilVisible('No Open Entries');
  await phone.press('ENTRIES HISTORY');
  await phone.waitUntilVisible('CANCEL');
  await phone.waitUntilVisible('$250');
});
