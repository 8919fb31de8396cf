/*
 * Holds the layout and text styles of the squad guides, with smaller values for two groups of
 * screen ratios.
 */
import {COLORS, createThemedStyles, getReadableTextColor, Ratios, scaledWidth, Typography} from '@/theme';

const title = {...Typography.TITLE, paddingHorizontal: scaledWidth(16)};
/**
 * The order matters: fontSize comes after the spread, so it replaces any size from
 * Typography.TITLE.
 */
const step = {...title, fontSize: scaledWidth(18)};

/** Smaller sizes so that the whole guide fits on short screens without scrolling. */
const shortScreenStyles = {
  body: {rowGap: scaledWidth(10), paddingVertical: scaledWidth(10)},
  roster: {height: scaledWidth(80)},
  climb: {height: scaledWidth(120)},
};

/**
 * The short-screen values change only the height of the images. Their width follows from
 * aspectRatio: a roster height of 80 gives 80 × 343 / 85, or about 323.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    scroll: {flex: 1},
    body: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      rowGap: scaledWidth(20),
      paddingVertical: scaledWidth(24),
    },
    title: {...title, color: getReadableTextColor(COLORS.SUCCESS)},
    step,
    roster: {height: scaledWidth(85), aspectRatio: 343 / 85},
    climb: {height: scaledWidth(140), aspectRatio: 343 / 140},
    bullets: {...Typography.BODY, width: scaledWidth(328), fontSize: scaledWidth(14)},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE(shortScreenStyles),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(shortScreenStyles),
  },
});
export const {styles} = themedStyles;
