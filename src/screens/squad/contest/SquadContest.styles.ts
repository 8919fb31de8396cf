import {
  BASE_CONTAINER,
  COLORS,
  createThemedStyles,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    screen: {...BASE_CONTAINER, ...getBottomInsetStyle(), width: '100%'},
    leagues: {flex: 1},
    statistics: {flexGrow: 0},
    pills: {
      columnGap: scaledWidth(12),
      paddingVertical: scaledWidth(8),
      paddingHorizontal: scaledWidth(16),
    },
    pill: {minWidth: scaledWidth(90), paddingHorizontal: scaledWidth(16)},
    explainer: {
      ...Typography.BUTTON,
      marginTop: scaledWidth(12),
      paddingHorizontal: scaledWidth(16),
      textAlign: 'center',
    },
    gameFilters: {height: scaledWidth(36), marginTop: scaledWidth(12)},
    headerSpacer: {height: scaledWidth(16)},
    row: {minHeight: scaledWidth(93), paddingBottom: scaledWidth(8)},
    footer: {height: scaledWidth(16)},
  },
  editions: {sports_tessel: {screen: {backgroundColor: COLORS.BASE_BACKGROUND}}},
});
export const {styles} = themedStyles;
