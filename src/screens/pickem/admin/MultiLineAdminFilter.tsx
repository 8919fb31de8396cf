import {View} from 'react-native';

import {SecondaryButton} from '@/components';
import {QuestionLockBehaviorTypes, QuestionStatus} from '@/constants/schema';
import {useEditLockTime, useUpdateQuestionStatus} from '@/operations';
import type {DateTime} from '@/services/records';
import {createThemedStyles, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      alignSelf: 'center',
      width: '100%',
      marginVertical: scaledWidth(8),
    },
    button: {width: '31%', paddingHorizontal: 0},
    label: {fontSize: scaledWidth(14)},
  },
});

const lockBehavior = {type: QuestionLockBehaviorTypes.lockWithGrouping};

type Props = {
  contestId: string;
  /** Names the group. */
  qgI: string;
  numQuestions: number;
  /** The player or game that the group is about. */
  subject?: string;
  /** Of the questions that the screen lists. */
  status: QuestionStatus;
  lockTime?: DateTime;
};

/** What an operator can do with a whole group of questions. */
export function MultiLineAdminFilter({contestId, qgI, numQuestions, subject, status, lockTime}: Props) {
  const {bulkUpdateStatus} = useUpdateQuestionStatus();
  const group = {contestId, groupIdentifier: qgI, subject};
  const editLockTime = useEditLockTime({...group, lockTime, lockBehavior});
  const change = (newStatus: QuestionStatus, details?: {lockTime?: DateTime}) =>
    void bulkUpdateStatus({...group, ...details, numQuestions, newStatus});
  const isOffered = status === QuestionStatus.available;

  const actions = [
    status !== QuestionStatus.suspended && {
      text: isOffered ? `Hide ${numQuestions} Q's` : `Set ${numQuestions} Live`,
      onPress: () => change(isOffered ? QuestionStatus.suspended : QuestionStatus.available),
    },
    status !== QuestionStatus.created && {
      text: 'Lock Group',
      onPress: () => change(QuestionStatus.locked, {lockTime}),
    },
    {text: 'Edit Lock Time', onPress: editLockTime},
  ];
  return (
    <View style={styles.row}>
      {actions.map(
        action =>
          action && (
            <SecondaryButton key={action.text} {...action} style={styles.button} textStyle={styles.label} />
          ),
      )}
    </View>
  );
}
