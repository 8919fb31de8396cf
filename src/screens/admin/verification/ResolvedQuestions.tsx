import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';

import {LongList, PrimaryButton, SecondaryButton, Text} from '@/components';
import {TrackingStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import type {OperationError} from '@/utils';

import {useUpdateQuestionStatus} from '../questions/useUpdateQuestionStatus';
import {sortQuestionsByGame} from './sortQuestionsByGame';
import {QuestionCard} from './QuestionCard';
import {getQuestionSubject} from './questionLabels';
import {useGetLongRunningQuestions, type ResolvedQuestion} from './useGetLongRunningQuestions';
import {styles} from './verification.styles';

type Props = {contestId: string; isMultiLine: boolean};

function useResolvedQuestions({contestId, isMultiLine}: Props) {
  const [questions, setQuestions] = useState<ResolvedQuestion[]>();
  const [error, setError] = useState<OperationError | null>();
  const {fetchQuestions, isLoading} = useGetLongRunningQuestions();
  /** Questions that were verified or canceled during the request. The response may still contain them. */
  const idsRemovedDuringRequest = useRef(new Set<string>());

  const loadQuestions = useCallback(() => {
    idsRemovedDuringRequest.current.clear();
    return fetchQuestions({contestId, isMultiLine}).then(result => {
      setError(result.error);
      if (result.error) return result;
      const remainingQuestions = result.questions.filter(
        ({_id}) => !idsRemovedDuringRequest.current.has(_id),
      );
      setQuestions(sortQuestionsByGame(remainingQuestions));
      return result;
    });
  }, [fetchQuestions, contestId, isMultiLine]);
  useEffect(() => void loadQuestions(), [loadQuestions]);

  const removeQuestion = useCallback((questionId: string) => {
    idsRemovedDuringRequest.current.add(questionId);
    setQuestions(oldQuestions => oldQuestions?.filter(({_id}) => _id !== questionId));
  }, []);

  return {questions, error, isLoading, loadQuestions, removeQuestion};
}

type QuestionProps = {
  contestId: string;
  question: ResolvedQuestion;
  onStatusUpdated: (questionId: string) => void;
};

function UnverifiedQuestion({contestId, question, onStatusUpdated}: QuestionProps) {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const isAdmin = useIsAdmin();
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
      onSuccess: () => onStatusUpdated(question._id),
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
  const {questions, error, isLoading, loadQuestions, removeQuestion} = useResolvedQuestions({
    contestId,
    isMultiLine,
  });
  const unverifiedQuestions = useMemo(
    () => questions?.filter(({trackingStatus}) => !trackingStatus) ?? [],
    [questions],
  );

  const renderQuestion = useCallback(
    (question: ResolvedQuestion) => (
      <UnverifiedQuestion
        key={question._id}
        contestId={contestId}
        question={question}
        onStatusUpdated={removeQuestion}
      />
    ),
    [contestId, removeQuestion],
  );

  const isFirstLoad = !questions;
  return (
    <View style={styles.screen}>
      <LongList
        rows={unverifiedQuestions}
        renderRow={renderQuestion}
        getRowType={question => ('__typename' in question ? question.__typename : 'multiLine')}
        isLoading={isFirstLoad && isLoading}
        error={isFirstLoad ? error : undefined}
        retry={() => void loadQuestions()}
        onRefresh={async () => (isLoading ? undefined : loadQuestions())}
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
