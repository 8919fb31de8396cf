import {expect, test} from './phone';

test('a squad is drafted with a finger that feels it, paid for, followed, and refunded when a player is called off', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  phone.locate();
  phone.take('goToSquadContest')({contestId: 'trekline', componentId: '@NavigationRoots/Lobby'});
  await phone.press('CLOSE');
  await phone.sees('The more they score, the more you win!');

  const players = new Map(
    sandbox.world.questions
      .ofContest('trekline')
      .filter(({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS')
      .map(({performance: {athlete}}) => [athlete.team, `${athlete.firstName} ${athlete.lastName}`]),
  );
  const [first, second, last] = players.values();
  for (const name of [first!, second!]) await phone.press(name);
  await phone.notices('feels medium');
  await phone.fill('Search NBA...', last!);
  // Beside its keyboard the squad would leave no room for whom it finds.
  await phone.misses('CLEAR ALL');
  await phone.press(last!);
  await expect.poll(() => phone.player.placeOf('CONTINUE')?.y).toBeGreaterThan(650);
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
  await phone.sees(success);
  await phone.press('Back');
  // No message tells the phone of them.
  await phone.press('Promos');
  await phone.sees('750 / 2,000 XP');
  await phone.press('Entries');
  await phone.press('Trekline');
  await phone.sees('$13.50 - $150');

  const {world, control} = sandbox;
  const [entry] = world.entries.ofPlayer(world.accounts.withUsername('Ann')!);
  while (entry!.status === 'open') control.clock({minutes: 15});
  await phone.sees('LIVE');
  world.questions.change(entry!.picks.at(-1)!.question, {status: 'canceled'});
  await phone.sees('CANCEL');
  await phone.misses(success);
  await phone.press('Close');
  control.clock({hours: 30});
  await phone.sees('No Open Entries');
  await phone.press('ENTRIES HISTORY');
  await phone.sees('CANCEL');
  await phone.sees('$250');
});
