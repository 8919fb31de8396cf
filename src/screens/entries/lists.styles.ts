import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    fill: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    topSpacing: {height: scaledWidth(10)},
    noAuthMessage: {...Typography.TITLE, margin: scaledWidth(30)},
  },
});
export const {styles} = themedStyles;
