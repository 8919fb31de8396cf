import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';

import {LongList, PrimaryButton, SecondaryButton, Text} from '@/components';
import {TrackingStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import type {OperationError} from '@/utils';

import {useUpdateQuestionStatus} from '../questions/useUpdateQuestionStatus';
import {sortQuestionsByGame} from './sortQuestionsByGame';
import {QuestionCard} from './QuestionCard';
import {getSubject} from './questionLabels';
import {useGetLongRunningQuestions, type ResolvedQuestion} from './useGetLongRunningQuestions';
import {styles} from './verification.styles';

type Props = {contestId: string; isMultiLine: boolean};

function useQuestions({contestId, isMultiLine}: Props) {
  const [questions, setQuestions] = useState<ResolvedQuestion[]>();
  const [error, setError] = useState<OperationError | null>();
  const {fetchQuestions, isLoading} = useGetLongRunningQuestions();
  const decidedMeanwhile = useRef(new Set<string>());

  const load = useCallback(() => {
    decidedMeanwhile.current.clear();
    return fetchQuestions({contestId, isMultiLine}).then(outcome => {
      setError(outcome.error);
      // What was decided while the list was read may still be in it.
      const isOpen = ({_id}: ResolvedQuestion) => !decidedMeanwhile.current.has(_id);
      if (!outcome.error) setQuestions(sortQuestionsByGame(outcome.questions.filter(isOpen)));
      return outcome;
    });
  }, [fetchQuestions, contestId, isMultiLine]);
  useEffect(() => void load(), [load]);

  const remove = useCallback((questionId: string) => {
    decidedMeanwhile.current.add(questionId);
    setQuestions(held => held?.filter(({_id}) => _id !== questionId));
  }, []);

  return {questions, error, isLoading, load, remove};
}

type QuestionProps = {
  contestId: string;
  question: ResolvedQuestion;
  onDecided: (questionId: string) => void;
};

function UndecidedQuestion({contestId, question, onDecided}: QuestionProps) {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const isAdmin = useIsAdmin();
  const [isDeciding, setIsDeciding] = useState(false);

  const decide = (newTrackingStatus: TrackingStatus) => () => {
    // Until the server has answered, a second decision would cross the first.
    setIsDeciding(isAdmin);
    void updateQuestionStatus({
      contestId,
      questionId: question._id,
      newTrackingStatus,
      subject: getSubject(question),
      onSuccess: () => onDecided(question._id),
      onError: () => setIsDeciding(false),
    });
  };

  return (
    <View style={styles.question}>
      <QuestionCard question={question} />
      <View style={styles.buttons}>
        <PrimaryButton
          text={{i18nKey: 'profile.admin.questionVerification.verify'}}
          disabled={isDeciding}
          onPress={decide(TrackingStatus.readyToVerify)}
          style={styles.button}
        />
        <SecondaryButton
          text={{i18nKey: 'profile.admin.questionVerification.cancel'}}
          disabled={isDeciding}
          onPress={decide(TrackingStatus.readyToCancel)}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/** Everything of a contest that has ended and waits for an operator: each result is verified or canceled. */
export function ResolvedQuestions({contestId, isMultiLine}: Props) {
  const {questions, error, isLoading, load, remove} = useQuestions({contestId, isMultiLine});
  const undecided = useMemo(
    () => questions?.filter(({trackingStatus}) => !trackingStatus) ?? [],
    [questions],
  );

  const renderQuestion = useCallback(
    (question: ResolvedQuestion) => (
      <UndecidedQuestion key={question._id} contestId={contestId} question={question} onDecided={remove} />
    ),
    [contestId, remove],
  );

  const isFirstLoad = !questions;
  return (
    <View style={styles.screen}>
      <LongList
        rows={undecided}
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
