import {View} from 'react-native';

import {PrimaryButton, ProductSelect, SecondaryButton} from '@/components';
import {QuestionStatus, TrackingStatus, type ContestRenderTypes} from '@/constants/schema';
import {tSSR} from '@/i18n';
import {useDeleteQuestion, useUpdateQuestionStatus} from '@/operations';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import type {StatusChange} from '@/services/ContestService';
import type {SquadQuestion} from '@/services/records';
import {selectShowAdminFeatures, useReduxSelector} from '@/store';
import {createThemedStyles, scaledWidth, wp} from '@/theme';
import type {I18NType} from '@/utils';

import {ProductChoice} from './ProductChoice';

const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      alignSelf: 'center',
      width: wp(100),
      marginTop: scaledWidth(8),
    },
    button: {width: wp(45)},
  },
});

type Props = {
  question?: SquadQuestion;
  /** What the player is drafted for. */
  statLabel: I18NType;
  contestRenderType: ContestRenderTypes;
};

/** What an operator can do with one question, below its row in the players' own lists. */
export function QuestionManagement({question, statLabel, contestRenderType}: Props) {
  const isAdmin = useIsAdmin();
  const showsAdminFeatures = useReduxSelector(selectShowAdminFeatures);
  if (!question || !isAdmin || !showsAdminFeatures) return null;
  return (
    <View>
      <StatusButtons question={question} statLabel={statLabel} />
      <ProductSelect
        overrides={{global: <ProductChoice question={question} contestRenderType={contestRenderType} />}}
      />
    </View>
  );
}

function nextStep(status: SquadQuestion['status']): {text: string; to: StatusChange} {
  if (status === QuestionStatus.available) {
    return {text: 'HIDE QUESTION', to: {newStatus: QuestionStatus.suspended}};
  }
  if (status === QuestionStatus.locked) {
    return {text: 'CANCEL QUESTION', to: {newTrackingStatus: TrackingStatus.readyToCancel}};
  }
  return {text: 'SET LIVE', to: {newStatus: QuestionStatus.available}};
}

function StatusButtons({question, statLabel}: {question: SquadQuestion; statLabel: I18NType}) {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const {deleteQuestion} = useDeleteQuestion();
  const {_id: questionId, contestId, status, questionGrouping} = question;
  const named = {questionId, contestId, subject: `${tSSR(question.title)}\n${tSSR(statLabel)}`};
  const change = (to: StatusChange) => void updateQuestionStatus({...named, ...to});
  const {text, to} = nextStep(status);
  return (
    <View style={styles.row}>
      <PrimaryButton text={text} onPress={() => change(to)} style={styles.button} />
      {status === QuestionStatus.created ? (
        <SecondaryButton text="DELETE QUESTION" onPress={() => deleteQuestion(named)} style={styles.button} />
      ) : (
        <SecondaryButton
          text="LOCK QUESTION"
          // Those of a group lock with it.
          disabled={Boolean(questionGrouping) || status === QuestionStatus.locked}
          onPress={() => change({newStatus: QuestionStatus.locked})}
          style={styles.button}
        />
      )}
    </View>
  );
}
