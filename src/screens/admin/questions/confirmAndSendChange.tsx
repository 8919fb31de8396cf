import {Text} from '@/components';
import {ButtonTypes, NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, showPopup} from '@/navigation';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import {handleNetworkError, isNotFoundError, NoResponseError, type TextOrKey} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';
import {StatusConfirmationCheck} from './StatusConfirmationCheck';

const {styles} = createThemedStyles({
  base: {subject: {...Typography.BODY, marginBottom: scaledWidth(16), textAlign: 'center'}},
});

type Change = {
  title: TextOrKey;
  content: TextOrKey;
  /** Name of the question or group, shown in the confirmation popup. */
  subject?: string;
  /** If set, the operator must type this status to confirm the change. */
  confirmationStatus?: string;
  /** Must be idempotent, because it's called again if the response is lost. */
  send: () => Promise<unknown>;
  successKey: string;
  onSuccess?: () => void;
  /** Called if the change fails or the operator cancels it. */
  onError?: () => void;
};

/** Asks the operator to confirm a change, then sends it and shows the result. */
export function confirmAndSendChange({
  title,
  content,
  subject,
  confirmationStatus,
  send,
  successKey,
  onSuccess,
  onError,
}: Change) {
  const sendConfirmedChange = async () => {
    const error = await showSavingPopupDuring(sendWithRetry(send));
    if (error) {
      onError?.();
      showFailure(error);
      return;
    }
    showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
    onSuccess?.();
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
        onPress: () => void sendConfirmedChange(),
      },
    ],
  });
}

/** Sends the change again if the response is lost. Returns the error if the change fails. */
async function sendWithRetry(send: Change['send']) {
  const error = await trySending(send);
  const isResponseLost = error instanceof NoResponseError;
  if (!isResponseLost) return error;

  const retryError = await trySending(send);
  // If the question is gone, the first request probably deleted it.
  if (isNotFoundError(retryError)) return null;
  return retryError;
}

async function trySending(send: Change['send']) {
  try {
    await send();
    return null;
  } catch (cause) {
    return handleNetworkError(cause).error;
  }
}
