import {
  COLORS,
  createThemedStyles,
  FONTS,
  getReadableTextColor,
  Ratios,
  scaledWidth,
  Typography,
} from '@/theme';

/** Omits `lineHeight`, which can make text with `adjustsFontSizeToFit` tiny on iOS. */
const text = {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD, fontSize: scaledWidth(16)};

export const themedStyles = createThemedStyles({
  base: {
    table: {
      alignSelf: 'center',
      flexShrink: 1,
      width: '100%',
      minWidth: scaledWidth(215),
      maxWidth: scaledWidth(311),
    },
    title: {...Typography.LABEL, ...Typography.TITLE_FONT, marginBottom: scaledWidth(4), textAlign: 'center'},
    row: {flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: COLORS.BASE_BORDER},
    lastRow: {borderBottomWidth: 0},

    threshold: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(4),
      width: '50%',
      minHeight: scaledWidth(32),
    },
    thresholdWithoutPayout: {flex: 1, minWidth: scaledWidth(80)},
    multiplier: {justifyContent: 'center', width: '20%'},
    payout: {justifyContent: 'center', width: '30%'},
    highlighted: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},

    thresholdText: {...text, flexShrink: 1, color: COLORS.PRIMARY_TEXT},
    highlightedText: {},
    movedText: {color: COLORS.WARNING},
    multiplierText: {...text, textAlign: 'center', color: getReadableTextColor(COLORS.BRAND_PRIMARY)},
    payoutText: {...text, textAlign: 'center', color: COLORS.SUCCESS},
    upwards: {transform: [{rotate: '180deg'}]},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({
      threshold: {width: '55%' as const},
      multiplier: {width: '15%' as const},
    }),
  },
  editions: {
    sports_tessel: {
      title: {color: COLORS.SECONDARY_TEXT},
      highlightedText: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
