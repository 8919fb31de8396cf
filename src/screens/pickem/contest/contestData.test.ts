import {act, renderHook, waitFor} from '@testing-library/react-native';

import type {Question} from '../../../../sandbox/world/questions';

import {ContestRenderTypes} from '@/constants/schema';
import {internalEventEmitter, sseEventEmitter} from '@/realtime';
import {savePendingPayment} from '@/screens/shared/pendingPayments/pendingPayments';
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

import {canBePicked} from './getUnavailablePicks';
import {useGetMultiLineContest} from './useGetMultiLineContest';
import {useValidatePickEmSelections} from './useValidatePickEmSelections';

const mockBanners = jest.fn();
jest.mock('@/navigation', () => ({
  ...jest.requireActual('@/navigation'),
  showNagAlert: (banner: object) => mockBanners(banner),
  showFailure: (_error: unknown, banner: object) => mockBanners(banner),
}));

const backend = prepareBackend({signedInAs: 'ann'});
const contestPath = '/api/v1/contests/multiLine/:contestId';
const contestRenderType = ContestRenderTypes.multiLine;

const contestId = 'pick-em';
const openQuestions = () =>
  backend.world.questions.findByContest(contestId).filter(({promotion}) => !promotion);

beforeEach(() => mockBanners.mockClear());

describe('picks', () => {
  /** Picks the first side of some questions, and answers with them. */
  function pick(count: number) {
    const questions = openQuestions().slice(0, count) as [Question, Question, Question, Question];
    const scope = {contestId, contestRenderType};
    for (const {id, lines, primaryLineIndex} of questions) {
      const {id: choiceId, multiplier} = lines[primaryLineIndex]!.choices[0]!;
      store.dispatch(
        addSelection({...scope, questionId: id, choiceId, selectionData: {} as QuestionGroupType}),
      );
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
      picked: () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {}),
      multipliers: () => selectPickEmChoiceMultipliers(scope)(store.getState()),
    };
  }

  test('those that can no longer be entered are dropped with a word about it, the others get their new price', async () => {
    const {questions, validate, picked, multipliers} = pick(4);
    const [locked, worthless, repriced, same] = questions;
    backend.world.questions.change(locked, {status: 'locked'});
    backend.world.questions.changeOdds(worthless, 0.01);
    backend.world.questions.changeOdds(repriced, 1.1);

    await validate();

    expect(picked()).toEqual([repriced.id, same.id]);
    const prices = [repriced, same].map(({lines, primaryLineIndex}) => lines[primaryLineIndex]!.choices[0]!);
    expect(multipliers()).toEqual(Object.fromEntries(prices.map(({id, multiplier}) => [id, multiplier])));
    expect(mockBanners).toHaveBeenCalledWith(
      expect.objectContaining({
        i18nKey: 'pickSelection.errors.multipleQuestionsUnavailable',
        additionalOptions: {numUnavailable: 2},
      }),
    );
  });

  test('an older answer that comes later changes neither picks nor prices', async () => {
    const {questions, scope, picked, multipliers} = pick(2);
    const before = multipliers()!;
    const [hidden, repriced] = questions;
    const [choiceId] = Object.keys(before).slice(-1);
    const {result} = renderHook(() => useValidatePickEmSelections(scope), {wrapper});
    const statuses = [hidden, repriced].map(({id}, index) => ({
      _id: id,
      status: index ? 'available' : 'suspended',
    }));
    const choices = [{_id: choiceId, status: 'available', choiceData: {multiplier: 9}}];
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/questions', {
      change: {questions: statuses},
    });
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {delay: 300, change: {choices}});
    await act(async () => {
      const late = result.current.validateSelections();
      await waitFor(() =>
        expect(backend.control.getRequests('GET', '/api/v2/contests/:id/choices')).toHaveLength(1),
      );
      await result.current.validateSelections();
      await late;
    });
    expect(picked()).toHaveLength(2);
    expect(multipliers()).toEqual(before);
  });

  test('what the backend says nothing about stays, at its price', async () => {
    const {questions, validate, picked, multipliers} = pick(1);
    const before = multipliers();
    backend.world.questions.changeOdds(questions[0], 0.01);
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/questions', {change: {questions: null}});
    await validate();
    expect(picked()).toHaveLength(1);
    expect(multipliers()).toEqual(before);
  });

  test('a pick that was changed during the check stays', async () => {
    const {questions, scope, validate, picked, multipliers} = pick(2);
    const [changed, locked] = questions;
    for (const question of questions) backend.world.questions.change(question, {status: 'locked'});
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {delay: 200});
    const checked = validate();
    store.dispatch(
      addSelection({
        ...scope,
        questionId: changed.id,
        choiceId: 'other',
        selectionData: {} as QuestionGroupType,
      }),
    );
    await checked;
    expect(picked()).toEqual([changed.id]);
    expect(multipliers()).not.toHaveProperty(locked.lines[locked.primaryLineIndex]!.choices[0]!.id);
  });

  test('a pick that closes while it is paid for stays until that has ended', async () => {
    const {questions, scope, validate, picked} = pick(1);
    const selections = selectPickEmSelections(scope)(store.getState())!;
    const entry = {...scope, contestType: 'multiLine', prizeType: 'default', selections, sides: {}} as const;
    const payment = await savePendingPayment(
      {kind: 'entry', ...entry, playerId: getSignedInUserId(), amount: 500},
      Promise.resolve([]),
    );
    backend.world.questions.change(questions[0], {status: 'locked'});
    await validate();
    expect(picked()).toHaveLength(1);
    store.dispatch(removePayment({id: payment!}));
    await validate();
    expect(picked()).toEqual([]);
  });

  test('who plays elsewhere is not told, and without an answer nothing is dropped', async () => {
    const {questions, validate, picked} = pick(1);
    backend.world.questions.change(questions[0], {status: 'locked'});
    backend.control.mockNextResponse('GET', '/api/v2/contests/:id/choices', {status: 500});
    await validate();
    expect(picked()).toHaveLength(1);

    store.dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
    await validate();
    expect(picked()).toEqual([]);
    expect(mockBanners).not.toHaveBeenCalled();
  });

  test.each([
    ['multiLine', 1.01, 0.9, true],
    ['multiLine', 1, 0.5, false],
    ['wheels', 2, 0.45, false],
    ['wheels', 2, 0.56251, true],
    ['wheels', 2, undefined, true],
  ] as const)('in a %s contest %sx at a probability of %s: %s', (game, multiplier, probability, expected) => {
    const choice = {_id: 'c', status: 'available', choiceData: {multiplier, probability: probability!}};
    expect(canBePicked(choice, game)).toBe(expected);
    expect(canBePicked({...choice, status: 'disabled'}, game)).toBe(false);
  });
});

describe('the contest', () => {
  const open = async () => {
    const hook = renderHook(
      (scope: Parameters<typeof useGetMultiLineContest>[0]) => useGetMultiLineContest(scope),
      {
        wrapper,
        initialProps: {contestId, contestRenderType},
      },
    );
    expect(hook.result.current.isLoading).toBe(true);
    await act(() => hook.result.current.fetchContest({setTab: true}));
    return hook;
  };
  const loads = () => backend.control.getRequests('GET', contestPath).length;

  test('any number of changes cost one load, and what says the same stays the same', async () => {
    const {result, unmount} = await open();
    const before = result.current.contest!;
    expect(selectContest({contestId, contestRenderType})(store.getState())).toMatchObject({_id: contestId});

    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    sseEventEmitter.emit('cbeContestUpdated', {contestId: 'another'});
    internalEventEmitter.emit('wheelsEntrySubmitted');
    internalEventEmitter.emit('invalidQuestionForUser');
    await waitFor(() => expect(result.current.contest).not.toBe(before), {timeout: 5000});
    expect(result.current.contest!.sections![0]).toBe(before.sections![0]);
    await new Promise(resolve => setTimeout(resolve, 1100));
    expect(loads()).toBe(2);
    unmount();
  });

  test('a failure and a late answer leave the newest one', async () => {
    const {result, unmount} = await open();
    const change = {data: {multiLineContest: {activeSection: 7}}};
    backend.control.mockNextResponse('GET', contestPath, {delay: 300, change});
    await act(async () => {
      const late = result.current.fetchContest({setTab: false});
      await new Promise(resolve => setTimeout(resolve, 50));
      await result.current.fetchContest({setTab: false});
      await late;
    });
    expect(result.current.contest!.activeSection).toBe(0);

    backend.control.mockNextResponse('GET', contestPath, {status: 500});
    await act(() => result.current.fetchContest({setTab: false}));
    expect(result.current).toMatchObject({isLoading: false, error: {errorCode: 'core.500'}});
    expect(result.current.contest!.sections).not.toEqual([]);
    unmount();
  });

  test('another contest is never shown under the name of the one before', async () => {
    const {result, rerender, unmount} = await open();
    backend.control.mockNextResponse('GET', contestPath, {delay: 200});
    let late: Promise<unknown>;
    await act(async () => void (late = result.current.fetchContest({setTab: true})));
    rerender({contestId: 'another', contestRenderType});
    expect(result.current).toMatchObject({contest: undefined, isLoading: true});
    await act(() => late);
    expect(result.current.contest).toBeUndefined();
    unmount();
  });
});
