import type {ReactNode} from 'react';
import {Keyboard, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';

import {TextWrapper} from '@/components/text/TextWrapper';
import {Positions} from '@/constants/presentation';
import {clearPageFailure} from '@/navigation/messages';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {TextOrKey} from '@/utils/texts';
import {useThrottledPress} from '@/utils/useThrottledPress';

import {PressableOpacity} from './PressableOpacity';

/** What the two main kinds of button have in common. */
export type ButtonProps = {
  text: TextOrKey;
  onPress?: () => void;
  disabled?: boolean;
  visualDisable?: boolean;
  icon?: ReactNode;
  /** Without a side the icon isn't drawn. A button with an icon beside its label needs a row as its `style`. */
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

function startPress() {
  Keyboard.dismiss();
  clearPageFailure();
}

/** A button with a label that may have markup. Anything else that it is given is dropped. */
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
  const label = typeof text === 'string' ? {overrideText: text} : text;
  const firstPress = useThrottledPress();
  const press = () => {
    // The second half of a slow double tap may follow what the first has led to.
    firstPress(startPress);
    onPress?.();
  };
  return (
    <PressableOpacity
      onPress={onPress && press}
      disabled={disabled}
      visualDisable={visualDisable}
      activeOpacity={activeOpacity}
      testID={testID}
      style={style}
    >
      <WithIcon icon={icon} iconPosition={iconPosition}>
        <TextWrapper {...label} textStyle={styles.label} style={textStyle} interceptTouch />
      </WithIcon>
    </PressableOpacity>
  );
}
