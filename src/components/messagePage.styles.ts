/*
 * Adapts one page layout to the shape of the screen and to the edition. Spacing shrinks in steps
 * as screens get shorter: the top margin goes from 80 to 40 to 20 scaled units, and the bottom
 * bar's padding from 24 to 20 to 12.
 */
import {COLORS, createThemedStyles, Ratios, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';

/**
 * Takes both paddings from one number, but leaves the bottom one to `getBottomInsetStyle`, so bars
 * need no separate inset handling.
 */
const createVerticalPadding = (size: number) => ({
  paddingTop: scaledWidth(size),
  ...getBottomInsetStyle(scaledWidth(size)),
});
/**
 * Sets no height, because the base style's `aspectRatio` of 1 derives it from the width.
 */
const smallImage = {width: scaledWidth(225)};
/**
 * Used by the two shortest ratio groups, so a change here affects both. Unlike the 16:9 group, it
 * also reduces the bottom margins of `button` and `title`, from 16 and 24 to 6.
 */
const shortScreenStyles = {
  belowTop: {marginTop: scaledWidth(20)},
  bottomBar: createVerticalPadding(12),
  button: {marginBottom: scaledWidth(6)},
  title: {marginBottom: scaledWidth(6)},
  notificationPicture: smallImage,
};

/** Styles for full-screen messages with an image and buttons, such as errors and permission requests. */
export const themedStyles = createThemedStyles({
  base: {
    page: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'space-between',
      ...getBottomInsetStyle(),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    content: {width: scaledWidth(311)},
    belowTop: {marginTop: scaledWidth(80)},
    title: {...Typography.TITLE, marginBottom: scaledWidth(24)},
    body: {...Typography.BODY, textAlign: 'center'},
    button: {width: scaledWidth(311), marginBottom: scaledWidth(16)},
    bottomBar: {
      width: '100%',
      alignItems: 'center',
      ...createVerticalPadding(24),
      borderTopWidth: scaledWidth(1),
      borderColor: COLORS.LIST_BORDER,
    },
    notificationPicture: {width: scaledWidth(311), aspectRatio: 1},
    marketingPicture: {borderRadius: scaledWidth(15), aspectRatio: 0.58139534883},
    callToActionPicture: {width: scaledWidth(313), aspectRatio: 0.813},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE({
      belowTop: {marginTop: scaledWidth(40)},
      bottomBar: createVerticalPadding(20),
      notificationPicture: smallImage,
    }),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(shortScreenStyles),
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW(shortScreenStyles),
  },
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BACKGROUND},
      title: {color: COLORS.SECONDARY_TEXT},
      bottomBar: {borderTopWidth: scaledWidth(2), borderColor: COLORS.BASE_BORDER},
    },
  },
});
export const {styles} = themedStyles;
