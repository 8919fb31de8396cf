/*
 * Tests the operator flows for locking and deleting questions and for editing a group's lock time.
 * Each test renders real buttons in the modal screen, presses through the popups, and checks the
 * visible text, the requests or the records of the test backend. The backend is signed in as `gia`
 * unless a test logs in someone else. The tests share one `onSuccess` mock, which is cleared
 * between them.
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
const bulkPatchPath = '/api/v1/contests/:contestId/questions/bulk-patch';
const questionPath = '/api/v2/contests/:contestId/questions/:questionId';
const statusPath = '/api/v3/contests/:contestId/questions/:questionId/status';
const contestId = 'pick-em';

const renderInModal = (children: ReactNode) =>
  renderScreen({
    name: NAVIGATION_SCREENS.GENERAL.MODAL_OVERLAY,
    inputs: {titleKey: 'multiLine.pickSelection.questionManagement', children},
  });
/**
 * Takes the last match, because a popup can add a button with a name that is already on the screen
 * behind it.
 */
const findButton = async (name: string) => (await screen.findAllByRole('button', {name})).at(-1)!;
const getQuestionId = () => backend.world.questions.findByContest(contestId)[0]!.id;
const onSuccess = jest.fn();
// Without this, calls from an earlier test would count in `toHaveBeenCalledTimes(1)` and
// `not.toHaveBeenCalled()`.
beforeEach(() => onSuccess.mockClear());

function QuestionButtons() {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const {deleteQuestion} = useDeleteQuestion();
  const question = {contestId, questionId: getQuestionId(), onSuccess};
  // The hook reads `newStatus` before `newTrackingStatus`, so this pair opens the popup for
  // `locked`, not the one for `readyToCancel`.
  const lock = {newStatus: 'locked', newTrackingStatus: 'readyToCancel'} as const;
  return (
    <>
      <BasicButton text="LOCK" onPress={() => void updateQuestionStatus({...question, ...lock})} />
      <BasicButton text="DELETE" onPress={() => deleteQuestion(question)} />
    </>
  );
}

test('an operator must type LOCKED exactly before they can lock a question', async () => {
  const id = getQuestionId();
  await renderInModal(<QuestionButtons />);
  await press('LOCK');
  expect(await screen.findByText('Lock question?')).toBeOnTheScreen();
  // Covers wrong case, a trailing space and a missing letter. `LOCKED` comes before `LOCKE` to
  // show that the button is disabled again once a correct entry is changed.
  for (const typed of ['locked', 'LOCKED ', 'LOCKED', 'LOCKE']) {
    await fill('Enter LOCKED to confirm', typed);
    const isDisabled = typed !== 'LOCKED';
    // The button can update after `fill` returns, so the check is repeated until it passes. A
    // missing disabled state counts as enabled.
    await waitFor(async () =>
      expect((await findButton('CONFIRM')).props.accessibilityState?.disabled ?? false).toBe(isDisabled),
    );
  }
  // The loop ended with `LOCKE`, so the full word has to be entered again before CONFIRM can be
  // pressed.
  await fill('Enter LOCKED to confirm', 'LOCKED');
  await press('CONFIRM');
  expect(await screen.findByText('Successfully updated status')).toBeOnTheScreen();
  // Only `newStatus` is expected in the body, although the button also passes `newTrackingStatus`.
  expect(backend.getRequestBodies('PATCH', statusPath)).toEqual([{newStatus: 'locked'}]);
  expect(backend.world.questions.find(id)?.status).toBe('locked');
  expect(onSuccess).toHaveBeenCalledTimes(1);
});

test('deleteQuestion shows an error and does not call onSuccess if the backend rejects the deletion', async () => {
  await renderInModal(<QuestionButtons />);
  await press('DELETE');
  expect(await screen.findByText('Delete Question?')).toBeOnTheScreen();
  await press('CONFIRM');
  expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
  expect(onSuccess).not.toHaveBeenCalled();
});

test('deleteQuestion shows a saving popup until a slow response arrives', async () => {
  // The 1500 ms delay is longer than the 300 ms that `showSavingPopupDuring` waits before it opens
  // its popup. A fast response would cancel that timer and `Saving…` would not appear.
  backend.control.mockNextResponse('DELETE', questionPath, {delay: 1500});
  await renderInModal(<QuestionButtons />);
  await press('DELETE');
  await press('CONFIRM');
  expect(await screen.findByText('Saving…')).toBeOnTheScreen();
  expect(await screen.findByText('This contest is no longer accepting entries.')).toBeOnTheScreen();
  expect(screen.queryByText('Saving…')).toBeNull();
});

test('deleteQuestion retries after a lost response and reports success', async () => {
  // Picks a question with the status `created`, unlike the tests above, where the backend refuses
  // to delete the contest's first question. The ID is read once, before rendering, because the
  // record is gone by the end of the test.
  const [created] = backend.world.questions.findByContest(contestId, ['created']);
  function DeleteButton() {
    const {deleteQuestion} = useDeleteQuestion();
    return (
      <BasicButton
        text="DELETE"
        onPress={() => deleteQuestion({contestId, questionId: created!.id, onSuccess})}
      />
    );
  }
  // The response to the first DELETE is lost, so two requests are expected below, while the
  // operator sees one success message.
  backend.control.mockNextResponse('DELETE', questionPath, {dropAfter: true});
  await renderInModal(<DeleteButton />);
  await press('DELETE');
  await press('CONFIRM');
  expect(await screen.findByText('Successfully deleted question')).toBeOnTheScreen();
  expect(backend.control.getRequests('DELETE', questionPath)).toHaveLength(2);
  expect(backend.world.questions.find(created!.id)).toBeUndefined();
});

test('only operators can lock or delete a question', async () => {
  // For a user who isn't an operator, both hooks return before they open a popup, so the presses
  // have no visible effect.
  await backend.logIn('ann');
  await renderInModal(<QuestionButtons />);
  await press('LOCK');
  await press('DELETE');
  expect(screen.queryByText('Lock question?')).toBeNull();
  expect(screen.queryByText('Delete Question?')).toBeNull();
});

// The labels in each row must follow the order of `allLabels` below, because filtering keeps that
// order and `toEqual` compares arrays by position.
test.each([
  ['available', ["Hide 3 Q's", 'Lock Group', 'Edit Lock Time']],
  ['suspended', ['Lock Group', 'Edit Lock Time']],
  ['created', ['Set 3 Live', 'Edit Lock Time']],
  ['locked', ['Set 3 Live', 'Lock Group', 'Edit Lock Time']],
] as const)('a group of %s questions has the buttons %j', async (status, labels) => {
  await renderInModal(
    <MultiLineAdminFilter contestId={contestId} qgI="g" numQuestions={3} status={status} />,
  );
  // This button is in every row of the table, so waiting for it ensures that the group is rendered
  // before the synchronous queries below look for missing buttons.
  await findButton('Edit Lock Time');
  const allLabels = ["Hide 3 Q's", 'Set 3 Live', 'Lock Group', 'Edit Lock Time'];
  expect(allLabels.filter(name => screen.queryByRole('button', {name}))).toEqual(labels);
});

test("a group's lock time changes only after the operator confirms the new time", async () => {
  // Tomorrow at 15:05 local time, so both this time and the later choice of 21:30 are in the
  // future whenever the test runs.
  const lockTime = new Date();
  lockTime.setDate(lockTime.getDate() + 1);
  lockTime.setHours(15, 5, 0, 0);
  const gameId = backend.world.questions.findByContest(contestId)[0]!.performance.game.id;
  await renderInModal(
    <MultiLineAdminFilter
      contestId={contestId}
      qgI={gameId}
      numQuestions={3}
      status="available"
      lockTime={lockTime.toISOString()}
    />,
  );
  // Picks 9 PM and 30 minutes, which is 21:30, then answers the confirmation popup with the given
  // button.
  const changeLockTime = async (confirmationButton: string) => {
    await press('Edit Lock Time');
    await press('9 PM');
    await press('30');
    await press('SET TIME');
    expect(await screen.findByText('Edit Lock Time?')).toBeOnTheScreen();
    await press(confirmationButton);
  };
  // Declining must discard the picked time: the picker opens at 3:05 PM again and no request has
  // been sent.
  await changeLockTime('NOT NOW');
  await press('Edit Lock Time');
  expect(await screen.findByText(/, 3:05 PM/)).toBeOnTheScreen();
  await press('CANCEL');
  expect(backend.getRequestBodies('PATCH', bulkPatchPath)).toEqual([]);

  await changeLockTime('CONFIRM');
  expect(await screen.findByText('Successfully updated group lock time')).toBeOnTheScreen();
  // Seconds and milliseconds are still 0 from the first `setHours`, so the ISO string matches the
  // picked time exactly. The rendered component keeps the old string, which was created before
  // this change.
  lockTime.setHours(21, 30);
  expect(backend.getRequestBodies('PATCH', bulkPatchPath)).toEqual([
    {lockBehavior: {type: 'lockWithGrouping', details: {lockTime: lockTime.toISOString()}}},
  ]);
  // The `lockTime` prop still says 15:05 here. The picker opens at 9:30 PM because
  // `useEditLockTime` remembers the saved time until the prop changes.
  await press('Edit Lock Time');
  expect(await screen.findByText(/, 9:30 PM/)).toBeOnTheScreen();
});
