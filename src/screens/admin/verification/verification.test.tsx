import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

import {sortQuestionsByGame} from './sortQuestionsByGame';
import {getAdjustedPlayerLabel, getPeriodLabel} from './questionLabels';
import type {ResolvedQuestion} from './useGetLongRunningQuestions';

const {ADMIN} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'gia'});

/** Only what the order depends on. */
const question = (fields: object) => fields as ResolvedQuestion;
const game = {_id: 'g1', scheduled: '2026-01-02'};
const early = {_id: 'g0', scheduled: '2026-01-01'};

test('the earliest games come first, and questions of an unknown kind last', () => {
  const questions = [
    question({_id: 'unknown', __typename: 'Riddle'}),
    question({_id: 'zoe', __typename: 'OverUnderQuestionType', game, player: {_id: 'z'}}),
    question({_id: 'amy', __typename: 'OverUnderQuestionType', game, player: {_id: 'a'}}),
    question({_id: 'second', __typename: 'SquadQuestion', game}),
    question({_id: 'third', __typename: 'SquadQuestion', game}),
    question({_id: 'duel', __typename: 'MatchupQuestionType', choices: [{game: early}]}),
  ];
  expect(sortQuestionsByGame(questions).map(({_id}) => _id)).toEqual([
    'duel',
    'second',
    'third',
    'amy',
    'zoe',
    'unknown',
  ]);
});

test('a name is followed by its handicap and its period, if there are any', async () => {
  await renderScreen({name: ADMIN.NOT_SUPPORTED});
  const choice = (valueAdjustment?: number) =>
    ({valueAdjustment, player: {_id: 'p', firstName: 'Ann'}}) as Parameters<typeof getAdjustedPlayerLabel>[0];
  expect([1.5, 0, undefined].map(value => getAdjustedPlayerLabel(choice(value)))).toEqual([
    'Ann +1.5 ',
    'Ann',
    'Ann',
  ]);
  expect(['firstHalf', 'fullGame', undefined].map(getPeriodLabel)).toEqual([' - 1ST HALF', '', '']);
});

describe.each([
  {name: ADMIN.MULTILINE_VERIFICATION, path: '/api/v1/admin/contests/:contestId/verification'},
  {name: ADMIN.QUESTION_VERIFICATION, path: '/api/v1/graphql'},
])('$name', ({name, path}) => {
  const method = path.endsWith('graphql') ? 'POST' : 'GET';
  const statusPath = '/api/v3/contests/:contestId/questions/:questionId/status';
  const cards = () => screen.queryAllByRole('button', {name: 'VERIFY'}).length;

  /** As many as there is room for on a screen. */
  const leaveFew = () => {
    const resolved = backend.world.questions.findByContest('trekline', ['resolved']);
    resolved.slice(3).forEach(({id}) => (backend.world.questions.find(id)!.status = 'verified'));
    return resolved.slice(0, 3);
  };

  test('tells a failure apart from an empty list, and drops a question when the server has taken the decision', async () => {
    leaveFew();
    backend.control.mockNextResponse(method, path, {status: 500});
    await renderScreen({name, inputs: {contestId: 'trekline'}});
    await screen.findByText(/Sorry an error has been encountered/);
    expect(screen.queryByText(/No resolved questions/)).toBeNull();
    await press('TRY AGAIN');
    await waitFor(() => expect(cards()).toBe(3));

    backend.control.mockNextResponse('PATCH', statusPath, {status: 500});
    await press('CANCEL');
    await screen.findByText('Cancel Question?');
    await press('CONFIRM');
    await screen.findByText(/Sorry an error has been encountered/);
    await waitFor(() => expect(cards()).toBe(3));

    await press('VERIFY');
    await screen.findByText('Verify Question Result?');
    await press('CONFIRM');
    await waitFor(() => expect(cards()).toBe(2));
    expect(backend.getRequestBodies('PATCH', statusPath)).toEqual([
      {newTrackingStatus: 'readyToCancel'},
      {newTrackingStatus: 'readyToVerify'},
    ]);
  });
});
