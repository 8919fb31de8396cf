import {View} from 'react-native';

import {useOnModalDismissed} from '@/components/useOnModalDismissed';
import {CloseIcon} from '@/icons';
import {navigation} from '@/platform/navigation';
import {COLORS, createThemedStyles, wp} from '@/theme';

import {IconButton} from './IconButton';

const {styles} = createThemedStyles({base: {box: {padding: wp(2.5)}}});

type Props = {
  /** ID of the screen in the modal. */
  modalComponentId: string;
  /** Called after the modal has closed, even if the player didn't use this button. */
  onDismiss?: () => void;
  /** Called when the player taps this button. */
  onClose?: () => void;
};

/** Close button for the left side of a modal's top bar. */
export function CloseModalButton({modalComponentId, onDismiss, onClose}: Props) {
  useOnModalDismissed(modalComponentId, onDismiss);

  const closeModal = () => {
    navigation.dismissModal(modalComponentId).catch(() => {});
    onClose?.();
  };

  return (
    <View style={styles.box}>
      <IconButton
        accessibilityLabel="Close"
        icon={<CloseIcon width={wp(4.8)} color={COLORS.WHITE} />}
        hitSlop={wp(5)}
        onPress={closeModal}
      />
    </View>
  );
}
