/*
 * Styles the score prediction card: the date tag at its upper right, the two teams and the
 * steppers between them. One edition changes just two text colors.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * `team` and `jersey` are both 80 wide, so a long team name wraps below the jersey instead of
 * widening its column. Two teams, two 45-wide score boxes and four gaps of 14 take 160 + 90 + 56 =
 * 306 scaled units, and the versus text needs room beside that. `jersey` is also spread as image
 * props, so it should hold only a width and a height.
 */
export const themedStyles = createThemedStyles({
  base: {
    jerseyAndName: {alignItems: 'center'},
    jersey: {width: scaledWidth(80), height: scaledWidth(90)},
    teamName: {...Typography.BODY_MEDIUM, marginTop: scaledWidth(3)},

    question: {marginHorizontal: scaledWidth(16), marginTop: scaledWidth(16)},
    date: {
      alignSelf: 'flex-end',
      marginRight: scaledWidth(27),
      paddingVertical: scaledWidth(3),
      paddingHorizontal: scaledWidth(8),
      borderRightWidth: scaledWidth(3),
      borderColor: COLORS.PRIMARY_CTA,
      backgroundColor: COLORS.SECONDARY_TEXT,
    },
    // White text has too little contrast with the gray background.
    dateText: {...Typography.SMALL_HELP, color: COLORS.BLACK},
    scorecard: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(14),
      paddingVertical: scaledWidth(12),
      borderWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: 8,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    team: {width: scaledWidth(80)},
    versus: {...Typography.BODY},
    stepper: {alignItems: 'center'},
    stepButton: {padding: scaledWidth(6)},
    score: {
      alignItems: 'center',
      justifyContent: 'center',
      width: scaledWidth(45),
      height: scaledWidth(45),
      borderRadius: 3,
      backgroundColor: '#FF710D',
    },
    scoreText: {...Typography.TITLE},
  },
  editions: {
    sports_tessel: {
      scoreText: {color: COLORS.TERTIARY_TEXT},
      versus: {color: COLORS.SECONDARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
