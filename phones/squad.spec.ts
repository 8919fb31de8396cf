/*
 * Plays one contest from the lobby to the refund as a single scenario, in which later steps build
 * on the state that earlier ones left. The test works from two sides: `phone` taps and reads the
 * app, while `sandbox` supplies the athletes to pick, moves the clock and cancels a question. The
 * entry placed through the app is looked up again in the sandbox's world, so that changes made
 * there have to reach the screen.
 */
import {expect, test} from './phone';

test('the player can pick a squad, submit it, and follow it live, and gets a refund when a pick is canceled', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.mockAllowedLocation();
  phone.getAppExport('goToSquadContest')({contestId: 'trekline', componentId: '@NavigationRoots/Lobby'});
  await phone.press('CLOSE');
  await phone.waitUntilVisible('The more they score, the more you win!');

  // The map is keyed by team, so a later athlete of a team replaces the earlier one, and the names
  // taken below belong to different teams.
  const athletesByTeam = new Map(
    sandbox.world.questions
      .findByContest('trekline')
      .filter(({performance: {game, statistic}}) => game.league.id === 'nba' && statistic.id === 'POINTS')
      .map(({performance: {athlete}}) => [athlete.team, `${athlete.firstName} ${athlete.lastName}`]),
  );
  const [firstAthlete, secondAthlete, lastAthlete] = athletesByTeam.values();
  for (const name of [firstAthlete!, secondAthlete!]) await phone.press(name);
  await phone.waitForSystemEvent('feels medium');
  await phone.fill('Search NBA...', lastAthlete!);
  // The squad bar would cover the search results above the keyboard.
  await phone.waitUntilHidden('CLEAR ALL');
  await phone.press(lastAthlete!);
  // While the button is absent, the value is undefined, the comparison fails, and the poll tries
  // again.
  await expect.poll(() => phone.player.getBounds('CONTINUE')?.y).toBeGreaterThan(650);
  await phone.press('CONTINUE');
  await phone.press('OTHER');
  if (phone.platform === 'android') {
    const expectFocus = () => expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
    await expectFocus();
    // The empty field is narrow. Pressing the currency sign must reopen the keyboard, too.
    await phone.pressBack();
    await phone.press('$');
    await expectFocus();
  }
  await phone.fill('ENTRY AMOUNT:', '7.5');
  await phone.press('CHOOSE AMOUNT');
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  const success = 'Your entry was successfully submitted. To Review, go to the My Entries page.';
  await phone.waitUntilVisible(success);
  await phone.press('Back');
  // The phone receives no push notifications, so the app fetches the new points only when this tab opens.
  await phone.press('Promos');
  await phone.waitUntilVisible('750 / 2,000 XP');
  await phone.press('Entries');
  await phone.press('Trekline');
  await phone.waitUntilVisible('$13.50 - $150');

  const {world, control} = sandbox;
  const [entry] = world.entries.findByPlayer(world.accounts.findByUsername('Ann')!);
  // The loop ends because advancing the clock changes this same `entry` object. With steps of 15
  // minutes, the clock stops at most 15 minutes after the entry has closed.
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
