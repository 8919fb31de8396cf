/*
 * Defines the styles of the help pages, with variants by screen ratio and edition, and the icon
 * props that their rows share.
 */
import {Product} from '@/constants/edition';
import {
  COLORS,
  createThemedStyles,
  Icons,
  Ratios,
  scaledWidth,
  createSharedStyles,
  Typography,
} from '@/theme';

/**
 * `color` must come after the spread to override the color from `Icons.SECONDARY`.
 */
export const rowIconProps = createSharedStyles({
  ...Icons.SECONDARY,
  color: Product.select({default: Icons.SECONDARY.color, sports_tessel: COLORS.BRAND_PRIMARY}),
});

/**
 * Keeps width to height at 65:72, so both sizes show the logo undistorted. Before scaling, a width
 * of 194 gives a height of about 214.9, and 150 gives about 166.2.
 */
const getLogoSize = (width: number) => ({width: scaledWidth(width), height: scaledWidth((width * 72) / 65)});

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    image: {alignItems: 'center', marginVertical: scaledWidth(30)},
    about: {alignItems: 'center', paddingTop: scaledWidth(30), paddingBottom: scaledWidth(40)},
    logo: getLogoSize(194),
    text: {
      ...Typography.BODY,
      width: scaledWidth(311),
      marginTop: scaledWidth(30),
    },
    link: {color: COLORS.BRAND_PRIMARY},
  },
  mediaQueries: {...Ratios.TWELVE_BY_EIGHT_AND_BELOW({logo: getLogoSize(150)})},
  // The default link color is hard to read on these editions' backgrounds.
  editions: {
    sports_tessel: {link: {color: COLORS.PRIMARY_TEXT}},
    global: {link: {color: COLORS.BRAND_SECONDARY_LIGHT}},
  },
});
export const {styles} = themedStyles;
