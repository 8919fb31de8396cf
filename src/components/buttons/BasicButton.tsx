import {Text} from '@/components/Text';
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

import {WithIcon, type ButtonProps} from './LabelledButton';
import {PressableOpacity} from './PressableOpacity';

export const {styles} = createThemedStyles({
  base: {
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: wp(10),
      paddingHorizontal: scaledWidth(12),
      borderRadius: scaledWidth(3),
      backgroundColor: COLORS.BUTTON_BACKGROUND_DEFAULT,
    },
    // White would be too pale on grey.
    label: {...Typography.BUTTON, color: COLORS.BLACK},
  },
});

type Props = Omit<ButtonProps, 'text' | 'visualDisable' | 'textStyle'> & {text: string};

export function BasicButton({text, icon, iconPosition, style, ...props}: Props) {
  return (
    <PressableOpacity {...props} style={[styles.button, style]}>
      <WithIcon icon={icon} iconPosition={iconPosition}>
        <Text style={styles.label}>{text}</Text>
      </WithIcon>
    </PressableOpacity>
  );
}
