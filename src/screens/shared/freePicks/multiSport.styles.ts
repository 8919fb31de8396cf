import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    selection: {alignItems: 'center', marginHorizontal: scaledWidth(16), marginBottom: scaledWidth(8)},
    question: {
      position: 'absolute',
      top: 0,
      right: scaledWidth(58),
      bottom: 0,
      left: scaledWidth(58),
      justifyContent: 'center',
    },
    questionText: {
      ...Typography.BODY,
      fontSize: scaledWidth(14),
      lineHeight: scaledWidth(18),
      color: COLORS.TERTIARY_TEXT,
    },
    correct: {color: COLORS.SUCCESS},
    scoring: {
      position: 'absolute',
      top: 0,
      right: scaledWidth(12),
      bottom: 0,
      left: scaledWidth(265),
      justifyContent: 'center',
    },
    scoringText: {...Typography.MULTI_SPORT_POINTS, textAlign: 'right'},
    canceled: {
      ...Typography.LABEL,
      position: 'absolute',
      paddingVertical: scaledWidth(2),
      paddingHorizontal: scaledWidth(6),
      letterSpacing: 1,
      backgroundColor: COLORS.SECONDARY_TEXT,
    },
    onCard: {top: scaledWidth(8), right: scaledWidth(8)},
    onAnswer: {bottom: scaledWidth(13), left: scaledWidth(123)},
    panel: {
      alignItems: 'center',
      alignSelf: 'center',
      width: scaledWidth(339),
      paddingVertical: scaledWidth(16),
      borderBottomLeftRadius: 8,
      borderBottomRightRadius: 8,
      backgroundColor: COLORS.BASE_CONTAINER_SECONDARY,
    },
    collapsible: {width: scaledWidth(339)},
  },
});
export const {styles} = themedStyles;
