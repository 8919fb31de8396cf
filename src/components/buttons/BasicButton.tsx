/*
 * Renders a pressable row with a plain string label and an optional icon.
 */
import {Text} from '@/components/Text';

import {styles} from './BasicButton.styles';
import {WithIcon, type ButtonProps} from './LabeledButton';
import {PressableOpacity} from './PressableOpacity';

type Props = Omit<ButtonProps, 'text' | 'visualDisable' | 'textStyle'> & {text: string};

export function BasicButton({text, icon, iconPosition, style, ...props}: Props) {
  // `style` comes after the base style, so callers can override it, and other props go to
  // `PressableOpacity`.
  return (
    <PressableOpacity {...props} style={[styles.button, style]}>
      <WithIcon icon={icon} iconPosition={iconPosition}>
        <Text style={styles.label}>{text}</Text>
      </WithIcon>
    </PressableOpacity>
  );
}
