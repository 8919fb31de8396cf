/*
 * Checks the order and labels of verification questions directly, then drives both verification
 * screens against a simulated backend. The screen test runs once for the multi-line endpoint and
 * once for GraphQL, and walks through one continuous session: failed load, retry, failed
 * cancellation, successful verification. Its steps build on each other, since each count assumes
 * the rows left by the previous step.
 */
import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

import {sortQuestionsByGame} from './sortQuestionsByGame';
import {getAdjustedPlayerLabel, getPeriodLabel} from './questionLabels';
import type {ResolvedQuestion} from './useGetLongRunningQuestions';

const {ADMIN} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'gia'});

/** Contains only the fields that affect the order. */
const createQuestion = (fields: object) => fields as ResolvedQuestion;
const game = {_id: 'g1', scheduled: '2026-01-02'};
const earlierGame = {_id: 'g0', scheduled: '2026-01-01'};

test('sortQuestionsByGame starts with the earliest game and puts unknown types of questions last', () => {
  const questions = [
    createQuestion({_id: 'unknown', __typename: 'Riddle'}),
    createQuestion({_id: 'zoe', __typename: 'OverUnderQuestionType', game, player: {_id: 'z'}}),
    createQuestion({_id: 'amy', __typename: 'OverUnderQuestionType', game, player: {_id: 'a'}}),
    createQuestion({_id: 'second', __typename: 'SquadQuestion', game}),
    createQuestion({_id: 'third', __typename: 'SquadQuestion', game}),
    createQuestion({_id: 'duel', __typename: 'MatchupQuestionType', choices: [{game: earlierGame}]}),
  ];
  // `duel` has the earlier game. `second` and `third` have equal keys and keep their input order;
  // they precede `amy` because their key lacks a player and is a prefix of hers.
  expect(sortQuestionsByGame(questions).map(({_id}) => _id)).toEqual([
    'duel',
    'second',
    'third',
    'amy',
    'zoe',
    'unknown',
  ]);
});

test('question labels omit the value adjustment if it is zero, and the period if it is the full game', async () => {
  await renderScreen({name: ADMIN.NOT_SUPPORTED});
  const createChoice = (valueAdjustment?: number) =>
    ({valueAdjustment, player: {_id: 'p', firstName: 'Ann'}}) as Parameters<typeof getAdjustedPlayerLabel>[0];
  expect([1.5, 0, undefined].map(value => getAdjustedPlayerLabel(createChoice(value)))).toEqual([
    'Ann +1.5 ',
    'Ann',
    'Ann',
  ]);
  // `undefined` falls back to the parameter's default, `fullGame`, and so gives no label.
  expect(['firstHalf', 'fullGame', undefined].map(getPeriodLabel)).toEqual([' - 1ST HALF', '', '']);
});

describe.each([
  {name: ADMIN.MULTILINE_VERIFICATION, path: '/api/v1/admin/contests/:contestId/verification'},
  {name: ADMIN.QUESTION_VERIFICATION, path: '/api/v1/graphql'},
])('the screen $name', ({name, path}) => {
  const method = path.endsWith('graphql') ? 'POST' : 'GET';
  const statusPath = '/api/v3/contests/:contestId/questions/:questionId/status';
  // Each listed question has one such button, so this counts rows. `queryAllByRole` returns an
  // empty array where `getAllByRole` would throw.
  const countQuestions = () => screen.queryAllByRole('button', {name: 'VERIFY'}).length;

  test('shows load errors, and keeps a question in the list until the server has saved its new status', async () => {
    // Leave only three questions to verify, because the list doesn't render rows that are off-screen.
    const resolvedQuestions = backend.world.questions.findByContest('trekline', ['resolved']);
    // The first three keep the status `resolved`; the rest no longer count as resolved.
    resolvedQuestions.slice(3).forEach(({id}) => (backend.world.questions.find(id)!.status = 'verified'));
    backend.control.mockNextResponse(method, path, {status: 500});
    await renderScreen({name, inputs: {contestId: 'trekline'}});
    await screen.findByText(/Sorry an error has been encountered/);
    // A failed load must not look like an empty list.
    expect(screen.queryByText(/No resolved questions/)).toBeNull();
    await press('TRY AGAIN');
    await waitFor(() => expect(countQuestions()).toBe(3));

    backend.control.mockNextResponse('PATCH', statusPath, {status: 500});
    await press('CANCEL');
    await screen.findByText('Cancel Question?');
    await press('CONFIRM');
    await screen.findByText(/Sorry an error has been encountered/);
    // The failed cancellation must leave all three rows in place.
    await waitFor(() => expect(countQuestions()).toBe(3));

    await press('VERIFY');
    await screen.findByText('Verify Question Result?');
    await press('CONFIRM');
    // Only the successful update removes a row, from three to two.
    await waitFor(() => expect(countQuestions()).toBe(2));
    // The rejected cancellation is recorded too, so two bodies are expected in the order of the
    // presses.
    expect(backend.getRequestBodies('PATCH', statusPath)).toEqual([
      {newTrackingStatus: 'readyToCancel'},
      {newTrackingStatus: 'readyToVerify'},
    ]);
  });
});
