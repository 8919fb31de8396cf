/*
 * Sizes the payout window for each range of window shapes, shrinking the frame and fonts as
 * windows get shorter. The payout font and the multiplier box must use the same font size, because
 * the box shows exactly one line of the scrolling multipliers.
 */
import {COLORS, createThemedStyles, NEAR_SQUARE_WINDOWS, Ratios, scaledWidth, Typography, wp} from '@/theme';

/**
 * The line height is 10% above the font size, so a size of 80 gets a line height of 88 before
 * scaling.
 */
const getPayoutFont = (size: number) => ({fontSize: scaledWidth(size), lineHeight: scaledWidth(size * 1.1)});
/**
 * The scroll offset in the payout window is the row index times this height, so a different height
 * would show parts of two rows.
 */
const getMultiplierSize = (fontSize: number, widthPercentage: number) => ({
  height: getPayoutFont(fontSize).lineHeight,
  width: wp(widthPercentage),
});

/**
 * Shared by the three shortest layouts, which override only the frame height and, in nearly square
 * windows, hide the pick.
 */
const smallWindow = {
  frame: {width: scaledWidth(325), height: scaledWidth(295)},
  pick: {width: scaledWidth(295)},
  payout: getPayoutFont(47.5),
  multiplier: getMultiplierSize(47.5, 54),
};

export const themedStyles = createThemedStyles({
  base: {
    frame: {
      alignItems: 'center',
      width: scaledWidth(359),
      height: scaledWidth(357),
      marginTop: scaledWidth(4),
      marginHorizontal: scaledWidth(8),
      borderWidth: scaledWidth(8),
      borderRadius: scaledWidth(16),
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    pick: {width: scaledWidth(327), marginTop: scaledWidth(8)},
    result: {flex: 1, alignItems: 'center', justifyContent: 'center'},
    label: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT, textAlign: 'center'},
    headline: {...Typography.TITLE, lineHeight: scaledWidth(28), color: COLORS.SECONDARY_TEXT},
    payout: {...Typography.TITLE, ...getPayoutFont(80)},
    multiplier: {...getMultiplierSize(80, 66), overflow: 'hidden'},
    multiplierText: {textAlign: 'right'},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({
      payout: getPayoutFont(65),
      multiplier: getMultiplierSize(65, 66),
    }),
    ...Ratios.SIXTEEN_BY_NINE(smallWindow),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({
      ...smallWindow,
      frame: {...smallWindow.frame, height: scaledWidth(280)},
    }),
    ...NEAR_SQUARE_WINDOWS({
      ...smallWindow,
      frame: {...smallWindow.frame, height: scaledWidth(128)},
      pick: {display: 'none'},
    }),
  },
  editions: {sports_tessel: {payout: {color: COLORS.TERTIARY_TEXT}}},
});
export const {styles} = themedStyles;
