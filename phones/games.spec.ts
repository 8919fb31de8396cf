/*
 * Plays three long flows on a simulated phone: the lobby's player list and its search, the bar
 * that comes and goes with picks, and a quiz. Each test starts the app through `phone`, acts with
 * presses, drags and typed text, and polls bounds or visible text until the screen has settled.
 * The first test also changes questions in the sandbox's world and emits an event inside the app,
 * so that the list changes under the player's eyes. The steps of a test build on each other:
 * heights and counts are noted before a change and compared after it.
 */
import {expect, test} from './phone';

test('players stay in place when others above them go, a search has room for whom it finds, and its keyboard makes way for a review', async ({
  phone,
  sandbox,
}) => {
  const {questions} = sandbox.world;
  // Asks the sandbox anew at each call, so a result that has to outlast a change of status must be
  // kept by the caller, as `ofGame` is.
  const offered = () =>
    questions.findByContest('pick-em').filter(({performance: {game}}) => game.league.id === 'nba');
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.drag('Play Whirlo', {y: -99_999});
  // Takes the game that starts first. Questions of one game share its object, so the list may hold
  // it several times, and the comparisons below can use `===`.
  const [game] = offered()
    .map(({performance}) => performance.game)
    .sort((a, b) => a.start - b.start);
  const others = offered().filter(({performance}) => performance.game !== game);
  const names = others.map(({performance: {athlete}}) => `${athlete.firstName} ${athlete.lastName}`);
  // Gives 0 for a name without bounds, so an absent player falls outside the range that `findRead`
  // accepts.
  const heightOf = (name: string) => phone.player.getBounds(name)?.y ?? 0;
  const findRead = () => names.find(name => heightOf(name) > 100 && heightOf(name) < 500);
  let read = '';
  let height = NaN;
  // Until the rows there have taken their places.
  const isAtRest = () => {
    // Needs two polls in a row with the same height. With NaN, 320, 320 the first poll fails, as
    // NaN equals nothing, and the second passes.
    const before = height;
    read = findRead() ?? '';
    height = heightOf(read);
    return Boolean(read) && height === before;
  };
  await expect.poll(isAtRest).toBe(true);
  const title = `${game!.away.abbreviation} @ ${game!.home.abbreviation}`;
  // Reads the line below the game's title: "A @ B\n12\n…" gives "12". While the title isn't on the
  // screen, the result is undefined.
  const countOfGame = () => phone.player.getVisibleText().split(`${title}\n`)[1]?.split('\n')[0];
  const count = countOfGame();
  // Kept from before the lock, so that the same questions can be made available again in two
  // parts.
  const ofGame = offered().filter(({performance}) => performance.game === game);
  const change = (changed: typeof ofGame, status: 'locked' | 'available') => {
    for (const question of changed) questions.change(question, {status});
    // Else that news may wait for other news.
    phone.getAppExport('internalEventEmitter').emit('invalidQuestionForUser');
  };
  change(ofGame, 'locked');
  await phone.waitUntilHidden(title);
  // A precision of 0 allows a shift of less than half a point.
  await expect.poll(() => heightOf(read)).toBeCloseTo(height, 0);

  // What comes back there moves nothing of another league.
  await phone.drag(read, {y: 200});
  await phone.press('MLB');
  const leaguesAt = heightOf('MLB');
  // All but the first three come back first, which is enough for the title to show. The other
  // three then complete the count, so the row must cope with a game that grows. The game needs
  // more than three questions for this.
  change(ofGame.slice(3), 'available');
  await phone.waitUntilVisible(title);
  change(ofGame.slice(0, 3), 'available');
  await expect.poll(countOfGame).toBe(count);
  await expect.poll(() => heightOf(read)).toBeGreaterThan(0);
  expect(heightOf('MLB')).toBe(leaguesAt);
  await phone.press('NBA');
  await phone.drag(read, {y: 99_999});

  const question = offered().find(({promotion}) => !promotion);
  const {lastName} = question!.performance.athlete;
  if (phone.platform === 'android') {
    await phone.press('Search');
    await phone.pressBack();
    await phone.press(title);
    await phone.press('Show all games');
  }
  await phone.fill('Search NBA...', lastName);
  // The label comes from the first choice of the question's primary line: a multiplier of 1.5
  // would read "↑ 1.5x".
  await phone.press(`↑ ${question!.lines[question!.primaryLineIndex]!.choices[0]!.multiplier}x`);
  await phone.waitUntilVisible('Make at least 1 more pick');
  // The leagues come back with the room that the keyboard leaves.
  await expect.poll(() => phone.player.getObstacle('NBA')).toBeUndefined();
  await phone.fill('Search NBA...', lastName);
  // It would cover the choices, and take the taps that are meant for them.
  await phone.waitUntilHidden('Make at least 1 more pick');
  await phone.fill('Search NBA...', lastName, {submits: true});
  // A keyboard would hold them further up.
  const isFarDown = (name: string) => expect.poll(() => phone.player.getBounds(name)?.y).toBeGreaterThan(480);
  await isFarDown('Make at least 1 more pick');
  await phone.press('Make at least 1 more pick');
  await phone.waitUntilVisible('ADD A PICK');
  await isFarDown('ADD A PICK');
});

test("the entry's bar slides away with the last pick, out of reach, and the next one brings it back", async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  // Its first choices stand above the bar.
  await phone.press('EPL');
  const {player} = phone;
  const findSides = () =>
    (player.getSpokenTexts() as string[]).flatMap(
      heard => /^Over [\d.]+x(?=, button$)/.exec(heard)?.[0] ?? [],
    );
  await expect.poll(() => findSides().length).toBeGreaterThan(1);
  const [one, other] = findSides() as [string, string];

  const bar = 'Make at least 1 more pick';
  const isThere = () => expect.poll(() => player.getObstacle(bar)).toBeUndefined();
  // Describes a state that passes: the bar is still drawn, but is no longer read aloud and can't
  // be pressed.
  const isLeaving = () =>
    player.isVisible(bar) &&
    !player.getSpokenTexts().join().includes(bar) &&
    player.getObstacle(bar) !== undefined;
  const takeBack = async (side: string) => {
    await isThere();
    expect(player.press(side)).toBe(true);
    // Polls every 10 ms, because the default pauses of 100 ms and more could miss the short slide.
    await expect.poll(isLeaving, {intervals: [10]}).toBe(true);
  };

  await phone.press(one);
  await takeBack(one);
  // Picks the other side while the bar is still on its way out, so the slide has to turn back.
  expect(player.press(other)).toBe(true);
  await isThere();
  // Its way out would have ended by then.
  await new Promise(resolve => setTimeout(resolve, 500));
  await isThere();

  // Android lets nothing move meanwhile.
  await takeBack(other);
  // Leaves in the middle of the slide. The bar must be gone after the return, and the next pick
  // must still bring it back.
  player.leave();
  await new Promise(resolve => setTimeout(resolve, 500));
  player.return();
  await phone.waitUntilHidden(bar);

  await phone.press(one);
  await phone.press(bar);
  await phone.waitUntilVisible('ADD A PICK');
});

test('a quiz keeps its pages in place, and stays with a number that is no answer', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann&screen=@multiSport/contest&contestId=daily-quiz');
  // Android takes no touch from beside a part of a top bar.
  const heightOfHelp = () => phone.player.getBounds('Information')?.height;
  if (phone.platform === 'android') await expect.poll(heightOfHelp).toBeCloseTo(44, 0);
  await phone.press('Port Alder Gulls, Won 7 of the last 10');
  // Tries both sides of the limit: 99 is refused with a message, and 100 is accepted, after which
  // the next answer can be pressed.
  await phone.fill('How many points will both teams score together?', '99', {submits: true});
  await phone.waitUntilVisible('Must be at least 100');
  await phone.fill('How many points will both teams score together?', '100', {submits: true});
  await phone.press('4 to 6');

  const field = 'How many batters will strike out?';
  // Isn't submitted, so the field still has the focus when the page changes.
  await phone.fill(field, '12');
  await phone.press('Question 5');
  // It would cover the answers, for as long as nobody puts it away.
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
