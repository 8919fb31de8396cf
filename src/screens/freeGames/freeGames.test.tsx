import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goBack} from '@/platform/navigation/goBack';
import {sseEventEmitter} from '@/realtime';
import type {GameScoreQuestionType} from '@/services/records';
import {getSignedInUserId, store} from '@/store';
import {setEntry} from '@/store/entries';
import {prepareBackend} from '@/testing/backend';
import {createEntryFixture} from '@/testing/fixtures';
import {press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {getCurrentScores, getRequiredExactScores} from './gameScore/scores';
import {parseNumberAnswer} from './multiSport/parseNumberAnswer';

const {FTP, GAME_SCORE, MULTI_SPORT} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'finn'});

const createEntryRoute = 'POST /api/v5/contests/:contestId/entries'.split(' ') as [string, string];
const editEntryRoute = 'PATCH /api/v4/contests/:contestId/entries/:entryId'.split(' ') as [string, string];

const liveEntriesRoute = ['GET', '/api/v1/entries/user/:userId/live'] as const;

const openGameScoreContest = () =>
  renderScreen({name: GAME_SCORE.CONTEST, inputs: {contestId: 'final-whistle', title: 'Final Whistle'}});
const openMultiSportContest = () =>
  renderScreen({name: MULTI_SPORT.CONTEST, inputs: {contestId: 'daily-quiz', title: 'The Daily Eight'}});

const getGame = (index: number) => backend.world.freeContests.find('final-whistle')!.questions[index]!.game!;
const getHomeTeam = (gameIndex: number) => getGame(gameIndex).home;

/** Returns a game's scores from the first request to a route. */
const getSentScores = ([method, path]: [string, string], gameIndex: number) => {
  const [body] = backend.getRequestBodies(method, path) as {selections: {[question: string]: object}}[];
  return Object.values(body!.selections)[gameIndex];
};

test('the instructions of a game can be read and closed even if its contest has not loaded', async () => {
  const howToPlayContent = ContentTypes.GAME_SCORE_HOW_TO_PLAY;
  await renderScreen({
    name: FTP.HOW_TO_PLAY,
    inputs: {contestId: 'final-whistle', howToPlayContent, contestType: 'gameScore'},
  });
  expect(screen.getByText(/Predict the correct/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'Close'})).toBeOnTheScreen();
});

describe('the game score contest', () => {
  test('keeps the scores after a rejection, and submits them once on a double tap', async () => {
    await openGameScoreContest();
    const {home, away} = getGame(0);
    for (const {city} of [home, away]) await press(`${city} up`);
    backend.control.mockNextResponse(...createEntryRoute, {
      status: 400,
      body: {code: 'contest.9', status: 400},
    });
    await press('SUBMIT PICKS');
    await waitFor(() => expect(backend.getRequestBodies(...createEntryRoute)).toHaveLength(1));
    expect(getSentScores(createEntryRoute, 0)).toEqual({[home.id]: 1, [away.id]: 1});

    const submit = await screen.findByRole('button', {name: 'SUBMIT PICKS'});
    await waitFor(() => expect(submit).toBeEnabled());
    await act(async () => {
      fireEvent.press(submit);
      fireEvent.press(submit);
    });
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
    expect(backend.getRequestBodies(...createEntryRoute)).toHaveLength(2);
    await waitFor(() => expect(screen.queryByText('SUBMIT PICKS')).toBeNull());
  });

  test("keeps the player's changes when their existing entry loads late", async () => {
    await openGameScoreContest();
    await press('SUBMIT PICKS');
    await screen.findByText('Your picks are in!');
    const [entry] = Object.values(store.getState().entries);
    await backend.logIn('finn');

    backend.control.mockNextResponse(...liveEntriesRoute, {change: {entries: []}});
    await openGameScoreContest();
    await press(`${getHomeTeam(0).city} up`);
    const entryScores = entry!.gameScoreSelections!.map(pick => ({
      ...pick,
      selection: Object.fromEntries(Object.keys(pick.selection).map(team => [team, 3])),
    }));
    await act(
      async () => void store.dispatch(setEntry({entry: {...entry!, gameScoreSelections: entryScores}})),
    );
    expect(screen.getByText('You are editing previously submitted picks.')).toBeOnTheScreen();
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are updated!')).toBeOnTheScreen();
    expect(getSentScores(editEntryRoute, 0)).toMatchObject({[getHomeTeam(0).id]: 1});
    expect(Object.values(getSentScores(editEntryRoute, 1)!)).toEqual([3, 3]);
  });

  test.each(['pending', 'reserved', 'upcoming', 'open'] as const)(
    'lets the player edit an entry with the status "%s" after a restart',
    async status => {
      const {accounts, freeContests} = backend.world;
      freeContests.submitRandomEntry(freeContests.find('final-whistle')!, accounts.findByUsername('Finn')!);
      jest.spyOn(freeContests, 'getStatus').mockReturnValue(status);
      await openGameScoreContest();
      expect(await screen.findByText('You are editing previously submitted picks.')).toBeOnTheScreen();
      await press('SUBMIT PICKS');
      expect(await screen.findByText('Your picks are updated!')).toBeOnTheScreen();
    },
  );

  test.each([
    ['was received', {}],
    ['was lost', {dropAfter: true}],
  ])(
    'lists a new entry that the client backend still calls pending if the response to its creation %s',
    async (_, creationMock) => {
      await openGameScoreContest();
      backend.control.mockNextResponse(...createEntryRoute, creationMock);
      jest.spyOn(backend.world.freeContests, 'getStatus').mockReturnValue('pending');
      await press('SUBMIT PICKS');
      await screen.findByText('Your picks are in!');
      const statuses = Object.values(store.getState().entries).map(({status}) => status);
      expect(statuses).toEqual(['upcoming']);
    },
  );

  test('stays open for changes while the entry is pending', async () => {
    await openGameScoreContest();
    await screen.findByText('SUBMIT PICKS');
    const entry = createEntryFixture({
      contestId: 'final-whistle',
      userId: getSignedInUserId(),
      status: 'pending',
    });
    await act(async () => void store.dispatch(setEntry({entry})));
    expect(screen.getByText('SUBMIT PICKS')).toBeOnTheScreen();
  });

  test('lets the player edit an entry after the response to its creation was lost', async () => {
    await openGameScoreContest();
    await screen.findByText('SUBMIT PICKS');
    backend.control.mockNextResponse(...createEntryRoute, {dropAfter: true});
    backend.control.mockNextResponse(...liveEntriesRoute, {status: 500});
    await press('SUBMIT PICKS');
    expect(await screen.findByText(/Sorry an error/)).toBeOnTheScreen();

    // The server has created the entry, but the app hasn't loaded it yet.
    await press(`${getHomeTeam(0).city} up`);
    await press('SUBMIT PICKS');
    expect(await screen.findByText('You are editing previously submitted picks.')).toBeOnTheScreen();
    backend.control.mockNextResponse(...editEntryRoute, {dropAfter: true});
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are updated!')).toBeOnTheScreen();
    expect(getSentScores(editEntryRoute, 0)).toMatchObject({[getHomeTeam(0).id]: 1});
  });

  test('reports success if the server has saved the picks but its response is lost', async () => {
    await openGameScoreContest();
    backend.control.mockNextResponse(...createEntryRoute, {dropAfter: true});
    await press('SUBMIT PICKS');
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
  });

  test('stays open if an earlier retry fails after a later one has succeeded', async () => {
    backend.control.mockNextResponse('POST', '/api/v1/graphql', {
      status: 200,
      body: {data: {pickEmContest: null}},
    });
    await openGameScoreContest();
    expect(await screen.findByText('Contest Not Available')).toBeOnTheScreen();
    // The first retry fails after the second one has succeeded.
    backend.control.mockNextResponse('POST', '/api/v1/graphql', {status: 500, delay: 500});
    await press('TRY TO RELOAD');
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('button', {name: 'SUBMIT PICKS'})).toBeOnTheScreen();
    await act(() => sleep(700));
    expect(screen.getByRole('button', {name: 'SUBMIT PICKS'})).toBeOnTheScreen();
  });

  test('shows the first of two submitted picks for the same game', () => {
    const game = {homeTeam: {_id: 'home'}, awayTeam: {_id: 'away'}};
    const question = {_id: 'q1', game} as GameScoreQuestionType;
    const picks = [1, 2].map(score => ({questionId: 'q1', selection: {home: score, away: score}}));
    expect(getCurrentScores([question], {}, picks)).toEqual({q1: {home: 1, away: 1}});
  });

  test.each([
    [6, {minEligibleScore: 30}, {exactScore: 3, outcome: 2}],
    [7, {minEligibleScore: 31}, {exactScore: 3, outcome: 2}],
    [4, {minEligibleScore: 0}, {exactScore: 3}],
    [4, {minEligibleScore: 30}, undefined],
  ])(
    'requires %i exact scores in 4 games for the jackpot %j with the scoring %j',
    (count, jackpot, scoring) => {
      expect(getRequiredExactScores({type: 'jackpot', prize: 1, ...jackpot}, scoring, 4)).toBe(count);
    },
  );
});

describe('when a free contest starts', () => {
  const getContest = (id: string) => backend.world.freeContests.find(id)!;
  const getSecondsUntil = (timestamp: number) => (timestamp - backend.world.clock.now) / 1000;
  const getPlayer = (name: string) => backend.world.accounts.findByUsername(name)!;

  test.each([
    [MULTI_SPORT.CONTEST, 'daily-quiz'],
    [GAME_SCORE.CONTEST, 'final-whistle'],
  ] as const)(
    'the screen %s accepts no more picks, but still shows submitted ones',
    async (name, contestId) => {
      await renderScreen({name, inputs: {contestId}});
      await screen.findAllByRole('button', {name: name === GAME_SCORE.CONTEST ? / up$/ : /^Question/});
      backend.control.advanceClock({seconds: getSecondsUntil(getContest(contestId).start) + 1});
      await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId}));
      expect(await screen.findByText('Entries Are Closed')).toBeOnTheScreen();
      expect(screen.queryByRole('button', {name: /SUBMIT|CONTINUE| up$|^Question/})).toBeNull();

      backend.control.reset();
      await backend.logIn('cleo');
      const {answers} =
        backend.world.freeContests
          .getEntries(getContest(contestId))
          .find(entry => entry.player === getPlayer('Cleo')) ??
        backend.world.freeContests.submitRandomEntry(getContest(contestId), getPlayer('Cleo'));
      // No live event reports the start, so the contest must close at its scheduled time.
      backend.control.advanceClock({seconds: getSecondsUntil(getContest(contestId).start) - 2});
      await renderScreen({name, inputs: {contestId}});
      await screen.findByRole('button', {name: /SUBMIT PICKS|SAVE PICKS/});
      expect(await screen.findByText(/^Entries are closed/, {}, {timeout: 5000})).toBeOnTheScreen();
      expect(screen.queryByRole('button', {name: /SUBMIT|SAVE/})).toBeNull();
      const [firstQuestion] = getContest(contestId).questions;
      const answer = answers[firstQuestion!.id]!;
      const answerText = firstQuestion!.game
        ? [firstQuestion!.game.home, firstQuestion!.game.away]
            .map(({id}) => Reflect.get(answer, id))
            .join(' - ')
        : (firstQuestion!.quiz! as {choices: string[]}).choices[
            Number(String(Reflect.get(answer, 'choiceId')).at(-1)) - 1
          ]!;
      expect(screen.getAllByText(new RegExp(answerText)).length).toBeGreaterThan(0);

      // The next day, the contest has ended, and its entry is no longer live.
      backend.control.advanceClock({hours: 30});
      await backend.logIn('cleo');
      await renderScreen({name, inputs: {contestId}});
      expect(await screen.findByText(/^Entries are closed/)).toBeOnTheScreen();
    },
  );

  test('the screen waits for the response to submitted picks before it shows that entries are closed', async () => {
    await openGameScoreContest();
    backend.control.mockNextResponse(...createEntryRoute, {delay: 1500});
    await press('SUBMIT PICKS');
    backend.control.advanceClock({seconds: getSecondsUntil(getContest('final-whistle').start) + 1});
    await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId: 'final-whistle'}));
    await act(() => sleep(1200));
    expect(screen.queryByText('Entries Are Closed')).toBeNull();
    expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
    expect(await screen.findByText('Entries Are Closed')).toBeOnTheScreen();
  });
});

describe('the multi-sport contest', () => {
  const getQuestions = () => backend.world.freeContests.find('daily-quiz')!.questions;
  const queryButton = (name: string) =>
    screen.queryByRole('button', {name: new RegExp(`^${name}`), hidden: false});

  async function typeTexts(title: string, texts: readonly string[]) {
    const field = screen.getAllByLabelText(title).at(-1)!;
    await act(async () => void fireEvent(field, 'focus'));
    for (const text of texts) await act(async () => fireEvent.changeText(field, text));
    await act(async () => void fireEvent(field, 'blur'));
    return field;
  }

  async function answerQuestion(index: number) {
    const question = getQuestions()[index]!.quiz!;
    if ('choices' in question) return press(new RegExp(`^${question.choices[0]}`));
    return typeTexts(question.title, [String(question.range!.start)]);
  }

  test('opens the summary after the last answer, and asks for confirmation before the player leaves with unsaved picks', async () => {
    await openMultiSportContest();
    await screen.findByRole('button', {name: 'Question 1'});
    for (let index = 1; index < getQuestions().length; index += 1) {
      await press(`Question ${index + 1}`);
      await answerQuestion(index);
    }
    expect(queryButton('CONTINUE')).toBeNull();
    await answerQuestion(0);
    await press('CONTINUE');
    expect(queryButton('Question 1')).toBeNull();

    await act(async () => void goBack());
    await press('RETURN TO PICKS');
    backend.control.mockNextResponse(...createEntryRoute, {delay: 500});
    await press('SUBMIT PICKS');
    await act(async () => void goBack());
    expect(await screen.findByText('Your picks are being sent')).toBeOnTheScreen();
    expect(await screen.findByText('Your picks are in!')).toBeOnTheScreen();
    await waitFor(() => expect(screen.queryByText('Your picks are being sent')).toBeNull());
    const [{selections}] = backend.getRequestBodies(...createEntryRoute) as [{selections: object}];
    expect(Object.keys(selections)).toEqual(expect.arrayContaining(getQuestions().map(({id}) => id)));
  });

  test('restores the previous answer if the typed number is invalid', async () => {
    await openMultiSportContest();
    const {title} = getQuestions()[1]!.quiz!;
    for (const [texts, answer] of [
      [['9', '99', '999'], ''],
      [['2', '21', '212'], '212'],
      [['2', '2120'], '212'],
      [['', '9', '999'], ''],
    ] as const) {
      await press(/^Question 2/);
      expect(await typeTexts(title, texts)).toHaveDisplayValue(answer);
    }

    // On a slow device, several changes can arrive before the next render.
    const field = screen.getAllByLabelText(title).at(-1)!;
    await act(async () => void fireEvent(field, 'focus'));
    await act(async () => ['2', '21', '212', '2120'].forEach(text => fireEvent.changeText(field, text)));
    await act(async () => void fireEvent(field, 'blur'));
    expect(field).toHaveDisplayValue('');
  });

  test('stays on the question and shows an error if the typed number is too small', async () => {
    await openMultiSportContest();
    const {title, range} = getQuestions()[1]!.quiz! as {title: string; range: {start: number}};
    await press('Question 2');
    await typeTexts(title, [String(range.start - 1)]);
    expect(screen.getByText(`Must be at least ${range.start}`)).toBeOnTheScreen();
    expect(queryButton('Question 2')).toBeSelected();
    await typeTexts(title, [String(range.start)]);
    expect(queryButton('Question 2, answered')).not.toBeSelected();
  });

  test('opens on the summary of an existing entry, even if the first request for the entry fails', async () => {
    await backend.logIn('cleo');
    backend.control.mockNextResponse(...liveEntriesRoute, {status: 500});
    await openMultiSportContest();
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('button', {name: 'SAVE PICKS'})).toBeOnTheScreen();
    await act(async () => void goBack());
    await waitFor(() => expect(screen.queryByText('SAVE PICKS')).toBeNull());
  });

  test('stays on the same question or summary when another question is removed', async () => {
    await backend.logIn('cleo');
    await openMultiSportContest();
    await screen.findByRole('button', {name: 'SAVE PICKS'});
    const removeQuestion = async (index: number) => {
      const countRequests = () => backend.control.getRequests('POST', '/api/v1/graphql').length;
      const previousCount = countRequests();
      getQuestions().splice(index, 1);
      await act(async () => void sseEventEmitter.emit('contestStatusUpdated', {contestId: 'daily-quiz'}));
      await waitFor(() => expect(countRequests()).toBeGreaterThan(previousCount));
      await act(() => sleep(500));
    };
    await removeQuestion(getQuestions().length - 1);
    expect(queryButton('SAVE PICKS')).toBeOnTheScreen();
    expect(queryButton('Question 1')).toBeNull();

    await press(/^Inning of the first home run|^First home run/);
    expect(queryButton('Question 3')).toBeSelected();
    await removeQuestion(0);
    expect(queryButton('Question 2')).toBeSelected();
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
  ])('parses "%s" as %j if the answer must be between 5 and 10', (text, result) => {
    expect(parseNumberAnswer(text, {start: 5, end: 10})).toEqual(result);
  });
});

test('leaving the multi-sport contest needs no confirmation if the player has only selected the same answer again', async () => {
  await backend.logIn('cleo');
  await openMultiSportContest();
  await press('First points: Cinder Falls Forge');
  await press(/^Cinder Falls Forge/);
  await press('Back');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Back'})).toBeNull());
  expect(screen.queryByText(/You have not saved/)).toBeNull();
});
