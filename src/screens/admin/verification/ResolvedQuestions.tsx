/*
 * Loads a contest's resolved questions, drops those that already have a tracking status, and shows
 * the rest with buttons to verify or cancel them. A successful update doesn't reload the list: the
 * row reports its ID to `ResolvedQuestions`, which collects it in `updatedIds` and filters it out
 * of the rows. A successful refresh then prunes the IDs that were collected before it started.
 */
import {useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';

import {LongList, PrimaryButton, SecondaryButton, Text, usePagedRows} from '@/components';
import {TrackingStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';

import {useUpdateQuestionStatus} from '../questions/useUpdateQuestionStatus';
import {sortQuestionsByGame} from './sortQuestionsByGame';
import {QuestionCard} from './QuestionCard';
import {getQuestionSubject} from './questionLabels';
import {useGetLongRunningQuestions, type ResolvedQuestion} from './useGetLongRunningQuestions';
import {styles} from './verification.styles';

type Props = {contestId: string; isMultiLine: boolean};

type QuestionProps = {
  contestId: string;
  question: ResolvedQuestion;
  onStatusUpdated: (questionId: string) => void;
};

function UnverifiedQuestion({contestId, question, onStatusUpdated}: QuestionProps) {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const isAdmin = useIsAdmin();
  // Kept per row, so updating one question leaves the buttons of the others usable.
  const [isUpdating, setIsUpdating] = useState(false);

  const updateStatus = (newTrackingStatus: TrackingStatus) => {
    // Only disable the buttons for operators. For others, `updateQuestionStatus` does nothing, so the buttons would
    // stay disabled.
    if (isAdmin) setIsUpdating(true);
    void updateQuestionStatus({
      contestId,
      questionId: question._id,
      newTrackingStatus,
      subject: getQuestionSubject(question),
      // The buttons stay disabled on success because the row is about to leave the list.
      onSuccess: () => onStatusUpdated(question._id),
      // After a failure the question stays listed, so its buttons must work again for another
      // attempt.
      onError: () => setIsUpdating(false),
    });
  };

  return (
    <View style={styles.question}>
      <QuestionCard question={question} />
      <View style={styles.buttons}>
        <PrimaryButton
          text={{i18nKey: 'profile.admin.questionVerification.verify'}}
          disabled={isUpdating}
          onPress={() => updateStatus(TrackingStatus.readyToVerify)}
          style={styles.button}
        />
        <SecondaryButton
          text={{i18nKey: 'profile.admin.questionVerification.cancel'}}
          disabled={isUpdating}
          onPress={() => updateStatus(TrackingStatus.readyToCancel)}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/** Lists a contest's resolved questions for operators to verify or cancel. */
export function ResolvedQuestions({contestId, isMultiLine}: Props) {
  const {fetchQuestions, isLoading} = useGetLongRunningQuestions();
  const list = usePagedRows({
    params: {contestId, isMultiLine},
    fetchPage: fetchQuestions,
    getRows: ({questions = []}) =>
      sortQuestionsByGame(questions.filter(({trackingStatus}) => !trackingStatus)),
  });
  /** Questions that were verified or canceled since the list was loaded. */
  const [updatedIds, setUpdatedIds] = useState<string[]>([]);
  const unverifiedQuestions = useMemo(
    () => list.rows.filter(({_id}) => !updatedIds.includes(_id)),
    [list.rows, updatedIds],
  );

  // `updatedIds` is the list as it was when the refresh began, while `ids` is the current one. If
  // it began with `['a']` and `b` was added during the request, `['b']` remains. After a failed
  // refresh nothing is pruned, so the old rows stay hidden.
  const loadQuestions = async () => {
    // Skips the refresh while a request is already running.
    if (isLoading) return undefined;
    const result = await list.refresh();
    // Keep hiding questions that were updated during the request, because the response may still contain them.
    if (!result.error) setUpdatedIds(ids => ids.filter(id => !updatedIds.includes(id)));
    return result;
  };

  // The functional update reads the current IDs, so `updatedIds` needn't be a dependency and the
  // callback stays the same between updates.
  const renderQuestion = useCallback(
    (question: ResolvedQuestion) => (
      <UnverifiedQuestion
        key={question._id}
        contestId={contestId}
        question={question}
        onStatusUpdated={questionId => setUpdatedIds(ids => [...ids, questionId])}
      />
    ),
    [contestId],
  );

  // `rows` and `onRefresh` come after the spread because they must override any values of the same
  // name in `list`.
  return (
    <View style={styles.screen}>
      <LongList
        {...list}
        rows={unverifiedQuestions}
        renderRow={renderQuestion}
        getRowType={question => ('__typename' in question ? question.__typename : 'multiLine')}
        onRefresh={loadQuestions}
        empty={
          isLoading ? undefined : (
            <View style={styles.empty}>
              <Text style={styles.emptyText}>
                {'No resolved questions, check back\nlater or swipe down to refresh'}
              </Text>
            </View>
          )
        }
      />
    </View>
  );
}
