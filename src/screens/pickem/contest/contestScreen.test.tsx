/*
 * Tests the contest screen and the logic beneath it. Row building, game filters and tab remapping
 * are checked with small literals. The other tests render a screen against the simulated backend,
 * press and read what a player would, and look into the store for picks. They mark the tutorial as
 * shown before opening the screen, except the test of the tutorial itself. Response mocks must
 * also be set before the screen opens, because it requests the contest right away. Later backend
 * changes are announced with a `cbeContestUpdated` event where an open screen should notice them.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {LeagueStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {useQuestionFilters} from '@/screens/shared/questionFilters';
import {sseEventEmitter} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import type {QuestionGroupType} from '@/services/records';
import {selectIsViewingPickEm, selectPickEmSelections, store} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {setShownMultilineFtue} from '@/store/settings';
import {clearPicks} from '@/store/pickEm';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/pickChoices';
import {fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {remapActiveTab} from './remapActiveTab';
import {createSectionRows} from './createSectionRows';

const backend = prepareBackend({signedInAs: 'ann'});
const contestId = 'pick-em';
const contestPath = '/api/v1/contests/multiLine/:contestId';

describe('createSectionRows', () => {
  const question = (_id: string, ...searchTerms: string[]) => ({_id, searchTerms});
  // The second group has no search terms of its own, which covers a missing field. The third has
  // an apostrophe, an accent, a hyphen and a full stop in its name, for the cases that spell it
  // differently.
  const groups = [
    {gameId: 'g1', playerId: 'p1', searchTerms: ['Ann Boston'], q: [question('a'), question('b', 'points')]},
    {gameId: 'g2', playerId: 'p2', q: [question('c', 'Points'), question('d', 'assists')]},
    {gameId: 'g3', playerId: 'p3', searchTerms: ["D'Ario Renić-Dale Jr."], q: [question('e')]},
  ] as unknown as QuestionGroupType[];

  // In the expected text, a player id stands for a section header, a letter for a question and a
  // full stop for the last question of its section. `BOS` matches a term of the first group, so
  // all its questions stay. `point` matches single questions, so only `b` and `c` stay and `b`
  // keeps the mark of the last item. `zz` and `nobody` match no term, yet the rows allowed by the
  // game filter are all returned.
  test.each([
    ['', [], 'p1 a b. p2 c d. p3 e.'],
    ['zz', [], 'p1 a b. p2 c d. p3 e.'],
    ['BOS', [], 'p1 a b.'],
    ['point', [], 'p1 b. p2 c.'],
    ['bos ', [], 'p1 a b.'],
    ['dario renic dale jr', [], 'p3 e.'],
    ['D’Ario Renić-', [], 'p3 e.'],
    ['bóston', [], 'p1 a b.'],
    ['nobody', ['g2'], 'p2 c d.'],
  ])('a search for "%s" with the game filters %j returns the rows "%s"', (searchTerm, games, expected) => {
    const rows = createSectionRows(groups, {searchTerm, selectedFilters: new Set(games)});
    const names = rows.map(row =>
      row.type === 'question' ? row.question._id + (row.isLastItem ? '.' : '') : row.section.playerId,
    );
    expect(names.join(' ')).toBe(expected);
  });
});

test('useQuestionFilters clears a selected game when it is no longer offered or is the only one left', () => {
  const createGameFilters = (...games: string[]) =>
    games.map(gameId => ({gameId, title: {i18nKey: gameId}, numQuestions: 1}));
  // `renderHook` passes its props as the hook's first argument, so each `rerender` below acts as a
  // new list of offered games while the selection is kept.
  const {result, rerender} = renderHook(useQuestionFilters, {
    initialProps: createGameFilters('g1', 'g2', 'g3'),
  });
  const getSelectedGames = () => [...result.current.selectedFilters];
  act(() => result.current.setFilter('g1'));
  act(() => result.current.setFilter('g2'));
  expect(getSelectedGames()).toEqual(['g1', 'g2']);
  rerender(createGameFilters('g2', 'g3'));
  // `g1` is no longer offered and drops out of the selection; `g2` stays selected because another
  // game is still offered beside it.
  expect(getSelectedGames()).toEqual(['g2']);
  // A single game has no filter button, so the player couldn't deselect it.
  rerender(createGameFilters('g2'));
  expect(getSelectedGames()).toEqual([]);
});

// The columns are the old tabs, the active index, the new tabs and the expected index. In the
// first row, index 1 is `nfl half`, which moves to index 2. In the second, that period is gone, so
// the plain `nfl` at index 1 takes over. The last row has no old tabs: `nba` is the first league,
// and its full-game tab is at index 1.
test.each([
  [
    'returns the tab with the same league and period',
    ['nba', 'nfl half', 'nfl'],
    1,
    ['nba', 'mlb', 'nfl half'],
    2,
  ],
  [
    'returns the full-game tab of the league if the period is gone',
    ['nba', 'nfl half'],
    1,
    ['mlb', 'nfl'],
    1,
  ],
  ['returns the first tab if the league is gone', ['nba', 'nfl'], 1, ['mlb', 'nba'], 0],
  ['returns the full-game tab of the first league when the contest opens', [], 0, ['nba half', 'nba'], 1],
])('remapActiveTab %s', (_, previousNames, activeTab, newNames, expected) => {
  const createTabs = (names: string[]) =>
    names.map(name => {
      // A name is a league and an optional period: `nfl half` gives the period `half`, and `nfl`
      // alone gives `fullGame`.
      const [league, period = 'fullGame'] = name.split(' ');
      return {
        league: league!,
        periodClassifier: period,
        status: LeagueStatus.active,
        tabTitle: {i18nKey: name},
      };
    });
  expect(
    remapActiveTab({previousTabs: createTabs(previousNames), newTabs: createTabs(newNames), activeTab}),
  ).toBe(expected);
});

describe('the contest screen', () => {
  const openContest = () =>
    renderScreen({name: NAVIGATION_SCREENS.MULTI_LINE.MULTI_LINE_CONTEST, inputs: {contestId}});

  test('can be reloaded after a server error, and then lets the player pick a choice and switch leagues', async () => {
    store.dispatch(setShownMultilineFtue());
    // Fails one response only, so the press on the reload button gets the real contest.
    backend.control.mockNextResponse('GET', contestPath, {status: 500});
    await openContest();
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('tab', {name: 'NBA', selected: true})).toBeOnTheScreen();
    expect(selectIsViewingPickEm()(store.getState())).toBe(true);

    await press(/^Over 1/);
    const getPicks = () =>
      selectPickEmSelections({contestId, contestRenderType: 'multiLine'})(store.getState());
    // Waits because the pick may reach the store only after the press has returned.
    await waitFor(() => expect(Object.keys(getPicks() ?? {})).toHaveLength(1));

    // The async callback makes `act` also wait for promises that the press starts; `void` discards
    // the return value of `fireEvent`.
    await act(async () => void fireEvent.press(screen.getByRole('tab', {name: 'NFL'})));
    expect(screen.getByPlaceholderText('Search NFL...')).toBeOnTheScreen();
    expect(screen.queryByPlaceholderText('Search NBA...')).toBeNull();
  });

  test('keeps the reload button visible during automatic retries', async () => {
    store.dispatch(setShownMultilineFtue());
    // Nine slow failures outlast the first load and the retries that the test observes. The delay
    // keeps each request pending long enough to be caught in flight.
    backend.control.mockNextResponse('GET', contestPath, {status: 503, delay: 300, times: 9});
    await openContest();
    await screen.findByRole('button', {name: 'TRY TO RELOAD'});
    await act(async () => void sseEventEmitter.emit('cbeContestUpdated', {contestId}));
    // The check below counts only while a retry is pending, since that is when a loading state
    // could replace the button.
    await waitFor(() => expect(backend.control.delayedRequestCount).toBeGreaterThan(0));
    expect(screen.getByRole('button', {name: 'TRY TO RELOAD'})).toBeOnTheScreen();
    // From here the backend answers normally, and the contest must appear without a press on the
    // button. The long timeout leaves room for the pause before the next retry.
    backend.control.clearResponseMocks();
    expect(await screen.findByRole('tab', {name: 'NBA'}, {timeout: 9000})).toBeOnTheScreen();
  });

  test('shows the number to beat in each title, also in Alternate Projections', async () => {
    store.dispatch(setShownMultilineFtue());
    const {data} = await clientBackendService.getMultiLineContest({
      _id: contestId,
      questionStatus: 'available',
    });
    const questions = data.multiLineContest.sections![0]!.qG!.flatMap(({q}) => q);
    // Looks for the first question with more than one line, as a single line has no alternatives
    // to show. The test relies on this being the question behind the first `Alternate Projections`
    // button, which is pressed below.
    const {c: lines, pci} = questions.find(({c}) => c.length > 1)!;
    // Requires a capital letter after the number, as in a title. The same number elsewhere on the
    // screen, without a word after it, doesn't count.
    const findTitles = (numberToBeat: number) => screen.findAllByText(new RegExp(`^${numberToBeat} [A-Z]`));
    await openContest();
    expect(await findTitles(lines[pci]!.l)).not.toHaveLength(0);

    await press('Alternate Projections', {index: 0});
    await screen.findByText('Alternate Projections');
    for (const line of lines) expect(await findTitles(line.l)).not.toHaveLength(0);
  });

  test('shows picks from Alternate Projections in the review', async () => {
    store.dispatch(setShownMultilineFtue());
    await openContest();
    // The first and the last question belong to different teams, and an entry needs two teams.
    for (const index of [0, -1]) {
      await press('Alternate Projections', {index});
      await screen.findByText('Alternate Projections');
      await press(/^Over /);
      // The pick closes the alternatives. Without this wait, the next round could find the text of
      // the closing view and press a choice in it.
      await waitFor(() => expect(screen.queryByText('Alternate Projections')).toBeNull());
    }
    await press(/View Entry/);
    expect(await screen.findAllByText(/2 Correct/)).not.toHaveLength(0);
    expect(screen.getAllByRole('button', {name: 'Remove pick'})).toHaveLength(2);
  });

  test('opens the review when the entry is full, unless the review is already open', async () => {
    store.dispatch(setShownMultilineFtue());
    await openContest();
    await pickChoices(4);
    await press(/View Entry/);
    // The argument is the total number of picks, not the number to add: after 4 and then 5, the
    // review shows 5 correct.
    await pickChoices(5);
    expect(await screen.findAllByText(/5 Correct/)).not.toHaveLength(0);
    // Filling the entry opens the review by itself, so a second copy on top of the open one would
    // show this title twice.
    expect(screen.getAllByText('REVIEW ENTRY')).toHaveLength(1);

    await press('Close');
    await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
    const scope = {contestId, contestRenderType: 'multiLine'} as const;
    // Starts again from no picks with the review closed, so that reaching five must open it
    // without a press on `View Entry`.
    await act(async () => void store.dispatch(clearPicks(scope)));
    await pickChoices(5);
    expect(await screen.findByText('REVIEW ENTRY')).toBeOnTheScreen();
  });

  test('reports an unavailable pick as soon as the review opens', async () => {
    store.dispatch(setShownMultilineFtue());
    await openContest();
    const scope = await pickChoices(3);
    const [closed] = Object.keys(selectPickEmSelections(scope)(store.getState())!);
    // No event is emitted after this change, so the message can come only from the validation that
    // runs when the review opens.
    backend.world.questions.change(backend.world.questions.find(closed!)!, {status: 'suspended'});
    await press(/View Entry/);
    expect(await screen.findByText('A question in your entry is no longer available.')).toBeOnTheScreen();
  });

  test('keeps the message about unavailable picks visible when the empty review closes', async () => {
    store.dispatch(setShownMultilineFtue());
    await openContest();
    const scope = await pickChoices(2);
    await press(/View Entry/);
    for (const id of Object.keys(selectPickEmSelections(scope)(store.getState())!)) {
      backend.world.questions.change(backend.world.questions.find(id)!, {status: 'suspended'});
    }
    // Both questions are closed before the single event, so one refetch finds them together and
    // the message counts 2.
    await act(async () => void sseEventEmitter.emit('cbeContestUpdated', {contestId}));
    expect(await screen.findByText('2 questions in your entry are no longer available.')).toBeOnTheScreen();
    await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
    // Checked again after the review has gone, because a message tied to the review would have
    // disappeared with it.
    expect(screen.getByText('2 questions in your entry are no longer available.')).toBeOnTheScreen();
  });

  test('shows one message for all picks that became unavailable while another screen was open', async () => {
    store.dispatch(setShownMultilineFtue());
    await openContest();
    const scope = await pickChoices(4);
    await press(/View Entry/);
    await screen.findAllByText(/4 Correct/);
    const otherScreen = NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME;
    // Covers the review with another modal, so the removals below happen while the player can't
    // see the contest.
    await act(async () => openModalV2({screen: otherScreen}));
    const pickedIds = Object.keys(selectPickEmSelections(scope)(store.getState())!);
    // Each pick is closed and announced separately to cause two removals. Of the four picks, 3
    // remain after index 0 and 2 after index 1, hence `3 - index`.
    for (const [index, id] of pickedIds.slice(0, 2).entries()) {
      backend.world.questions.change(backend.world.questions.find(id)!, {status: 'suspended'});
      await act(async () => void sseEventEmitter.emit('cbeContestUpdated', {contestId}));
      const getRemainingIds = () => Object.keys(selectPickEmSelections(scope)(store.getState())!);
      await waitFor(() => expect(getRemainingIds()).toHaveLength(3 - index));
    }
    expect(screen.queryByText(/no longer available/)).toBeNull();
    // The held-back message appears on return, once and with the total of 2, not as two messages
    // about one question each.
    await act(async () => void navigation.dismissModal(otherScreen));
    expect(await screen.findByText('2 questions in your entry are no longer available.')).toBeOnTheScreen();
  });

  test('hides incomplete questions and shows the others', async () => {
    store.dispatch(setShownMultilineFtue());
    const {data} = await clientBackendService.getMultiLineContest({
      _id: contestId,
      questionStatus: 'available',
    });
    const [section] = data.multiLineContest.sections!;
    const [empty, untitled, sideless, whole] = section!.qG!.filter(({promoData}) => !promoData);
    // Three groups are each broken in a different place: no question list, no `qT` in the
    // questions, and no choices in the line. The fourth stays complete and must still be shown.
    const qG = [
      {...empty, q: null},
      {...untitled, q: untitled!.q.map(question => ({...question, qT: null}))},
      {...sideless, q: sideless!.q.map(question => ({...question, c: [{l: 1, c: null}]}))},
      whole,
    ];
    const change = {data: {multiLineContest: {sections: [{...section, qG}]}}};
    backend.control.mockNextResponse('GET', contestPath, {change});
    await openContest();
    // The search narrows the list to the complete group, so the number of its questions can be
    // compared with the number of matching buttons.
    await fill('Search NBA...', whole!.searchTerms![0]!);
    expect(screen.getAllByRole('button', {name: /^Over 1/})).toHaveLength(whole!.q.length);
  });

  test("shows the tutorial on the player's first visit", async () => {
    // The tutorial hasn't been marked as shown here, so it opens together with the contest.
    await openContest();
    expect(await screen.findByRole('button', {name: 'FULL RULES'})).toBeOnTheScreen();
    await press('CLOSE');
    await waitFor(() => expect(screen.queryByRole('button', {name: 'FULL RULES'})).toBeNull());
  });
});

test("the Pick'em tab ignores the response for the previous contest after switching to another one", async () => {
  store.dispatch(setShownMultilineFtue());
  // Holds back the first contest's response long enough to switch contests while it is still
  // pending.
  backend.control.mockNextResponse('GET', contestPath, {delay: 500});
  await renderScreen({name: NAVIGATION_SCREENS.LOBBY.PICK_EM});
  await waitFor(() => expect(backend.control.delayedRequestCount).toBe(1));
  await act(async () => void store.dispatch(setPickEmLobby({contestId: 'another'})));
  // The reload button shows that the screen has finished with the new contest, for which the
  // backend has nothing to display.
  await screen.findByRole('button', {name: 'TRY TO RELOAD'});
  await waitFor(() => expect(backend.control.delayedRequestCount).toBe(0));
  // The old response has been delivered by now, and this pause lets the app process it. Checking
  // for the tab earlier would pass even if the response were about to be applied.
  await sleep(50);
  expect(screen.queryByRole('tab', {name: 'NBA'})).toBeNull();
});
