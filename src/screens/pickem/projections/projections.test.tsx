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
import {pressTwice, renderScreen} from '@/testing/screens';

import {useGetMultiLineQuestion} from './useGetMultiLineQuestion';

const backend = prepareBackend({signedInAs: 'ann'});
const contestId = 'pick-em';
const route = '/api/v1/contests/multiLine/:contestId/:questionId';

/** A question that can be picked on several lines, with its group. */
async function findQuestion() {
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

const announce = (news: {contestId?: string} = {contestId}) =>
  act(async () => sseEventEmitter.emit(REALTIME_EVENTS.CBE_CONTEST_UPDATED, news));
const reads = () => backend.control.getRequests('GET', route).length;

async function openLines() {
  const {section, question} = await findQuestion();
  await renderScreen({name: NAVIGATION_SCREENS.ADMIN.NOT_SUPPORTED});
  const inputs = {contestId, contestRenderType: 'multiLine', section, question};
  await act(async () => openDrawer({screen: NAVIGATION_SCREENS.MULTI_LINE.PROJECTIONS_OVERLAY, inputs}));
  await screen.findByText('Alternate Projections');
  return question;
}

test('a pick on another line closes the drawer, and a second tap leaves it picked', async () => {
  const closeKeyboard = jest.spyOn(Keyboard, 'dismiss');
  const question = await openLines();
  expect(closeKeyboard).toHaveBeenCalled();
  const [choiceId, , multiplier] = question.c[0]!.c[0]!;
  await pressTwice(`Over ${multiplier}x`);
  expect(Object.values(store.getState().pickEm[`${contestId}:multiLine`]?.selections ?? {})).toEqual([
    choiceId,
  ]);
  await waitFor(() => expect(screen.queryByText('Alternate Projections')).toBeNull());
});

test.each([
  ['is gone', {status: 404}],
  ['comes without a word', {change: {question: null}}],
])('a question that %s closes the drawer and says so', async (_, answer) => {
  await openLines();
  backend.control.mockNextResponse('GET', route, answer);
  await announce();
  expect(await screen.findByText('This question is no longer available.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Alternate Projections')).toBeNull());
});

test('a lost connection says nothing about the question, which is read again', async () => {
  await openLines();
  backend.control.mockNextResponse('GET', route, {drop: true});
  await announce();
  await waitFor(() => expect(reads()).toBe(2));
  expect(screen.getByText('Alternate Projections')).toBeOnTheScreen();
});

test('a question is read again whenever its own contest changes, and an older answer that comes later counts no more', async () => {
  const {question} = await findQuestion();
  const storedQuestion = {...question, c: question.c.slice(1)};
  const {result} = renderHook(
    () => useGetMultiLineQuestion({contestId, questionId: question._id, storedQuestion}),
    {wrapper},
  );
  expect(result.current).toMatchObject({question: storedQuestion, isLoading: false});
  backend.control.mockNextResponse('GET', route, {delay: 300, change: {question: {c: storedQuestion.c}}});
  await announce({contestId: 'another'});
  await announce();
  await waitFor(() => expect(reads()).toBe(1));
  // It may be about any contest.
  await announce({});
  await waitFor(() => expect(reads()).toBe(2));
  await waitFor(() => expect(result.current.question).toEqual(question));
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.question).toEqual(question);
});
