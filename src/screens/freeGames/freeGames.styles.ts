import {
  BASE_CONTAINER,
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';
import {convertHexToRGBA} from '@/utils';

export const themedStyles = createThemedStyles({
  base: {
    screen: {...BASE_CONTAINER, ...getBottomInsetStyle(), width: '100%'},
    notice: {
      ...Typography.BODY,
      fontWeight: FONT_WEIGHTS.BOLD,
      paddingVertical: scaledWidth(18),
      textAlign: 'center',
    },
    closedMessage: {alignSelf: 'center'},
    closedPicks: {paddingBottom: scaledWidth(32)},
    terms: {
      ...Typography.HELP,
      fontSize: scaledWidth(12),
      marginTop: scaledWidth(16),
      paddingHorizontal: scaledWidth(16),
      textAlign: 'center',
    },
    submitButton: {
      marginTop: scaledWidth(16),
      marginBottom: scaledWidth(68),
      marginHorizontal: scaledWidth(24),
    },
    submitSpinner: {backgroundColor: convertHexToRGBA(COLORS.BASE_CONTAINER_BACKGROUND, 0.7)},
  },
  editions: {
    sports_tessel: {
      screen: {backgroundColor: COLORS.BASE_BACKGROUND},
      submitSpinner: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
    },
  },
});
export const {styles} = themedStyles;
