/*
 * Styles the drawer that slides over the bottom of the wheel screen. Its height is also the
 * distance it slides, so each layout sets a fixed height.
 */
import {
  BOTTOM_OVERLAP,
  COLORS,
  createThemedStyles,
  NEAR_SQUARE_WINDOWS,
  Ratios,
  scaledWidth,
  Typography,
} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * Saves vertical space through smaller padding and margins alone. The panel keeps its base height.
 */
const compactDrawer = {panel: {paddingVertical: scaledWidth(12)}, button: {marginVertical: scaledWidth(6)}};
/**
 * Spreading is shallow, so `panel` has to repeat the compact padding. Otherwise the new height
 * would replace it.
 */
const shortDrawer = {
  ...compactDrawer,
  panel: {...compactDrawer.panel, height: scaledWidth(230) + BOTTOM_OVERLAP},
};

/**
 * The empty button styles are placeholders for the media queries and editions below: nearly square
 * windows put the secondary buttons side by side, each taking half of the row.
 */
export const themedStyles = createThemedStyles({
  base: {
    panel: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      height: scaledWidth(260) + BOTTOM_OVERLAP,
      alignItems: 'center',
      paddingVertical: scaledWidth(16),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    spinner: {bottom: BOTTOM_OVERLAP},
    balance: {
      ...Typography.BODY,
      fontSize: scaledWidth(14),
      lineHeight: scaledWidth(18),
      textAlign: 'center',
    },
    button: {width: scaledWidth(311), marginVertical: scaledWidth(8)},
    secondaryButtons: {},
    secondaryButton: {},
    otherAmount: {borderColor: COLORS.PRIMARY_CTA},
    close: {},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE(compactDrawer),
    ...Ratios.SIXTEEN_BY_NINE(shortDrawer),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(shortDrawer),
    ...NEAR_SQUARE_WINDOWS({
      ...compactDrawer,
      panel: {...compactDrawer.panel, height: scaledWidth(168) + BOTTOM_OVERLAP},
      secondaryButtons: {flexDirection: 'row', width: scaledWidth(343), columnGap: scaledWidth(8)},
      secondaryButton: {flex: 1},
    }),
  },
  editions: {sports_tessel: {close: {borderColor: convertHexToRGBA('#c4c4c4', 0.9)}}},
});
export const {styles} = themedStyles;
