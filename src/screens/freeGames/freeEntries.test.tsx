import {act, renderHook} from '@testing-library/react-native';

import {getChoiceId} from '../../../sandbox/world/freeContests';

import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useGetLeaderboard} from '@/screens/entries/useGetLeaderboard';
import {selectContestEntry, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {useGetPickEmContest} from './useGetPickEmContest';
import {useSubmitFTPEntry} from './useSubmitFTPEntry';

const backend = prepareBackend({signedInAs: 'finn'});
const contestId = 'daily-quiz';
const useMultiSportContest = () => useGetPickEmContest({contestId});

test('fetching a free contest returns the answers that the player has submitted and edited', async () => {
  const contestWithoutEntry = await backend.runHook(useMultiSportContest, ({fetchMultiSportContest}) =>
    fetchMultiSportContest(),
  );
  expect(contestWithoutEntry).toMatchObject({error: null, entry: undefined});
  expect(contestWithoutEntry).not.toHaveProperty('existingSelections');

  const {questions} = backend.world.freeContests.find(contestId)!;
  const createAnswers = (index: number) =>
    Object.fromEntries(
      questions.map(question => [
        question.id,
        question.quiz && 'choices' in question.quiz
          ? {choiceId: getChoiceId(question, index)}
          : {choiceValue: String(index)},
      ]),
    );
  const submitResult = await backend.runHook(useSubmitFTPEntry, ({submitEntry}) =>
    submitEntry({contestId, selections: createAnswers(0)}),
  );
  expect(submitResult).toEqual({error: null});
  const entry = selectContestEntry({contestId})(store.getState())!;
  const editResult = await backend.runHook(useSubmitFTPEntry, ({editMultiSportEntry}) =>
    editMultiSportEntry({entry, selections: createAnswers(1)}),
  );
  expect(editResult).toEqual({error: null});
  const contestWithEntry = await backend.runHook(useMultiSportContest, ({fetchMultiSportContest}) =>
    fetchMultiSportContest(),
  );
  expect(contestWithEntry.existingSelections).toEqual(createAnswers(1));
});

test('a stale response with the previous answers does not replace edited answers', async () => {
  const {questions} = backend.world.freeContests.find('final-whistle')!;
  const createScores = (goals: number) =>
    Object.fromEntries(questions.map(({id, game}) => [id, {[game!.home.id]: goals, [game!.away.id]: 0}]));
  const getStoredScores = () => {
    const {gameScoreSelections} = selectContestEntry({contestId: 'final-whistle'})(store.getState())!;
    return Object.fromEntries(gameScoreSelections!.map(({questionId, selection}) => [questionId, selection]));
  };
  const {result} = renderHook(() => ({...useSubmitFTPEntry(), ...useFetchEntries()}), {wrapper});
  await act(async () => {
    await result.current.submitEntry({contestId: 'final-whistle', selections: createScores(1)});
    const entry = selectContestEntry({contestId: 'final-whistle'})(store.getState())!;
    const staleResponse = {status: 200, body: {entries: [entry]}, delay: 300};
    backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', staleResponse);
    const staleRequest = result.current.fetchEntries({});
    await result.current.editGameScoreEntry({entry, selections: createScores(2)});
    expect(getStoredScores()).toEqual(createScores(2));
    await staleRequest;
  });
  expect(getStoredScores()).toEqual(createScores(2));
});

test('submitting answers succeeds if the server saves them after the gateway has reported a timeout', async () => {
  const {questions} = backend.world.freeContests.find('final-whistle')!;
  const selections = Object.fromEntries(
    questions.map(({id, game}) => [id, {[game!.home.id]: 1, [game!.away.id]: 0}]),
  );
  backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {
    status: 504,
    processAfter: 1000,
  });
  const submitResult = await backend.runHook(useSubmitFTPEntry, ({submitEntry}) =>
    submitEntry({contestId: 'final-whistle', selections}),
  );
  expect(submitResult).toEqual({error: null});
});

test('the leaderboard is requested for the group in the remote configuration', async () => {
  const response = await backend.runHook(
    () => useGetLeaderboard({contestId}),
    ({getLeaderboard}) => getLeaderboard(1),
  );
  expect(backend.getRequestBodies('POST', '/api/v1/graphql')).toEqual([
    expect.objectContaining({
      variables: expect.objectContaining({groupId: 'g1', pass: 1, type: 'scoreGroups'}),
    }),
  ]);
  expect(response.error?.errorCode).not.toBe(2);
});
