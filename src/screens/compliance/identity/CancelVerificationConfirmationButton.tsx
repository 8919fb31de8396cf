/*
 * Renders a close button that launches a confirmation for cancelling the verification of the given
 * modal, instead of closing it directly.
 */
import {Keyboard} from 'react-native';

import {CloseIcon, IconButton} from '@/components';
import {COLORS, scaledWidth} from '@/theme';

import {useLaunchCancelVerificationConfirmation} from './useLaunchCancelVerificationConfirmation';

type Props = {modalId: string};

export function CancelVerificationConfirmationButton({modalId}: Props) {
  const {launchCancelVerificationConfirmation} = useLaunchCancelVerificationConfirmation({modalId});
  const confirmCancellation = () => {
    // An input may still have the focus, so the keyboard is closed before the confirmation
    // launches.
    Keyboard.dismiss();
    launchCancelVerificationConfirmation();
  };
  return (
    <IconButton
      accessibilityLabel="Close"
      icon={<CloseIcon width={scaledWidth(18)} color={COLORS.WHITE} />}
      onPress={confirmCancellation}
    />
  );
}
