/*
 * Styles for the page that asks visitors to sign up or log in. The image shrinks from 292 to 225
 * scaled units in three groups of window shapes.
 */
import {COLORS, createThemedStyles, NEAR_SQUARE_WINDOWS, Ratios, scaledWidth, Typography} from '@/theme';

/** Keeps both buttons above the tab bar on wide or short screens. */
const smallImage = {image: {width: scaledWidth(225)}};

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'space-evenly',
      gap: scaledWidth(16),
      paddingVertical: scaledWidth(16),
    },
    title: {...Typography.LARGE_TITLE},
    image: {width: scaledWidth(292)},
    buttons: {width: scaledWidth(311), gap: scaledWidth(16)},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE(smallImage),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(smallImage),
    ...NEAR_SQUARE_WINDOWS(smallImage),
  },
});
/**
 * The page passes `styles.image.width` to the illustration, so `image` needs a width in every
 * variant.
 */
export const {styles} = themedStyles;
