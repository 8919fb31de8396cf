import {COLORS} from '@/theme/colors';
import {createThemedStyles} from '@/theme/mediaQueries';
import {scaledWidth} from '@/utils/scaling';

import {ButtonLabel, type ButtonProps} from './ButtonLabel';
import {PressableOpacity} from './PressableOpacity';
import {buttonShape} from './shape';

const {styles} = createThemedStyles({
  base: {button: {...buttonShape, backgroundColor: COLORS.PRIMARY_CTA}},
  editions: {sports_tessel: {button: {borderRadius: scaledWidth(8)}}},
});

export function PrimaryButton({
  text,
  onPress,
  disabled,
  visualDisable,
  icon,
  iconPosition,
  style,
  textStyle,
  testID,
  activeOpacity,
}: ButtonProps & {activeOpacity?: number}) {
  return (
    <PressableOpacity
      onPress={onPress}
      disabled={disabled}
      visualDisable={visualDisable}
      activeOpacity={activeOpacity}
      testID={testID}
      style={[styles.button, style]}
    >
      <ButtonLabel text={text} textStyle={textStyle} icon={icon} iconPosition={iconPosition} />
    </PressableOpacity>
  );
}
