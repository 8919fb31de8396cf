import {expect, test} from './phone';

test('a squad is drafted with a finger that feels it, and paid for with an amount that is typed', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  phone.open('@squad/contest', {contestId: 'trekline'});
  await phone.press('CLOSE');
  await phone.sees('The more they score, the more you win!');

  const players = new Map(
    sandbox.world.questions
      .ofContest('trekline')
      .filter(({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS')
      .map(({performance: {athlete}}) => [athlete.team, `${athlete.firstName} ${athlete.lastName}`]),
  );
  for (const name of [...players.values()].slice(0, 3)) await phone.press(name);
  await phone.notices('feels medium');
  await phone.press('CONTINUE');
  await phone.press('OTHER');
  if (phone.platform === 'android') {
    // The keyboard goes away, and the field is empty and narrow.
    phone.player.pressBack();
    await phone.press('$');
    expect(phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  }
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await phone.press('CHOOSE AMOUNT');
  await phone.sees('$7.50');
  expect(phone.faults).toEqual([]);
});
