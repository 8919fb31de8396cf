import {PressableIconTypes} from '@/constants/presentation';
import {openAnyModal, type ModalScreen, type RenameKeys} from '@/navigation/modals';
import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {wp} from '@/theme';
import {isAndroid} from '@/utils/platform';

import {PressableIcon} from './PressableIcon';
import {PressableOpacity} from './PressableOpacity';

const labels: {[name in PressableIconTypes]?: string} = {
  [PressableIconTypes.CONTACT_SUPPORT]: 'Contact support',
  [PressableIconTypes.SETTINGS]: 'Settings',
};

type Props = {iconName?: PressableIconTypes} & RenameKeys<
  ModalScreen,
  {inputs: 'additionalOptions'; options: never}
>;

/** A top bar's button that opens a screen as a modal. */
export function PressableIconButton({iconName, screen, additionalOptions}: Props) {
  return (
    <PressableOpacity
      accessibilityLabel={(iconName && labels[iconName]) ?? 'Information'}
      // There the view around each part of a top bar hands on no touch from beside itself.
      style={isAndroid() && {width: wp(9), minHeight: MIN_TOUCH_SIZE, justifyContent: 'center'}}
      onPress={() => openAnyModal(screen, additionalOptions)}
    >
      <PressableIcon iconName={iconName} />
    </PressableOpacity>
  );
}
