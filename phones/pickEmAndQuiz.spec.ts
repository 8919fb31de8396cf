import {setTimeout as wait} from 'node:timers/promises';

import {expect, test} from './phone';

test("pick'em lines stay in place when games lock or reopen, and searching hides the review bar", async ({
  phone,
  sandbox,
}) => {
  const {questions} = sandbox.world;
  const getNbaQuestions = () =>
    questions.findByContest('pick-em').filter(({performance: {game}}) => game.league.id === 'nba');
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.drag('Play Whirlo', {y: -99_999});
  const [firstGame] = getNbaQuestions()
    .map(({performance}) => performance.game)
    .sort((a, b) => a.start - b.start);
  const athletesOfOtherGames = getNbaQuestions()
    .filter(({performance}) => performance.game !== firstGame)
    .map(({performance: {athlete}}) => `${athlete.firstName} ${athlete.lastName}`);
  const getY = (name: string) => phone.player.getBounds(name)?.y ?? 0;
  const findVisibleAthlete = () => athletesOfOtherGames.find(name => getY(name) > 100 && getY(name) < 500);
  let athlete = '';
  let athleteY = NaN;
  /** Updates `athlete` and `athleteY`. Returns whether the list has stopped moving. */
  const measureVisibleAthlete = () => {
    const previousY = athleteY;
    athlete = findVisibleAthlete() ?? '';
    athleteY = getY(athlete);
    return Boolean(athlete) && athleteY === previousY;
  };
  await expect.poll(measureVisibleAthlete).toBe(true);
  const gameTitle = `${firstGame!.away.abbreviation} @ ${firstGame!.home.abbreviation}`;
  const getLineCount = () => phone.player.getVisibleText().split(`${gameTitle}\n`)[1]?.split('\n')[0];
  const initialLineCount = getLineCount();
  const questionsOfGame = getNbaQuestions().filter(({performance}) => performance.game === firstGame);
  const setStatus = (changedQuestions: typeof questionsOfGame, status: 'locked' | 'available') => {
    for (const question of changedQuestions) questions.change(question, {status});
    // Makes the app refetch the questions now. Refetches after live events are throttled.
    phone.getAppExport('internalEventEmitter').emit('invalidQuestionForUser');
  };
  setStatus(questionsOfGame, 'locked');
  await phone.waitUntilHidden(gameTitle);
  await expect.poll(() => getY(athlete)).toBeCloseTo(athleteY, 0);

  // Questions that return to the NBA must not move the lines of another league.
  await phone.drag(athlete, {y: 200});
  await phone.press('MLB');
  const leaguesY = getY('MLB');
  setStatus(questionsOfGame.slice(3), 'available');
  await phone.waitUntilVisible(gameTitle);
  setStatus(questionsOfGame.slice(0, 3), 'available');
  await expect.poll(getLineCount).toBe(initialLineCount);
  await expect.poll(() => getY(athlete)).toBeGreaterThan(0);
  expect(getY('MLB')).toBe(leaguesY);
  await phone.press('NBA');
  await phone.drag(athlete, {y: 99_999});

  const question = getNbaQuestions().find(({promotion}) => !promotion);
  const {lastName} = question!.performance.athlete;
  if (phone.platform === 'android') {
    await phone.press('Search');
    await phone.pressBack();
    await phone.press(gameTitle);
    await phone.press('Show all games');
  }
  await phone.fill('Search NBA...', lastName);
  await phone.press(`↑ ${question!.lines[question!.primaryLineIndex]!.choices[0]!.multiplier}x`);
  await phone.waitUntilVisible('Make at least 1 more pick');
  // The league tabs return when the keyboard closes.
  await expect.poll(() => phone.player.getObstacle('NBA')).toBeUndefined();
  await phone.fill('Search NBA...', lastName);
  // The review bar would cover the choices above the keyboard.
  await phone.waitUntilHidden('Make at least 1 more pick');
  await phone.fill('Search NBA...', lastName, {submits: true});
  // The review bar would be higher on the screen if the keyboard were still open.
  const expectAtBottom = (name: string) =>
    expect.poll(() => phone.player.getBounds(name)?.y).toBeGreaterThan(480);
  await expectAtBottom('Make at least 1 more pick');
  await phone.press('Make at least 1 more pick');
  await phone.waitUntilVisible('ADD A PICK');
  await expectAtBottom('ADD A PICK');
});

test('the review bar ignores taps while it slides out after the last pick is removed, and the next pick brings it back', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  // The review bar doesn't cover the first lines of this league.
  await phone.press('EPL');
  const {player} = phone;
  const findOverChoices = () =>
    (player.getSpokenTexts() as string[]).flatMap(
      spokenText => /^Over [\d.]+x(?=, button$)/.exec(spokenText)?.[0] ?? [],
    );
  await expect.poll(() => findOverChoices().length).toBeGreaterThan(1);
  const [firstChoice, secondChoice] = findOverChoices() as [string, string];

  const bar = 'Make at least 1 more pick';
  const expectBarUncovered = () => expect.poll(() => player.getObstacle(bar)).toBeUndefined();
  const isBarSlidingOut = () =>
    player.isVisible(bar) &&
    !player.getSpokenTexts().join().includes(bar) &&
    player.getObstacle(bar) !== undefined;
  const removePick = async (choice: string) => {
    await expectBarUncovered();
    expect(player.press(choice)).toBe(true);
    await expect.poll(isBarSlidingOut, {intervals: [10]}).toBe(true);
  };

  await phone.press(firstChoice);
  await removePick(firstChoice);
  expect(player.press(secondChoice)).toBe(true);
  await expectBarUncovered();
  // By now, the interrupted animation would have ended and hidden the bar.
  await wait(500);
  await expectBarUncovered();

  // Android pauses the animation while the app is in the background.
  await removePick(secondChoice);
  player.leave();
  await wait(500);
  player.return();
  await phone.waitUntilHidden(bar);

  await phone.press(firstChoice);
  await phone.press(bar);
  await phone.waitUntilVisible('ADD A PICK');
});

test('the quiz rejects a number below the minimum, and closes the keyboard for the next question', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann&screen=@multiSport/contest&contestId=daily-quiz');
  // Android ignores touches next to a button in the top bar, so the button itself must be large enough.
  const getHelpButtonHeight = () => phone.player.getBounds('Information')?.height;
  if (phone.platform === 'android') await expect.poll(getHelpButtonHeight).toBeCloseTo(44, 0);
  await phone.press('Port Alder Gulls, Won 7 of the last 10');
  await phone.fill('How many points will both teams score together?', '99', {submits: true});
  await phone.waitUntilVisible('Must be at least 100');
  await phone.fill('How many points will both teams score together?', '100', {submits: true});
  await phone.press('4 to 6');

  const field = 'How many batters will strike out?';
  await phone.fill(field, '12');
  await phone.press('Question 5');
  // An open keyboard would cover the answers.
  await expect.poll(() => phone.player.hasFocus(field)).toBe(false);

  for (const name of ['Under 20 yards', 'Question 7', 'Yes', 'Question 8', 'Lake Verity Comets']) {
    await phone.press(name);
  }
  await phone.fill('How many field goals will be made?', '5', {submits: true});
  await phone.press('CONTINUE');
  await phone.press('Field goals: 5');
  await phone.press('CONTINUE');
  await phone.waitUntilVisible('My Picks');
});
