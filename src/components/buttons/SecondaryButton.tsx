import {COLORS} from '@/theme/colors';
import {createThemedStyles} from '@/theme/mediaQueries';
import {scaledWidth} from '@/utils/scaling';

import {ButtonLabel, type ButtonProps} from './ButtonLabel';
import {PressableOpacity} from './PressableOpacity';
import {buttonShape} from './shape';

const {styles} = createThemedStyles({
  base: {
    button: {...buttonShape, borderColor: COLORS.BASE_BORDER, backgroundColor: 'transparent'},
  },
  editions: {sports_tessel: {button: {borderColor: COLORS.BRAND_PRIMARY, borderRadius: scaledWidth(8)}}},
});

export function SecondaryButton({
  text,
  onPress,
  disabled,
  visualDisable,
  icon,
  iconPosition,
  style,
  textStyle,
  testID,
}: ButtonProps) {
  return (
    <PressableOpacity
      onPress={onPress}
      disabled={disabled}
      visualDisable={visualDisable}
      testID={testID}
      style={[styles.button, style]}
    >
      <ButtonLabel text={text} textStyle={textStyle} icon={icon} iconPosition={iconPosition} />
    </PressableOpacity>
  );
}
