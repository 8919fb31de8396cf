import {act, renderHook} from '@testing-library/react-native';

import {choiceId} from '../../../sandbox/world/freeContests';

import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useGetLeaderboard} from '@/screens/entries/useGetLeaderboard';
import {selectContestEntry, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {useGetPickEmContest} from './useGetPickEmContest';
import {useSubmitFTPEntry} from './useSubmitFTPEntry';

const backend = prepareBackend({signedInAs: 'finn'});
const contestId = 'daily-quiz';
const useQuiz = () => useGetPickEmContest({contestId});

test('answers to a free contest are entered, read again and changed', async () => {
  const empty = await backend.runHook(useQuiz, ({fetchMultiSportContest}) => fetchMultiSportContest());
  expect(empty).toMatchObject({error: null, entry: undefined});
  expect(empty).not.toHaveProperty('existingSelections');

  const {questions} = backend.world.freeContests.find(contestId)!;
  const answers = (index: number) =>
    Object.fromEntries(
      questions.map(question => [
        question.id,
        question.quiz && 'choices' in question.quiz
          ? {choiceId: choiceId(question, index)}
          : {choiceValue: String(index)},
      ]),
    );
  const entered = await backend.runHook(useSubmitFTPEntry, ({submitEntry}) =>
    submitEntry({contestId, selections: answers(0)}),
  );
  expect(entered).toEqual({error: null});
  const entry = selectContestEntry({contestId})(store.getState())!;
  const edited = await backend.runHook(useSubmitFTPEntry, ({editMultiSportEntry}) =>
    editMultiSportEntry({entry, selections: answers(1)}),
  );
  expect(edited).toEqual({error: null});
  const read = await backend.runHook(useQuiz, ({fetchMultiSportContest}) => fetchMultiSportContest());
  expect(read.existingSelections).toEqual(answers(1));
});

test('an old reply never brings back the answers from before a change', async () => {
  const {questions} = backend.world.freeContests.find('final-whistle')!;
  const score = (goals: number) =>
    Object.fromEntries(questions.map(({id, game}) => [id, {[game!.home.id]: goals, [game!.away.id]: 0}]));
  const selections = () => {
    const {gameScoreSelections} = selectContestEntry({contestId: 'final-whistle'})(store.getState())!;
    return Object.fromEntries(gameScoreSelections!.map(({questionId, selection}) => [questionId, selection]));
  };
  const {result} = renderHook(() => ({...useSubmitFTPEntry(), ...useFetchEntries()}), {wrapper});
  await act(async () => {
    await result.current.submitEntry({contestId: 'final-whistle', selections: score(1)});
    const entry = selectContestEntry({contestId: 'final-whistle'})(store.getState())!;
    const old = {status: 200, body: {entries: [entry]}, delay: 300};
    backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', old);
    const late = result.current.fetchEntries({});
    await result.current.editGameScoreEntry({entry, selections: score(2)});
    expect(selections()).toEqual(score(2));
    await late;
  });
  expect(selections()).toEqual(score(2));
});

test('answers that arrive after a hasty gateway has given up are in, and no failure', async () => {
  const {questions} = backend.world.freeContests.find('final-whistle')!;
  const selections = Object.fromEntries(
    questions.map(({id, game}) => [id, {[game!.home.id]: 1, [game!.away.id]: 0}]),
  );
  backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {
    status: 504,
    processAfter: 1000,
  });
  const entered = await backend.runHook(useSubmitFTPEntry, ({submitEntry}) =>
    submitEntry({contestId: 'final-whistle', selections}),
  );
  expect(entered).toEqual({error: null});
});

test("a leaderboard is read for the configuration's group", async () => {
  const reply = await backend.runHook(
    () => useGetLeaderboard({contestId}),
    ({getLeaderboard}) => getLeaderboard(1),
  );
  expect(backend.getRequestBodies('POST', '/api/v1/graphql')).toEqual([
    expect.objectContaining({
      variables: expect.objectContaining({groupId: 'g1', pass: 1, type: 'scoreGroups'}),
    }),
  ]);
  expect(reply.error?.errorCode).not.toBe(2);
});
