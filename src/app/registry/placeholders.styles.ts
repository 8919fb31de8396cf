/*
 * Centers a placeholder's name in the space that an optional header above it leaves free.
 */
import {COLORS, createThemedStyles, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1},
    container: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    name: {...Typography.BODY, textAlign: 'center'},
  },
});
