import {Keyboard} from 'react-native';

import {CloseIcon, IconButton} from '@/components';
import {COLORS, scaledWidth} from '@/theme';

import {useLaunchCancelVerificationConfirmation} from './useLaunchCancelVerificationConfirmation';

type Props = {
  /** The stack of the modal that it closes. */
  modalId: string;
};

/** The way out at the top of the identity check. */
export function CancelVerificationConfirmationButton({modalId}: Props) {
  const {launchCancelVerificationConfirmation} = useLaunchCancelVerificationConfirmation({modalId});
  const ask = () => {
    Keyboard.dismiss();
    launchCancelVerificationConfirmation();
  };
  return (
    <IconButton
      accessibilityLabel="Close"
      icon={<CloseIcon width={scaledWidth(18)} color={COLORS.WHITE} />}
      onPress={ask}
    />
  );
}
