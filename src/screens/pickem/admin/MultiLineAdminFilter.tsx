/*
 * Renders one row of buttons that act on a whole question group. The current status decides which
 * buttons appear and what the first one does. Status buttons go through `bulkUpdateStatus`, while
 * the last button starts a separate edit of the lock time; both paths share the same group fields.
 */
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

/**
 * Defined outside the component, so its identity is the same on every render.
 */
const lockBehavior = {type: QuestionLockBehaviorTypes.lockWithGrouping};

type Props = {
  contestId: string;
  /** Identifies the question group. */
  qgI: string;
  numQuestions: number;
  /** Name of the player or game, shown in confirmation popups. */
  subject?: string;
  status: QuestionStatus;
  lockTime?: DateTime;
};

/** Buttons that let operators hide, show, or lock a group of questions and change its lock time. */
export function MultiLineAdminFilter({contestId, qgI, numQuestions, subject, status, lockTime}: Props) {
  const {bulkUpdateStatus} = useUpdateQuestionStatus();
  const group = {contestId, groupIdentifier: qgI, subject};
  const editLockTime = useEditLockTime({...group, lockTime, lockBehavior});
  // `group` has no lock time, so a bulk change carries one only when `details` adds it, as `Lock
  // Group` does.
  const updateStatus = (newStatus: QuestionStatus, details?: {lockTime?: DateTime}) =>
    void bulkUpdateStatus({...group, ...details, numQuestions, newStatus});
  const isLive = status === QuestionStatus.available;

  // A failed condition leaves `false` in the list, which the map below skips. An available group
  // of 12 gets `Hide 12 Q's`, `Lock Group` and `Edit Lock Time`; a suspended one loses the first,
  // and a created one has no `Lock Group`.
  const actions = [
    status !== QuestionStatus.suspended && {
      text: isLive ? `Hide ${numQuestions} Q's` : `Set ${numQuestions} Live`,
      onPress: () => updateStatus(isLive ? QuestionStatus.suspended : QuestionStatus.available),
    },
    status !== QuestionStatus.created && {
      text: 'Lock Group',
      onPress: () => updateStatus(QuestionStatus.locked, {lockTime}),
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
