/*
 * Defines the centered row and the label of `BasicButton`, and exports both the complete themed
 * result and the `styles` taken from it, which the component uses.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

export const themedStyles = createThemedStyles({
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
    // White would have too little contrast on the gray background.
    label: {...Typography.BUTTON, color: COLORS.BLACK},
  },
});
export const {styles} = themedStyles;
