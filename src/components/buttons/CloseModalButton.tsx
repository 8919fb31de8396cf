import {View} from 'react-native';

import {useOnModalDismissed} from '@/components/useOnModalDismissed';
import {CloseIcon} from '@/icons';
import {navigation} from '@/platform/navigation';
import {COLORS, createThemedStyles, wp} from '@/theme';

import {IconButton} from './IconButton';

const {styles} = createThemedStyles({base: {box: {padding: wp(2.5)}}});

type Props = {
  /** The screen that the modal shows. */
  modalComponentId: string;
  /** However the modal was closed. */
  onDismiss?: () => void;
  /** Only after a press on this button. */
  onClose?: () => void;
};

/** Stands at the left of a modal's top bar. */
export function CloseModalButton({modalComponentId, onDismiss, onClose}: Props) {
  useOnModalDismissed(modalComponentId, onDismiss);

  const close = () => {
    navigation.dismissModal(modalComponentId).catch(() => {});
    onClose?.();
  };

  return (
    <View style={styles.box}>
      <IconButton
        accessibilityLabel="Close"
        icon={<CloseIcon width={wp(4.8)} color={COLORS.WHITE} />}
        hitSlop={wp(5)}
        onPress={close}
      />
    </View>
  );
}
