/*
 * Tests how contest data is fetched, validated and judged, against a simulated backend. The
 * validation tests put picks into the store, change the backend's questions or mock a response,
 * run the validation and compare what the store holds afterwards. Tests of competing requests
 * delay one response so that it arrives after a newer one. Banners are recorded by a mock and not
 * shown, which lets a test check both a message and its absence.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import type {Question} from '../../../../sandbox/world/questions';

import {ContestRenderTypes} from '@/constants/schema';
import {internalEventEmitter, sseEventEmitter} from '@/realtime';
import {savePendingPayment} from '@/screens/shared/pendingPayments/savePendingPayment';
import type {QuestionGroupType} from '@/services/records';
import {
  selectContest,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  getSignedInUserId,
  store,
} from '@/store';
import {removePayment} from '@/store/payments';
import {addChoiceMultipliers, addSelection} from '@/store/pickEm';
import {setViewingPickEmLobby} from '@/store/ui';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {canBePicked} from './canBePicked';
import {useGetMultiLineContest} from './useGetMultiLineContest';
import {useValidatePickEmSelections} from './useValidatePickEmSelections';

/**
 * The `mock` prefix is required: Jest moves `jest.mock` above the imports and lets its factory
 * refer only to outer variables named this way.
 */
const mockBanners = jest.fn();
jest.mock('@/navigation', () => ({
  ...jest.requireActual('@/navigation'),
  // Wrapped in a function so that `mockBanners` is read when a banner is shown. The factory can
  // run before the constant is initialized, and a direct reference would then throw.
  showNagAlert: (banner: object) => mockBanners(banner),
  // Drops the error, so both functions record just the banner and the tests don't depend on which
  // of them was called.
  showFailure: (_error: unknown, banner: object) => mockBanners(banner),
}));

const backend = prepareBackend({signedInAs: 'ann'});
const contestPath = '/api/v1/contests/multiLine/:contestId';
const contestRenderType = ContestRenderTypes.multiLine;

const contestId = 'pick-em';
const findOpenQuestions = () =>
  backend.world.questions.findByContest(contestId).filter(({promotion}) => !promotion);

// Assertions look at all calls since the last clear, so a banner from an earlier test would make
// `not.toHaveBeenCalled` fail.
beforeEach(() => mockBanners.mockClear());

describe('useValidatePickEmSelections', () => {
  /** Picks the first choice of the first `count` open questions. */
  function pickQuestions(count: number) {
    // The cast to four elements spares the tests undefined checks when they destructure. It
    // doesn't guarantee the length: with a `count` of 1, only the first element exists.
    const questions = findOpenQuestions().slice(0, count) as [Question, Question, Question, Question];
    const scope = {contestId, contestRenderType};
    for (const {id, lines, primaryLineIndex} of questions) {
      const {id: choiceId, multiplier} = lines[primaryLineIndex]!.choices[0]!;
      store.dispatch(
        addSelection({...scope, questionId: id, choiceId, selectionData: {} as QuestionGroupType}),
      );
      // Multipliers are stored apart from the selections and under another key: the choice id
      // here, the question id there. The tests therefore check both after a removal.
      store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
    }
    const validate = () =>
      backend.runHook(
        () => useValidatePickEmSelections(scope),
        ({validateSelections}) => validateSelections(),
      );
    return {
      questions,
      scope,
      validate,
      getPickedIds: () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {}),
      getMultipliers: () => selectPickEmChoiceMultipliers(scope)(store.getState()),
    };
  }

  test('removes unavailable picks with a message, and updates the multipliers of the other picks', async () => {
    const {questions, validate, getPickedIds, getMultipliers} = pickQuestions(4);
    // One pick for each outcome: closed by its status, closed by its odds, still open with a new
    // multiplier, and untouched. Two of the four must go, which is the 2 expected in the banner.
    const [locked, worthless, repriced, same] = questions;
    backend.world.questions.change(locked, {status: 'locked'});
    backend.world.questions.changeOdds(worthless, 0.01);
    backend.world.questions.changeOdds(repriced, 1.1);

    await validate();

    expect(getPickedIds()).toEqual([repriced.id, same.id]);
    const currentChoices = [repriced, same].map(
      ({lines, primaryLineIndex}) => lines[primaryLineIndex]!.choices[0]!,
    );
    // Compares the whole object, so it also proves that the multipliers of the two removed picks
    // are gone.
    expect(getMultipliers()).toEqual(
      Object.fromEntries(currentChoices.map(({id, multiplier}) => [id, multiplier])),
    );
    expect(mockBanners).toHaveBeenCalledWith(
      expect.objectContaining({
        i18nKey: 'pickSelection.errors.multipleQuestionsUnavailable',
        additionalOptions: {numUnavailable: 2},
      }),
    );
  });

  test('ignores a response that arrives after a newer one', async () => {
    const {questions, scope, getPickedIds, getMultipliers} = pickQuestions(2);
    const before = getMultipliers()!;
    const [hidden, repriced] = questions;
    // Non-numeric object keys keep their insertion order, so the last key is the choice of the
    // second pick, the one called `repriced`.
    const [choiceId] = Object.keys(before).slice(-1);
    // Both requests go through a single rendered hook here, unlike `validate`, which starts a new
    // hook run for each call.
    const {result} = renderHook(() => useValidatePickEmSelections(scope), {wrapper});
    // Index 0 becomes suspended and index 1 stays available. Applied to the store, this outdated
    // response would remove the first pick, and the choices below would set the multiplier of the
    // second to 9.
    const statuses = [hidden, repriced].map(({id}, index) => ({
      _id: id,
      status: index ? 'available' : 'suspended',
    }));
    const choices = [{_id: choiceId, status: 'available', choiceData: {multiplier: 9}}];
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/questions', {
      change: {questions: statuses},
    });
    // Each mock serves one response, so the first validation uses up both and the second gets the
    // real data. The delay makes the first one finish last.
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {delay: 300, change: {choices}});
    await act(async () => {
      const staleRequest = result.current.validateSelections();
      // The second validation may start only after the first has sent its choices request.
      // Otherwise it could take the delayed response itself, and the order under test would be
      // lost.
      await waitFor(() =>
        expect(backend.control.getRequests('GET', '/api/v2/contests/:id/choices')).toHaveLength(1),
      );
      await result.current.validateSelections();
      await staleRequest;
    });
    // Both picks and the old multipliers remain, so nothing of the late response was applied.
    expect(getPickedIds()).toHaveLength(2);
    expect(getMultipliers()).toEqual(before);
  });

  test('keeps a pick and its multiplier if its question is missing in the response', async () => {
    const {questions, validate, getPickedIds, getMultipliers} = pickQuestions(1);
    const before = getMultipliers();
    // With these odds the pick would be removed if the response contained its question, as in the
    // first test. The null list below shows that a missing question isn't treated as a closed one.
    backend.world.questions.changeOdds(questions[0], 0.01);
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/questions', {change: {questions: null}});
    await validate();
    expect(getPickedIds()).toHaveLength(1);
    expect(getMultipliers()).toEqual(before);
  });

  test('keeps a pick that the player changes during the validation', async () => {
    const {questions, scope, validate, getPickedIds, getMultipliers} = pickQuestions(2);
    const [changed, locked] = questions;
    for (const question of questions) backend.world.questions.change(question, {status: 'locked'});
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {delay: 200});
    // Not awaited yet, so the player's change below is dispatched before the validation has ended.
    const validation = validate();
    store.dispatch(
      addSelection({
        ...scope,
        questionId: changed.id,
        choiceId: 'other',
        selectionData: {} as QuestionGroupType,
      }),
    );
    await validation;
    // Both questions are locked, but only the pick that stayed the same is removed. The answer
    // about the old choice says nothing about the new one, `other`.
    expect(getPickedIds()).toEqual([changed.id]);
    expect(getMultipliers()).not.toHaveProperty(locked.lines[locked.primaryLineIndex]!.choices[0]!.id);
  });

  test('keeps a pick on a locked question while the payment for the pick is pending', async () => {
    const {questions, scope, validate, getPickedIds} = pickQuestions(1);
    const selections = selectPickEmSelections(scope)(store.getState())!;
    const entry = {...scope, contestType: 'multiLine', prizeType: 'default', selections, sides: {}} as const;
    // The payment holds the same selections as the store, which links it to the pick that must
    // survive.
    const payment = await savePendingPayment(
      {kind: 'entry', ...entry, playerId: getSignedInUserId(), amount: 500},
      Promise.resolve([]),
    );
    backend.world.questions.change(questions[0], {status: 'locked'});
    await validate();
    expect(getPickedIds()).toHaveLength(1);
    // The question stays locked and only the payment goes away, so the second validation proves
    // that the payment alone had protected the pick.
    store.dispatch(removePayment({id: payment!}));
    await validate();
    expect(getPickedIds()).toEqual([]);
  });

  test('keeps locked picks if the request fails, and removes them without a message if the game is not visible', async () => {
    const {questions, validate, getPickedIds} = pickQuestions(1);
    backend.world.questions.change(questions[0], {status: 'locked'});
    // A failed request gives no information about the question, so the locked pick has to stay
    // until a validation succeeds.
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {status: 500});
    await validate();
    expect(getPickedIds()).toHaveLength(1);

    store.dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
    await validate();
    expect(getPickedIds()).toEqual([]);
    // Covers both validations, because the mock was last cleared before the test: neither the
    // failed request nor the silent removal may show a banner.
    expect(mockBanners).not.toHaveBeenCalled();
  });
});

// Each row holds the result, the game, the multiplier and the probability. A multiplier of exactly
// 1 is rejected in any game. A probability of 0.9 passes in `multiLine`, where limits don't apply.
// For wheels, 0.45 is below the minimum of 0.451, while 0.56251 equals the maximum and is still
// accepted.
test.each([
  ['accepts', 'multiLine', 1.01, 0.9],
  ['rejects', 'multiLine', 1, 0.5],
  ['rejects', 'wheels', 2, 0.45],
  ['accepts', 'wheels', 2, 0.56251],
  ['accepts', 'wheels', 2, undefined],
] as const)(
  'canBePicked %s a %s choice with the multiplier %s and the probability %s',
  (result, game, multiplier, probability) => {
    const choice = {_id: 'c', status: 'available', choiceData: {multiplier, probability: probability!}};
    expect(canBePicked(choice, game)).toBe(result === 'accepts');
    // Repeats every row with a disabled choice, which must be rejected even where the numbers are
    // acceptable.
    expect(canBePicked({...choice, status: 'disabled'}, game)).toBe(false);
  },
);

describe('useGetMultiLineContest', () => {
  const loadContest = async () => {
    const hook = renderHook(() => useGetMultiLineContest({contestId, contestRenderType}), {wrapper});
    // The hook reports loading before anything is requested, so a screen has no moment with
    // neither a contest nor a loading state.
    expect(hook.result.current.isLoading).toBe(true);
    await act(() => hook.result.current.fetchContest({setTab: true}));
    return hook;
  };
  const countRequests = () => backend.control.getRequests('GET', contestPath).length;

  test('refetches the contest once after several events, and reuses the objects of unchanged sections', async () => {
    const {result, unmount} = await loadContest();
    const before = result.current.contest!;
    expect(selectContest({contestId, contestRenderType})(store.getState())).toMatchObject({_id: contestId});

    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    // Belongs to a different contest and arrives among the relevant events, all emitted without a
    // pause so that they can be merged into one refetch.
    sseEventEmitter.emit('cbeContestUpdated', {contestId: 'another'});
    internalEventEmitter.emit('wheelsEntrySubmitted');
    internalEventEmitter.emit('invalidQuestionForUser');
    await waitFor(() => expect(result.current.contest).not.toBe(before), {timeout: 5000});
    // The contest is a new object but its unchanged section is the same one. Memoized components
    // such as `MultiLineSection` rely on this to skip rendering.
    expect(result.current.contest!.sections![0]).toBe(before.sections![0]);
    // Leaves time for a surplus refetch to show up. The expected 2 requests are the first load and
    // one refetch for all the events.
    await new Promise(resolve => setTimeout(resolve, 1100));
    expect(countRequests()).toBe(2);
    unmount();
  });

  test('keeps the latest contest after a stale response and after a server error', async () => {
    const {result, unmount} = await loadContest();
    const change = {data: {multiLineContest: {activeSection: 7}}};
    backend.control.mockNextResponse('GET', contestPath, {delay: 300, change});
    await act(async () => {
      const staleRequest = result.current.fetchContest({setTab: false});
      // Gives the first request time to reach the backend and take the delayed mock before the
      // second one is sent.
      await new Promise(resolve => setTimeout(resolve, 50));
      await result.current.fetchContest({setTab: false});
      await staleRequest;
    });
    // A value of 7 would mean that the late response had replaced the newer one.
    expect(result.current.contest!.activeSection).toBe(0);

    backend.control.mockNextResponse('GET', contestPath, {status: 500});
    await act(() => result.current.fetchContest({setTab: false}));
    expect(result.current).toMatchObject({isLoading: false, error: {errorCode: 'core.500'}});
    // The error is reported next to the contest and doesn't replace it, so the sections of the
    // last successful load are still there.
    expect(result.current.contest!.sections).not.toEqual([]);
    unmount();
  });
});
