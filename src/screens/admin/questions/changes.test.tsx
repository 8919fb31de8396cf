/*
 * Checks how operators change questions: locking, deleting, and moving the lock time of a group.
 * Small components call the hooks inside a modal overlay, and the tests then go through the
 * confirmation popup as an operator would. Results are checked on the screen, in the recorded
 * requests, in the backend's world and through the shared `onSuccess` mock. Besides the normal
 * path, they cover a refused, a slow and a lost answer, and a user who isn't an operator.
 */
import {screen, waitFor} from '@testing-library/react-native';
import type {ReactNode} from 'react';

import {BasicButton} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {MultiLineAdminFilter} from '@/screens/pickem/admin/MultiLineAdminFilter';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

import {useDeleteQuestion} from './useDeleteQuestion';
import {useUpdateQuestionStatus} from './useUpdateQuestionStatus';

const backend = prepareBackend({signedInAs: 'gia'});
const questions = '/api/v1/contests/:contestId/questions';
const statusPath = '/api/v3/contests/:contestId/questions/:questionId/status';
const contestId = 'pick-em';

const show = (children: ReactNode) =>
  renderScreen({
    name: NAVIGATION_SCREENS.GENERAL.MODAL_OVERLAY,
    inputs: {titleKey: 'multiLine.pickSelection.questionManagement', children},
  });
/**
 * Waits until at least one button has the name and takes the last one, as several may share it.
 */
const button = async (name: string) => (await screen.findAllByRole('button', {name})).at(-1)!;
/**
 * A function, so the id is read from the world when needed and not once when the module loads.
 */
const questionId = () => backend.world.questions.findByContest(contestId)[0]!.id;
const onSuccess = jest.fn();
// The mock is shared by the tests, so calls from an earlier one would distort the counts.
beforeEach(() => onSuccess.mockClear());

function Lock() {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const {deleteQuestion} = useDeleteQuestion();
  const question = {contestId, questionId: questionId(), onSuccess};
  const lock = {newStatus: 'locked', newTrackingStatus: 'readyToCancel'} as const;
  return (
    <>
      <BasicButton text="LOCK" onPress={() => void updateQuestionStatus({...question, ...lock})} />
      <BasicButton text="DELETE" onPress={() => deleteQuestion(question)} />
    </>
  );
}

test('a lock is sent once, after its word was typed exactly', async () => {
  const id = questionId();
  await show(<Lock />);
  await press('LOCK');
  expect(await screen.findByText('Lock question?')).toBeOnTheScreen();
  // Covers wrong case, a trailing space, the exact word and a deleted letter. The last one shows
  // that a button once enabled is disabled again.
  for (const typed of ['locked', 'LOCKED ', 'LOCKED', 'LOCKE']) {
    await fill('Enter LOCKED to confirm', typed);
    const isHeld = typed !== 'LOCKED';
    // A button without a `disabled` state counts as enabled.
    await waitFor(async () =>
      expect((await button('CONFIRM')).props.accessibilityState?.disabled ?? false).toBe(isHeld),
    );
  }
  // The loop ended with 'LOCKE', so the word must be completed before confirming.
  await fill('Enter LOCKED to confirm', 'LOCKED');
  await press('CONFIRM');
  expect(await screen.findByText('Successfully updated status')).toBeOnTheScreen();
  // `newTrackingStatus` is passed to the hook as well, but isn't part of this request.
  expect(backend.getRequestBodies('PATCH', statusPath)).toEqual([{newStatus: 'locked'}]);
  expect(backend.world.questions.find(id)?.status).toBe('locked');
  expect(onSuccess).toHaveBeenCalledTimes(1);
});

test('a refused change says so, and is not called a success', async () => {
  await show(<Lock />);
  await press('DELETE');
  expect(await screen.findByText('Delete Question?')).toBeOnTheScreen();
  await press('CONFIRM');
  // The backend refuses to delete the contest's first question, and its reason must reach the
  // operator.
  expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
  expect(onSuccess).not.toHaveBeenCalled();
});

test('a change that takes long shows that it is under way, until it has ended', async () => {
  // Only the timing is changed. The deletion is still refused, but late enough for the saving
  // popup to be seen first.
  backend.control.mockNextResponse('DELETE', '/api/v2/contests/:contestId/questions/:questionId', {
    delay: 1500,
  });
  await show(<Lock />);
  await press('DELETE');
  await press('CONFIRM');
  expect(await screen.findByText('Saving…')).toBeOnTheScreen();
  expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
  expect(screen.queryByText('Saving…')).toBeNull();
});

test('a change whose answer got lost is no failure', async () => {
  const route = '/api/v2/contests/:contestId/questions/:questionId';
  // Asks for a question in status `created`, because its deletion is accepted, unlike that of the
  // contest's first question.
  const [created] = backend.world.questions.findByContest(contestId, ['created']);
  function Delete() {
    const {deleteQuestion} = useDeleteQuestion();
    return (
      <BasicButton
        text="DELETE"
        onPress={() => deleteQuestion({contestId, questionId: created!.id, onSuccess})}
      />
    );
  }
  // The backend deletes the question, but the answer is lost. The request is sent again, finds
  // nothing left to delete, and this must count as success. That's why two requests are expected
  // below.
  backend.control.mockNextResponse('DELETE', route, {dropAfter: true});
  await show(<Delete />);
  await press('DELETE');
  await press('CONFIRM');
  expect(await screen.findByText('Successfully deleted question')).toBeOnTheScreen();
  expect(backend.control.getRequests('DELETE', route)).toHaveLength(2);
  expect(backend.world.questions.find(created!.id)).toBeUndefined();
});

test('players are not even asked', async () => {
  await backend.logIn('ann');
  await show(<Lock />);
  await press('LOCK');
  await press('DELETE');
  expect(screen.queryByText('Lock question?')).toBeNull();
  expect(screen.queryByText('Delete Question?')).toBeNull();
});

test.each([
  ['available', ["Hide 3 Q's", 'Lock Group', 'Edit Lock Time']],
  ['suspended', ['Lock Group', 'Edit Lock Time']],
  ['created', ['Set 3 Live', 'Edit Lock Time']],
  ['locked', ['Set 3 Live', 'Lock Group', 'Edit Lock Time']],
] as const)('groups of %s questions offer %j', async (status, labels) => {
  await show(<MultiLineAdminFilter contestId={contestId} qgI="g" numQuestions={3} status={status} />);
  // Each status offers this button, so waiting for it ensures that the filter is rendered before
  // the immediate queries below.
  await button('Edit Lock Time');
  const all = ["Hide 3 Q's", 'Set 3 Live', 'Lock Group', 'Edit Lock Time'];
  // `filter` keeps the order of `all`, so the expected labels must be listed in that order.
  expect(all.filter(name => screen.queryByRole('button', {name}))).toEqual(labels);
});

test("a group's lock time moves when the operator confirms the chosen one", async () => {
  // Tomorrow keeps both 3:05 PM and 9:30 PM in the future at whatever hour the test runs. The
  // picker disables its confirm button for past times.
  const tomorrow = new Date();
  tomorrow.setDate(tomorrow.getDate() + 1);
  tomorrow.setHours(15, 5, 0, 0);
  const game = backend.world.questions.findByContest(contestId)[0]!.performance.game.id;
  await show(
    <MultiLineAdminFilter
      contestId={contestId}
      qgI={game}
      numQuestions={3}
      status="available"
      lockTime={tomorrow.toISOString()}
    />,
  );
  // Changes hour and minute but leaves the day alone, then gives `answer` in the confirmation
  // popup that follows the picker.
  const choose = async (answer: string) => {
    await press('Edit Lock Time');
    await press('9 PM');
    await press('30');
    await press('SET TIME');
    expect(await screen.findByText('Edit Lock Time?')).toBeOnTheScreen();
    await press(answer);
  };
  // After declining, the picker must open with the old time again, and nothing may have been sent.
  await choose('NOT NOW');
  await press('Edit Lock Time');
  expect(await screen.findByText(/, 3:05 PM/)).toBeOnTheScreen();
  await press('CANCEL');
  expect(backend.getRequestBodies('PATCH', `${questions}/bulk-patch`)).toEqual([]);

  await choose('CONFIRM');
  expect(await screen.findByText('Successfully updated group lock time')).toBeOnTheScreen();
  // Seconds and milliseconds are still zero from the setup, so the ISO string can match the
  // picker's time exactly.
  tomorrow.setHours(21, 30);
  expect(backend.getRequestBodies('PATCH', `${questions}/bulk-patch`)).toEqual([
    {lockBehavior: {type: 'lockWithGrouping', details: {lockTime: tomorrow.toISOString()}}},
  ]);
  // The `lockTime` prop still says 3:05 PM, so the picker must start from the confirmed time
  // instead.
  await press('Edit Lock Time');
  expect(await screen.findByText(/, 9:30 PM/)).toBeOnTheScreen();
});
