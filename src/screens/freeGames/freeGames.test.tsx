import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goBack} from '@/platform/navigation/goBack';
import {sseEventEmitter} from '@/realtime';
import {getSignedInUserId, store} from '@/store';
import {setEntry} from '@/store/entries';
import {prepareBackend} from '@/testing/backend';
import {createEntryFixture} from '@/testing/fixtures';
import {press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {getRequiredExactScores} from './gameScore/scores';
import {parseNumberAnswer} from './multiSport/parseNumberAnswer';

const {FTP, GAME_SCORE, MULTI_SPORT} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'finn'});

const creation = 'POST /api/v5/contests/:contestId/entries'.split(' ') as [string, string];
const edit = 'PATCH /api/v4/contests/:contestId/entries/:entryId'.split(' ') as [string, string];

const live = ['GET', '/api/v1/entries/user/:userId/live'] as const;

const openScores = () =>
  renderScreen({name: GAME_SCORE.CONTEST, inputs: {contestId: 'final-whistle', title: 'Final Whistle'}});
const openQuiz = () =>
  renderScreen({name: MULTI_SPORT.CONTEST, inputs: {contestId: 'daily-quiz', title: 'The Daily Eight'}});

const gameOf = (index: number) => backend.world.freeContests.find('final-whistle')!.questions[index]!.game!;
const teamOf = (game: number) => gameOf(game).home;

/** The server's question, and the scores sent for it. */
const sentScore = ([method, path]: [string, string], game: number) => {
  const [body] = backend.getRequestBodies(method, path) as {selections: {[question: string]: object}}[];
  return Object.values(body!.selections)[game];
};

test('a game whose contest could not be read explains itself, and can be left', async () => {
  const howToPlayContent = ContentTypes.GAME_SCORE_HOW_TO_PLAY;
  await renderScreen({
    name: FTP.HOW_TO_PLAY,
    inputs: {contestId: 'final-whistle', howToPlayContent, contestType: 'gameScore'},
  });
  expect(screen.getByText(/Predict the correct/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'Close'})).toBeOnTheScreen();
});

describe('final scores', () => {
  test('are sent once for all games, and a refusal keeps them', async () => {
    await openScores();
    const {home, away} = gameOf(0);
    for (const {city} of [home, away]) await press(`${city} up`);
    backend.control.mockNextResponse(...creation, {status: 400, body: {code: 'contest.9', status: 400}});
    await press('SUBMIT PICKS');
    await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
    expect(sentScore(creation, 0)).toEqual({[home.id]: 1, [away.id]: 1});

    const submit = await screen.findByRole('button', {name: 'SUBMIT PICKS'});
    await waitFor(() => expect(submit).toBeEnabled());
    await act(async () => {
      fireEvent.press(submit);
      fireEvent.press(submit);
    });
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
    expect(backend.getRequestBodies(...creation)).toHaveLength(2);
    await waitFor(() => expect(screen.queryByText('SUBMIT PICKS')).toBeNull());
  });

  test('of an earlier entry that arrives late replace none that the player has set', async () => {
    await openScores();
    await press('SUBMIT PICKS');
    await screen.findByText('Your picks are in!');
    const [entry] = Object.values(store.getState().entries);
    await backend.logIn('finn');

    backend.control.mockNextResponse(...live, {change: {entries: []}});
    await openScores();
    await press(`${teamOf(0).city} up`);
    const scored = entry!.gameScoreSelections!.map(pick => ({
      ...pick,
      selection: Object.fromEntries(Object.keys(pick.selection).map(team => [team, 3])),
    }));
    await act(async () => void store.dispatch(setEntry({entry: {...entry!, gameScoreSelections: scored}})));
    expect(screen.getByText('You are editing previously submitted picks.')).toBeOnTheScreen();
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are updated!')).toBeOnTheScreen();
    expect(sentScore(edit, 0)).toMatchObject({[teamOf(0).id]: 1});
    expect(Object.values(sentScore(edit, 1)!)).toEqual([3, 3]);
  });

  test('can be changed while their entry waits to be accepted', async () => {
    await openScores();
    await screen.findByText('SUBMIT PICKS');
    const entry = createEntryFixture({
      contestId: 'final-whistle',
      userId: getSignedInUserId(),
      status: 'pending',
    });
    await act(async () => void store.dispatch(setEntry({entry})));
    expect(screen.getByText('SUBMIT PICKS')).toBeOnTheScreen();
  });

  test('whose answer gets lost are in all the same, and can be changed', async () => {
    await openScores();
    await screen.findByText('SUBMIT PICKS');
    backend.control.mockNextResponse(...creation, {dropAfter: true});
    backend.control.mockNextResponse(...live, {status: 500});
    await press('SUBMIT PICKS');
    expect(await screen.findByText(/Sorry an error/)).toBeOnTheScreen();

    // There is an entry by now that nobody knows of.
    await press(`${teamOf(0).city} up`);
    await press('SUBMIT PICKS');
    expect(await screen.findByText('You are editing previously submitted picks.')).toBeOnTheScreen();
    backend.control.mockNextResponse(...edit, {dropAfter: true});
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are updated!')).toBeOnTheScreen();
    expect(sentScore(edit, 0)).toMatchObject({[teamOf(0).id]: 1});
  });

  test('that were received count as sent, whatever became of the answer', async () => {
    await openScores();
    backend.control.mockNextResponse(...creation, {dropAfter: true});
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
  });

  test('a contest that could not be read can be asked for again', async () => {
    backend.control.mockNextResponse('POST', '/api/v1/graphql', {
      status: 200,
      body: {data: {pickEmContest: null}},
    });
    await openScores();
    expect(await screen.findByText('Contest Not Available')).toBeOnTheScreen();
    // The first of two attempts fails after the second has brought the contest.
    backend.control.mockNextResponse('POST', '/api/v1/graphql', {status: 500, delay: 500});
    await press('TRY TO RELOAD');
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('button', {name: 'SUBMIT PICKS'})).toBeOnTheScreen();
    await act(() => sleep(700));
    expect(screen.getByRole('button', {name: 'SUBMIT PICKS'})).toBeOnTheScreen();
  });

  test.each([
    [{minEligibleScore: 30}, {exactScore: 3, outcome: 2}, 6],
    [{minEligibleScore: 31}, {exactScore: 3, outcome: 2}, 7],
    [{minEligibleScore: 0}, {exactScore: 3}, 4],
    [{minEligibleScore: 30}, undefined, 4],
  ])('a jackpot of %j with the points %j takes %i perfect ones', (jackpot, points, count) => {
    expect(getRequiredExactScores({type: 'jackpot', prize: 1, ...jackpot}, points, 4)).toBe(count);
  });
});

describe('a contest that begins', () => {
  const contest = (id: string) => backend.world.freeContests.find(id)!;
  const secondsTo = (moment: number) => (moment - backend.world.clock.now) / 1000;
  const player = (name: string) => backend.world.accounts.findByUsername(name)!;

  test.each([
    [MULTI_SPORT.CONTEST, 'daily-quiz'],
    [GAME_SCORE.CONTEST, 'final-whistle'],
  ] as const)('takes no more picks in %s, and still shows those that are in', async (name, contestId) => {
    await renderScreen({name, inputs: {contestId}});
    await screen.findAllByRole('button', {name: name === GAME_SCORE.CONTEST ? / up$/ : /^Question/});
    backend.control.advanceClock({seconds: secondsTo(contest(contestId).start) + 1});
    await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId}));
    expect(await screen.findByText('Entries Are Closed')).toBeOnTheScreen();
    expect(screen.queryByRole('button', {name: /SUBMIT|CONTINUE| up$|^Question/})).toBeNull();

    backend.control.reset();
    await backend.logIn('cleo');
    const {answers} =
      backend.world.freeContests
        .getEntries(contest(contestId))
        .find(entry => entry.player === player('Cleo')) ??
      backend.world.freeContests.submitRandomEntry(contest(contestId), player('Cleo'));
    // Nobody tells: the moment passes on the phone.
    backend.control.advanceClock({seconds: secondsTo(contest(contestId).start) - 2});
    await renderScreen({name, inputs: {contestId}});
    await screen.findByRole('button', {name: /SUBMIT PICKS|SAVE PICKS/});
    expect(await screen.findByText(/^Entries are closed/, {}, {timeout: 5000})).toBeOnTheScreen();
    expect(screen.queryByRole('button', {name: /SUBMIT|SAVE/})).toBeNull();
    const [first] = contest(contestId).questions;
    const answer = answers[first!.id]!;
    const shown = first!.game
      ? [first!.game.home, first!.game.away].map(({id}) => Reflect.get(answer, id)).join(' - ')
      : (first!.quiz! as {choices: string[]}).choices[
          Number(String(Reflect.get(answer, 'choiceId')).at(-1)) - 1
        ]!;
    expect(screen.getAllByText(new RegExp(shown)).length).toBeGreaterThan(0);

    // The next morning, when it is over and no longer among the open ones.
    backend.control.advanceClock({hours: 30});
    await backend.logIn('cleo');
    await renderScreen({name, inputs: {contestId}});
    expect(await screen.findByText(/^Entries are closed/)).toBeOnTheScreen();
  });

  test('says nothing of picks that are on their way until it is known whether they came in time', async () => {
    await openScores();
    backend.control.mockNextResponse(...creation, {delay: 1500});
    await press('SUBMIT PICKS');
    backend.control.advanceClock({seconds: secondsTo(contest('final-whistle').start) + 1});
    await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId: 'final-whistle'}));
    await act(() => sleep(1200));
    expect(screen.queryByText('Entries Are Closed')).toBeNull();
    expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
    expect(await screen.findByText('Entries Are Closed')).toBeOnTheScreen();
  });
});

describe('questions of many sports', () => {
  const quiz = () => backend.world.freeContests.find('daily-quiz')!.questions;
  const isShown = (name: string) =>
    screen.queryByRole('button', {name: new RegExp(`^${name}`), hidden: false});

  async function type(title: string, texts: readonly string[]) {
    const field = screen.getAllByLabelText(title).at(-1)!;
    await act(async () => void fireEvent(field, 'focus'));
    for (const text of texts) await act(async () => fireEvent.changeText(field, text));
    await act(async () => void fireEvent(field, 'blur'));
    return field;
  }

  async function answer(index: number) {
    const question = quiz()[index]!.quiz!;
    if ('choices' in question) return press(new RegExp(`^${question.choices[0]}`));
    return type(question.title, [String(question.range!.start)]);
  }

  test('lead to a summary when all are answered, and back from it; nobody loses picks by going back', async () => {
    await openQuiz();
    await screen.findByRole('button', {name: 'Question 1'});
    for (let index = 1; index < quiz().length; index += 1) {
      await press(`Question ${index + 1}`);
      await answer(index);
    }
    expect(isShown('CONTINUE')).toBeNull();
    await answer(0);
    await press('CONTINUE');
    expect(isShown('Question 1')).toBeNull();

    await act(async () => void goBack());
    await press('RETURN TO PICKS');
    backend.control.mockNextResponse(...creation, {delay: 500});
    await press('SUBMIT PICKS');
    await act(async () => void goBack());
    expect(await screen.findByText('Your picks are being sent')).toBeOnTheScreen();
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
    await waitFor(() => expect(screen.queryByText('Your picks are being sent')).toBeNull());
    const [{selections}] = backend.getRequestBodies(...creation) as [{selections: object}];
    expect(Object.keys(selections)).toEqual(expect.arrayContaining(quiz().map(({id}) => id)));
  });

  test('take no part of a number for an answer', async () => {
    await openQuiz();
    const {title} = quiz()[1]!.quiz!;
    for (const [texts, answer] of [
      [['9', '99', '999'], ''],
      [['2', '21', '212'], '212'],
      [['2', '2120'], '212'],
      [['', '9', '999'], ''],
    ] as const) {
      await press(/^Question 2/);
      expect(await type(title, texts)).toHaveDisplayValue(answer);
    }

    // A busy phone tells of several keys at once.
    const field = screen.getAllByLabelText(title).at(-1)!;
    await act(async () => void fireEvent(field, 'focus'));
    await act(async () => ['2', '21', '212', '2120'].forEach(text => fireEvent.changeText(field, text)));
    await act(async () => void fireEvent(field, 'blur'));
    expect(field).toHaveDisplayValue('');
  });

  test('stay with a number that is no answer, and say why', async () => {
    await openQuiz();
    const {title, range} = quiz()[1]!.quiz! as {title: string; range: {start: number}};
    await press('Question 2');
    await type(title, [String(range.start - 1)]);
    expect(screen.getByText(`Must be at least ${range.start}`)).toBeOnTheScreen();
    expect(isShown('Question 2')).toBeSelected();
    await type(title, [String(range.start)]);
    expect(isShown('Question 2, answered')).not.toBeSelected();
  });

  test('open on the summary of an earlier entry, and not without it', async () => {
    await backend.logIn('cleo');
    backend.control.mockNextResponse(...live, {status: 500});
    await openQuiz();
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('button', {name: 'SAVE PICKS'})).toBeOnTheScreen();
    await act(async () => void goBack());
    await waitFor(() => expect(screen.queryByText('SAVE PICKS')).toBeNull());
  });

  test('stay in sight when others are called off meanwhile, and so does the summary', async () => {
    await backend.logIn('cleo');
    await openQuiz();
    await screen.findByRole('button', {name: 'SAVE PICKS'});
    const callOff = async (index: number) => {
      const reads = () => backend.control.getRequests('POST', '/api/v1/graphql').length;
      const before = reads();
      quiz().splice(index, 1);
      await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId: 'daily-quiz'}));
      await waitFor(() => expect(reads()).toBeGreaterThan(before));
      await act(() => sleep(500));
    };
    await callOff(quiz().length - 1);
    expect(isShown('SAVE PICKS')).toBeOnTheScreen();
    expect(isShown('Question 1')).toBeNull();

    await press(/^Inning of the first home run|^First home run/);
    expect(isShown('Question 3')).toBeSelected();
    await callOff(0);
    expect(isShown('Question 2')).toBeSelected();
  });

  test.each([
    ['5', {number: '5'}],
    ['10', {number: '10'}],
    [' 7.9', {number: '7'}],
    ['007', {number: '7'}],
    ['4', {error: 'maxValue', max: 10, min: 5}],
    ['11', {error: 'maxValue', max: 10}],
    ['6,000', {error: 'maxValue', max: 10}],
    ['6 000', {error: 'maxValue', max: 10}],
    ['abc', {error: 'notANumber', max: 10}],
  ])('between 5 and 10, "%s" reads as %j', (text, read) => {
    expect(parseNumberAnswer(text, {start: 5, end: 10})).toEqual(read);
  });
});

test('the same answer given again is no change that somebody is asked about', async () => {
  await backend.logIn('cleo');
  await openQuiz();
  await press('First points: Cinder Falls Forge');
  await press(/^Cinder Falls Forge/);
  await press('Back');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Back'})).toBeNull());
  expect(screen.queryByText(/You have not saved/)).toBeNull();
});
