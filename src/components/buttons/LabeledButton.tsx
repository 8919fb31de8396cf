import type {ReactNode} from 'react';
import {Keyboard, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';

import {TextWrapper} from '@/components/text/TextWrapper';
import {Positions} from '@/constants/presentation';
import {clearPageFailure} from '@/navigation/messages';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {TextOrKey} from '@/utils/texts';
import {useThrottledPress} from '@/utils/useThrottledPress';

import {PressableOpacity} from './PressableOpacity';

/** Shared props of `PrimaryButton` and `SecondaryButton`. */
export type ButtonProps = {
  text: TextOrKey;
  onPress?: () => void;
  disabled?: boolean;
  visualDisable?: boolean;
  icon?: ReactNode;
  /** Required if `icon` is set. To put the icon beside the label, also set `flexDirection: 'row'` in `style`. */
  iconPosition?: Positions;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

const {styles} = createThemedStyles({
  base: {
    label: {...Typography.BUTTON},
    iconBefore: {marginRight: scaledWidth(8)},
    iconAfter: {marginLeft: scaledWidth(8)},
  },
});

type IconProps = Pick<ButtonProps, 'icon' | 'iconPosition'> & {children: ReactNode};

export function WithIcon({icon, iconPosition, children}: IconProps) {
  return (
    <>
      {icon && iconPosition === Positions.LEFT && <View style={styles.iconBefore}>{icon}</View>}
      {children}
      {icon && iconPosition === Positions.RIGHT && <View style={styles.iconAfter}>{icon}</View>}
    </>
  );
}

/** Button whose label can contain markup, such as bold text. */
export function LabeledButton({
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
  const labelProps = typeof text === 'string' ? {overrideText: text} : text;
  const runThrottled = useThrottledPress();
  const handlePress = () => {
    // Throttled so that the second tap of a double tap doesn't clear an error caused by the first.
    runThrottled(() => {
      Keyboard.dismiss();
      clearPageFailure();
    });
    onPress?.();
  };
  return (
    <PressableOpacity
      onPress={onPress && handlePress}
      disabled={disabled}
      visualDisable={visualDisable}
      activeOpacity={activeOpacity}
      testID={testID}
      style={style}
    >
      <WithIcon icon={icon} iconPosition={iconPosition}>
        <TextWrapper {...labelProps} textStyle={styles.label} style={textStyle} interceptTouch />
      </WithIcon>
    </PressableOpacity>
  );
}
