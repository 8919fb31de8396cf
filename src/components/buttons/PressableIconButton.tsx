/*
 * Renders a button whose icon and accessibility label both follow from `iconName`, and whose press
 * hands the screen and its options to `openAnyModal`. Without a name, the icon and the label both
 * fall back to information.
 */
import {PressableIconTypes} from '@/constants/presentation';
import {openAnyModal, type ModalScreen, type RenameKeys} from '@/navigation/modals';
import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {wp} from '@/theme';
import {isAndroid} from '@/utils/platform';

import {PressableIcon} from './PressableIcon';
import {PressableOpacity} from './PressableOpacity';

/**
 * Entries are optional. A name without one is announced as "Information", which matches the
 * default icon in `PressableIcon`, so a new name with its own icon needs a label here too.
 */
const accessibilityLabels: {[name in PressableIconTypes]?: string} = {
  [PressableIconTypes.CONTACT_SUPPORT]: 'Contact support',
  [PressableIconTypes.SETTINGS]: 'Settings',
};

type Props = {iconName?: PressableIconTypes} & RenameKeys<
  ModalScreen,
  {inputs: 'additionalOptions'; options: never}
>;

/** Top bar button that opens a modal. */
export function PressableIconButton({iconName, screen, additionalOptions}: Props) {
  return (
    <PressableOpacity
      accessibilityLabel={(iconName && accessibilityLabels[iconName]) ?? 'Information'}
      // Enlarges the button on Android, where `hitSlop` has no effect on top bar items.
      style={isAndroid() && {width: wp(9), minHeight: MIN_TOUCH_SIZE, justifyContent: 'center'}}
      onPress={() => openAnyModal(screen, additionalOptions)}
    >
      <PressableIcon iconName={iconName} />
    </PressableOpacity>
  );
}
