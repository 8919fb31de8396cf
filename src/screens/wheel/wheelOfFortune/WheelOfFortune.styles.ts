/*
 * Stacks the wheel's parts as centered layers over a clipped, full-width area, and hangs the
 * pointer from the top edge. The pointer's offset depends on the screen ratio, and one edition
 * recolors the skip label.
 */
import {StyleSheet} from 'react-native';

import {COLORS, createThemedStyles, Ratios, scaledWidth, Typography, wp} from '@/theme';

/**
 * Overrides list only the properties that differ from `base`.
 */
export const themedStyles = createThemedStyles({
  base: {
    area: {width: wp(100), alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
    hub: {alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.BLACK},
    skip: {...Typography.BUTTON, textDecorationLine: 'underline'},
    pointer: {position: 'absolute', top: scaledWidth(5), alignSelf: 'center'},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({pointer: {top: scaledWidth(8)}}),
    ...Ratios.SIXTEEN_BY_NINE({pointer: {top: scaledWidth(10)}}),
  },
  editions: {sports_tessel: {skip: {color: COLORS.TERTIARY_TEXT}}},
});
export const {styles} = themedStyles;
