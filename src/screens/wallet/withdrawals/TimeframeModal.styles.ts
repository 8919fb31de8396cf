import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

const cell = {...Typography.BODY, paddingHorizontal: scaledWidth(12), paddingVertical: scaledWidth(10)};

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    bar: {paddingBottom: scaledWidth(8)},
    content: {padding: scaledWidth(16)},
    title: Typography.TITLE,
    divider: {height: 1, marginVertical: scaledWidth(16), backgroundColor: COLORS.BASE_BORDER},
    body: Typography.BODY,
    table: {marginTop: scaledWidth(24), borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    row: {flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderColor: COLORS.BASE_BORDER},
    header: {borderTopWidth: 0, backgroundColor: COLORS.BASE_BORDER},
    caption: {fontWeight: FONT_WEIGHTS.BOLD},
    left: {...cell, width: '40%'},
    right: {...cell, flex: 1},
    bottomBar: {
      paddingHorizontal: scaledWidth(32),
      paddingTop: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
    },
  },
});
export const {styles} = themedStyles;
