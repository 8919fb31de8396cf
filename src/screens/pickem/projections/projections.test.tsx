import {act, renderHook, screen, waitFor} from '@testing-library/react-native';

import {Keyboard} from 'react-native';

import {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openDrawer} from '@/navigation';
import {REALTIME_EVENTS, sseEventEmitter} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import {store} from '@/store';
import {setContest} from '@/store/contests';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {doubleTap, renderScreen} from '@/testing/screens';

import {useGetMultiLineQuestion} from './useGetMultiLineQuestion';

const backend = prepareBackend({signedInAs: 'ann'});
const contestId = 'pick-em';
const questionPath = '/api/v1/contests/multiLine/:contestId/:questionId';

/** Returns a question with several lines, and its group. */
async function fetchQuestionWithLines() {
  const {data} = await clientBackendService.getMultiLineContest({
    _id: contestId,
    questionStatus: QuestionStatus.available,
  });
  const {sections = [], ...contest} = data.multiLineContest;
  store.dispatch(setContest({contest: {...contest, _id: contestId, renderType: 'multiLine'}}));
  const groups = sections.flatMap(({qG = []}) => qG);
  const section = groups.find(({q}) => q.some(({c}) => c.length > 3))!;
  return {section, question: section.q.find(({c}) => c.length > 3)!};
}

const emitContestUpdate = (payload: {contestId?: string} = {contestId}) =>
  act(async () => sseEventEmitter.emit(REALTIME_EVENTS.CBE_CONTEST_UPDATED, payload));
const countRequests = () => backend.control.getRequests('GET', questionPath).length;

async function openLinesDrawer() {
  const {section, question} = await fetchQuestionWithLines();
  await renderScreen({name: NAVIGATION_SCREENS.ADMIN.NOT_SUPPORTED});
  const inputs = {contestId, contestRenderType: 'multiLine', section, question};
  await act(async () => openDrawer({screen: NAVIGATION_SCREENS.MULTI_LINE.PROJECTIONS_OVERLAY, inputs}));
  await screen.findByText('Alternate Projections');
  return question;
}

test('a double tap in Alternate Projections picks the line once and closes the drawer', async () => {
  const dismissKeyboard = jest.spyOn(Keyboard, 'dismiss');
  const question = await openLinesDrawer();
  expect(dismissKeyboard).toHaveBeenCalled();
  const [choiceId, , multiplier] = question.c[0]!.c[0]!;
  await doubleTap(`Over ${multiplier}x`);
  expect(Object.values(store.getState().pickEm[`${contestId}:multiLine`]?.selections ?? {})).toEqual([
    choiceId,
  ]);
  await waitFor(() => expect(screen.queryByText('Alternate Projections')).toBeNull());
});

test.each([
  ['returns 404', {status: 404}],
  ['returns no question', {change: {question: null}}],
])('Alternate Projections closes with an error message if the server %s', async (_, response) => {
  await openLinesDrawer();
  backend.control.mockNextResponse('GET', questionPath, response);
  await emitContestUpdate();
  expect(await screen.findByText('This question is no longer available.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Alternate Projections')).toBeNull());
});

test('Alternate Projections stays open after a network error and requests the question again', async () => {
  await openLinesDrawer();
  backend.control.mockNextResponse('GET', questionPath, {drop: true});
  await emitContestUpdate();
  await waitFor(() => expect(countRequests()).toBe(2));
  expect(screen.getByText('Alternate Projections')).toBeOnTheScreen();
});

test('useGetMultiLineQuestion refetches the question after each update of its contest, and ignores stale responses', async () => {
  const {question} = await fetchQuestionWithLines();
  const storedQuestion = {...question, c: question.c.slice(1)};
  const {result} = renderHook(
    () => useGetMultiLineQuestion({contestId, questionId: question._id, storedQuestion}),
    {wrapper},
  );
  expect(result.current).toMatchObject({question: storedQuestion, isLoading: false});
  backend.control.mockNextResponse('GET', questionPath, {
    delay: 300,
    change: {question: {c: storedQuestion.c}},
  });
  await emitContestUpdate({contestId: 'another'});
  await emitContestUpdate();
  await waitFor(() => expect(countRequests()).toBe(1));
  // An update without a contest ID may affect any contest.
  await emitContestUpdate({});
  await waitFor(() => expect(countRequests()).toBe(2));
  await waitFor(() => expect(result.current.question).toEqual(question));
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.question).toEqual(question);
});
