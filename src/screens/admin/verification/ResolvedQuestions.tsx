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
  /** The response can still contain questions that were removed after the request started. */
  const idsRemovedDuringRequest = useRef(new Set<string>());

  const load = useCallback(() => {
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
  useEffect(() => void load(), [load]);

  const remove = useCallback((questionId: string) => {
    idsRemovedDuringRequest.current.add(questionId);
    setQuestions(oldQuestions => oldQuestions?.filter(({_id}) => _id !== questionId));
  }, []);

  return {questions, error, isLoading, load, remove};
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
    // Prevents a second decision before the first one is saved. `updateQuestionStatus` ignores users who aren't
    // operators and calls no callback, so their buttons must stay enabled.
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

/** Lists the resolved questions of a contest. Operators verify or cancel each of them. */
export function ResolvedQuestions({contestId, isMultiLine}: Props) {
  const {questions, error, isLoading, load, remove} = useResolvedQuestions({contestId, isMultiLine});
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
        onStatusUpdated={remove}
      />
    ),
    [contestId, remove],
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
        retry={() => void load()}
        onRefresh={async () => (isLoading ? undefined : load())}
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
