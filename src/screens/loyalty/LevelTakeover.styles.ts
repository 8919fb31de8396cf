/*
 * Defines the look of the level-up modal, with a compact variant for some window shapes and color
 * changes for one edition. The base sizes apply first, and the same compact set serves three
 * groups of aspect ratios. The modal also reads the height of `rays` as a number to size its SVG,
 * so that entry needs a numeric height.
 */
import {
  COLORS,
  createThemedStyles,
  NEAR_SQUARE_WINDOWS,
  Ratios,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

/** Smaller sizes so that the rewards fit in short windows without scrolling. */
const compactStyles = {
  content: {paddingTop: scaledWidth(8), paddingBottom: scaledWidth(12)},
  rays: {height: scaledWidth(150)},
  image: {width: scaledWidth(160), height: scaledWidth(142)},
  pill: {marginTop: scaledWidth(12)},
  subtitle: {marginTop: scaledWidth(12)},
  rewards: {marginTop: scaledWidth(8)},
};

/**
 * Keep `image` lower than `rays` in both variants, because the container of the rays clips what
 * overflows: 200 fits in 210, and the compact 142 fits in 150. The compact image also keeps its
 * proportions, as 225 to 200 and 160 to 142 are both about 1.13. Change the two sizes together.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {flexGrow: 1, alignItems: 'center', paddingTop: scaledWidth(24), paddingBottom: scaledWidth(24)},
    rays: {height: scaledWidth(210)},
    image: {width: scaledWidth(225), height: scaledWidth(200)},
    pill: {
      marginTop: scaledWidth(24),
      paddingHorizontal: scaledWidth(24),
      paddingVertical: scaledWidth(4),
      borderRadius: scaledWidth(30),
      backgroundColor: '#0071C2',
    },
    globalPill: {backgroundColor: COLORS.GLOBAL_LEVEL},
    level: {...Typography.LARGE_TITLE, fontSize: scaledWidth(32), lineHeight: scaledWidth(40)},
    globalLevel: {color: COLORS.BASE_CONTAINER_BACKGROUND},
    subtitle: {...Typography.LARGE_TITLE, marginTop: scaledWidth(24)},
    rewards: {
      ...Typography.BODY,
      fontSize: scaledWidth(18),
      lineHeight: scaledWidth(24),
      textAlign: 'center',
      marginTop: scaledWidth(16),
      paddingHorizontal: scaledWidth(32),
    },
    bottomBar: {
      alignItems: 'center',
      gap: scaledWidth(12),
      paddingTop: scaledWidth(20),
      ...getBottomInsetStyle(scaledWidth(20)),
      borderTopWidth: scaledWidth(1),
      borderTopColor: COLORS.BASE_BORDER,
    },
    button: {width: scaledWidth(311)},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE(compactStyles),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(compactStyles),
    ...NEAR_SQUARE_WINDOWS(compactStyles),
  },
  editions: {
    sports_tessel: {
      level: {color: COLORS.TERTIARY_TEXT},
      bottomBar: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
export const {styles} = themedStyles;
