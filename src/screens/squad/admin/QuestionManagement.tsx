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
  /** Name of the question's statistic, shown in the confirmation popup. */
  statLabel: I18NType;
  contestRenderType: ContestRenderTypes;
};

/** Admin controls for a question. Renders nothing for players. */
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

function getPrimaryAction(status: SquadQuestion['status']): {text: string; change: StatusChange} {
  if (status === QuestionStatus.available) {
    return {text: 'HIDE QUESTION', change: {newStatus: QuestionStatus.suspended}};
  }
  if (status === QuestionStatus.locked) {
    return {text: 'CANCEL QUESTION', change: {newTrackingStatus: TrackingStatus.readyToCancel}};
  }
  return {text: 'SET LIVE', change: {newStatus: QuestionStatus.available}};
}

function StatusButtons({question, statLabel}: {question: SquadQuestion; statLabel: I18NType}) {
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const {deleteQuestion} = useDeleteQuestion();
  const {_id: questionId, contestId, status, questionGrouping} = question;
  const target = {questionId, contestId, subject: `${tSSR(question.title)}\n${tSSR(statLabel)}`};
  const updateStatus = (change: StatusChange) => void updateQuestionStatus({...target, ...change});
  const {text, change} = getPrimaryAction(status);
  return (
    <View style={styles.row}>
      <PrimaryButton text={text} onPress={() => updateStatus(change)} style={styles.button} />
      {status === QuestionStatus.created ? (
        <SecondaryButton
          text="DELETE QUESTION"
          onPress={() => deleteQuestion(target)}
          style={styles.button}
        />
      ) : (
        <SecondaryButton
          text="LOCK QUESTION"
          // Questions in a group can only be locked together.
          disabled={Boolean(questionGrouping) || status === QuestionStatus.locked}
          onPress={() => updateStatus({newStatus: QuestionStatus.locked})}
          style={styles.button}
        />
      )}
    </View>
  );
}
