/*
 * Styles for a screen that fills its parent and for tiles that wrap into evenly spaced rows, with
 * `rowGap` separating the rows.
 */
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    tiles: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-evenly',
      rowGap: scaledWidth(12),
      marginTop: scaledWidth(8),
      marginBottom: scaledWidth(16),
    },
  },
});
export const {styles} = themedStyles;
