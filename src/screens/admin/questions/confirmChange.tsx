import {Text} from '@/components';
import {ButtonTypes, NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, showPopup} from '@/navigation';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import {isNotFoundError, NoResponseError, type OperationError, type TextOrKey} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';
import {StatusConfirmationCheck} from './StatusConfirmationCheck';

const {styles} = createThemedStyles({
  base: {subject: {...Typography.BODY, marginBottom: scaledWidth(16), textAlign: 'center'}},
});

type Change = {
  title: TextOrKey;
  content: TextOrKey;
  /** Names what will change, where the operator may have tapped beside it: lists move. */
  subject?: string;
  /** What the operator has to type before the change can be confirmed. */
  confirmationStatus?: string;
  send: () => Promise<{error?: OperationError | null}>;
  successKey: string;
  onSuccess?: () => void;
  /** Also when the operator decides against it. */
  onError?: () => void;
};

/** Changes say how things are to be. One whose answer got lost is sent again, and at most finds nothing left to do. */
async function sendSurely(send: Change['send']) {
  const first = await send();
  if (!(first.error instanceof NoResponseError)) return first;
  const second = await send();
  return isNotFoundError(second.error) ? {error: null} : second;
}

/** Asks the operator once, and tells what came of the change. */
export function confirmChange({
  title,
  content,
  subject,
  confirmationStatus,
  send,
  successKey,
  onSuccess,
  onError,
}: Change) {
  const confirm = async () => {
    const {error} = await showSavingPopupDuring(sendSurely(send));
    if (error) {
      onError?.();
      showFailure(error);
    } else {
      showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
      onSuccess?.();
    }
  };
  showPopup({
    title,
    content,
    isIrreversible: true,
    children: (
      <>
        {subject && <Text style={styles.subject}>{subject}</Text>}
        {confirmationStatus && <StatusConfirmationCheck status={confirmationStatus} />}
      </>
    ),
    buttons: [
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'pickSelection.adminButton.skip'}, onPress: onError},
      {
        type: ButtonTypes.PRIMARY,
        text: {i18nKey: 'pickSelection.adminButton.confirm'},
        useControlledDisabledState: Boolean(confirmationStatus),
        onPress: () => void confirm(),
      },
    ],
  });
}
