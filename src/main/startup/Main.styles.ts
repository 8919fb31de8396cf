/*
 * Centers the loading spinner of `Main` on a background that fills the screen.
 */
import {COLORS, createThemedStyles} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    container: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
  },
});
export const {styles} = themedStyles;
