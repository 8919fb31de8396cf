import {showFailure, showNagAlert, showPopup} from '@/app/navigation';
import {ButtonTypes, NagAlertTypes} from '@/constants';
import type {OperationError, TextOrKey} from '@/utils';

import {StatusConfirmationCheck} from './StatusConfirmationCheck';

type Change = {
  title: TextOrKey;
  content: TextOrKey;
  /** What the operator has to type before the change can be confirmed. */
  typedStatus?: string;
  send: () => Promise<{error?: OperationError | null}>;
  successKey: string;
  onSuccess?: () => void;
  /** Also when the operator decides against it. */
  onError?: () => void;
};

/** Asks the operator once, sends the change once, and tells what came of it. */
export function confirmChange({title, content, typedStatus, send, successKey, onSuccess, onError}: Change) {
  const confirm = async () => {
    const {error} = await send();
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
    children: typedStatus && <StatusConfirmationCheck status={typedStatus} />,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'pickSelection.adminButton.skip'}, onPress: onError},
      {
        type: ButtonTypes.PRIMARY,
        text: {i18nKey: 'pickSelection.adminButton.confirm'},
        useControlledDisabledState: Boolean(typedStatus),
        onPress: () => void confirm(),
      },
    ],
  });
}
