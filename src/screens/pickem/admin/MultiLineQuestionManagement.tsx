/*
 * Offers the actions that fit a question's current status and runs the one that is pressed.
 * `actionsByStatus` picks the action names, and `actions` turns each name into a label and a
 * handler. Status changes and deletion share a success callback that dismisses the overlay,
 * whereas copying the URL for choices leaves it open and shows a notice.
 */
import {View} from 'react-native';

import {SecondaryButton} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {QuestionStatus, TrackingStatus} from '@/constants/schema';
import {showNagAlert, useNavigation} from '@/navigation';
import {useDeleteQuestion, useUpdateQuestionStatus} from '@/operations';
import {clipboard} from '@/platform/clipboard';
import {useConfigService} from '@/services';
import type {StatusChange} from '@/services/ContestService';
import {createThemedStyles, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    actions: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: scaledWidth(12),
      paddingVertical: scaledWidth(16),
    },
    button: {width: scaledWidth(150)},
  },
});

type Action = 'hide' | 'show' | 'cancel' | 'choices' | 'delete';

/**
 * The order here is the order of the buttons, and a status without an entry shows none. Locked
 * questions can only be cancelled, and deletion is limited to `created`.
 */
const actionsByStatus: {[status in QuestionStatus]?: Action[]} = {
  available: ['hide', 'choices'],
  locked: ['cancel'],
  suspended: ['show', 'choices'],
  created: ['show', 'choices', 'delete'],
};

type Props = {
  contestId: string;
  questionId: string;
  /** The question's title, shown in confirmation popups. */
  subject: string;
  status: QuestionStatus;
};

/** Lets operators change or delete a question. Closes the drawer after a successful change. */
export function MultiLineQuestionManagement({status, ...question}: Props) {
  const configService = useConfigService();
  const {dismissOverlay} = useNavigation();
  const {updateQuestionStatus} = useUpdateQuestionStatus();
  const {deleteQuestion} = useDeleteQuestion();

  // Handed over with the change instead of being called right away, because the operator may still
  // skip the popup or the request may fail. The drawer stays open in both cases.
  const onSuccess = () => void dismissOverlay();
  const updateStatus = (change: StatusChange) =>
    void updateQuestionStatus({...question, ...change, onSuccess});
  const copyChoiceManagementUrl = async () => {
    // Awaited first, so the notice doesn't claim a copy that threw an error.
    await clipboard.setText(configService.getValue('defaults.settings.retoolChoiceUrl', 'blah blah blah'));
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: 'multiLine.pickSelection.copiedPath',
      autoDismiss: true,
    });
  };
  // The `Record` type makes the compiler demand an entry for each `Action`, so the lookup by name
  // below can't miss.
  const actions: Record<Action, {text: string; onPress: () => void}> = {
    hide: {text: 'Hide Question', onPress: () => updateStatus({newStatus: QuestionStatus.suspended})},
    show: {text: 'Show Question', onPress: () => updateStatus({newStatus: QuestionStatus.available})},
    cancel: {
      text: 'Cancel Question',
      // Leaves `newStatus` unset, so the confirmation texts are chosen by the tracking status.
      onPress: () => updateStatus({newTrackingStatus: TrackingStatus.readyToCancel}),
    },
    choices: {text: 'Manage Choices', onPress: () => void copyChoiceManagementUrl()},
    delete: {text: 'Delete Question', onPress: () => deleteQuestion({...question, onSuccess})},
  };
  return (
    <View style={styles.actions}>
      {actionsByStatus[status]?.map(name => (
        <SecondaryButton key={name} {...actions[name]} style={styles.button} />
      ))}
    </View>
  );
}
