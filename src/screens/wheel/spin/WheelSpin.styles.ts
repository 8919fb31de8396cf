/*
 * Lays out the wheel screen and picks the drawing width that goes with the wheel's container. The
 * page clips its overflow, since the wheel can be wider than the window.
 */
import {StyleSheet} from 'react-native';

import {
  COLORS,
  createThemedStyles,
  NEAR_SQUARE_WINDOWS,
  Ratios,
  scaledWidth,
  getBottomInsetStyle,
  wp,
} from '@/theme';

const smallWheel = {wheel: {width: scaledWidth(400), height: scaledWidth(400)}};

export const themedStyles = createThemedStyles({
  base: {
    page: {
      flex: 1,
      ...getBottomInsetStyle(),
      alignItems: 'center',
      overflow: 'hidden',
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    background: {...StyleSheet.absoluteFill},
    logo: {marginTop: scaledWidth(6), marginBottom: scaledWidth(2)},
    wheel: {
      width: scaledWidth(460),
      height: scaledWidth(460),
      alignItems: 'center',
      justifyContent: 'center',
      maxWidth: wp(200),
    },
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE(smallWheel),
    ...Ratios.SIXTEEN_BY_NINE(smallWheel),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(smallWheel),
    ...NEAR_SQUARE_WINDOWS({...smallWheel, logo: {display: 'none'}}),
  },
  editions: {sports_tessel: {logo: {marginTop: scaledWidth(8)}}},
});
export const {styles} = themedStyles;

/**
 * The limit of 430 lies between the two container sizes: 400 gives a width of 440, and 460 gives
 * 500. Move it if either size changes.
 */
export const getWheelWidth = () => (themedStyles.styles.wheel.width < scaledWidth(430) ? 440 : 500);
