/*
 * Sizes the logo and its touch area to the same width in each edition. Only sports_tessel sets a
 * height, for its bitmap; the default logo is given just a width.
 */
import {createThemedStyles, Ratios, scaledWidth, wp} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    alternateZarnLogoContainer: {marginBottom: wp(3.2)},
    logo: {width: scaledWidth(211)},
    logoContainer: {width: scaledWidth(211)},
  },
  mediaQueries: {
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW({alternateZarnLogoContainer: {marginBottom: wp(1)}}),
  },
  editions: {
    sports_tessel: {
      logo: {width: scaledWidth(173), height: scaledWidth(33)},
      logoContainer: {width: scaledWidth(173)},
    },
  },
});
export const {styles} = themedStyles;
