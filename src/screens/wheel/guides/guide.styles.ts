/*
 * Styles for the wheel guides: the page frame, its two background variants, texts, image and wheel
 * area.
 */
import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
  wp,
} from '@/theme';

/**
 * `as const` keeps `textAlign` as the literal type 'center'. Declared outside the style sheet, it
 * would otherwise widen to `string`, which text styles don't accept.
 */
const blockTitle = {
  ...Typography.BLOCK_TITLE,
  fontWeight: FONT_WEIGHTS.BOLD,
  color: COLORS.PRIMARY_TEXT,
  textAlign: 'center',
} as const;

/**
 * The image's negative margins make it wider than its slot: 352 units minus 4 on both sides take
 * up 344 in the layout.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle()},
    surface: {backgroundColor: COLORS.BASE_SURFACE},
    background: {backgroundColor: COLORS.BASE_BACKGROUND},
    scroll: {flex: 1},
    content: {
      alignItems: 'center',
      rowGap: scaledWidth(16),
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(16),
    },
    title: {...Typography.TITLE},
    blockTitle,
    secondaryText: {color: COLORS.SECONDARY_TEXT},
    caption: {...Typography.SMALL_HELP, textAlign: 'center', color: COLORS.SECONDARY_TEXT},
    image: {width: scaledWidth(352), height: scaledWidth(170), marginHorizontal: scaledWidth(-4)},
    wheel: {
      width: wp(100),
      height: scaledWidth(320),
      alignItems: 'center',
      justifyContent: 'center',
    },
  },
});
export const {styles} = themedStyles;
