import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    fill: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    /** Scrolls away with the first tile. */
    gap: {height: scaledWidth(10)},
    noAuth: {...Typography.TITLE, margin: scaledWidth(30)},
  },
});
export const {styles} = themedStyles;
