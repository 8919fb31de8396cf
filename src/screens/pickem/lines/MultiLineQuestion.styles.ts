/*
 * Defines the look of a question row and its choice buttons, with a base set and the overrides of
 * one edition. Sizes mostly go through `scaledWidth`, so parts that must line up have to be
 * changed together. The row clips its content and has a fixed height, which is why longer titles
 * have styles of their own.
 */
import {COLORS, createThemedStyles, DROP_SHADOW, FONT_WEIGHTS, FONTS, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA, isAndroid} from '@/utils';

/**
 * Rounds the bottom corners of the last row in the base set only. The edition uses its own radius
 * there.
 */
const cornerRadius = scaledWidth(3);
/**
 * Used as padding and as a negative margin in `promoFrame`. The padding leaves room for the glow
 * inside the clipped frame, and the margin of -12 cancels the bottom padding of 12, so the next
 * row doesn't move down.
 */
const glowRadius = scaledWidth(12);
/**
 * Shared by the last row and the choices in the edition, so both change together.
 */
const tesselCornerRadius = scaledWidth(8);

/**
 * A base row is 343 wide, and 8 of padding on either side leaves 327. The title area takes 162,
 * and two choices with a gap of 5 get 80 each. `choiceMask` reaches 2 beyond its parent on each
 * side to cover the choice's border, which is also 2 wide, so those two values must stay equal.
 */
export const themedStyles = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      overflow: 'hidden',
      width: scaledWidth(343),
      height: scaledWidth(59),
      paddingHorizontal: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    /** Fits titles that include the game period. */
    tallRow: {height: scaledWidth(82)},
    separator: {borderBottomWidth: scaledWidth(1.5), borderBottomColor: COLORS.BASE_BORDER},
    // Without an explicit border width, Android can render recycled rows empty.
    lastRow: {
      borderBottomWidth: 0,
      borderBottomLeftRadius: cornerRadius,
      borderBottomRightRadius: cornerRadius,
    },
    /** No top padding, so the glow doesn't cover the previous row. */
    promoFrame: {
      alignSelf: 'center',
      overflow: 'hidden',
      paddingHorizontal: glowRadius,
      paddingBottom: glowRadius,
      marginBottom: -glowRadius,
      pointerEvents: 'box-none',
    },
    promoShadow: {...DROP_SHADOW, shadowRadius: scaledWidth(6), shadowColor: COLORS.REWARD_PRIMARY},

    titleArea: {
      flexDirection: 'row',
      alignItems: 'center',
      width: scaledWidth(162),
      paddingRight: scaledWidth(8),
      gap: scaledWidth(8),
    },
    title: {...Typography.BODY, flexShrink: 1, lineHeight: scaledWidth(19)},
    longTitle: {fontSize: scaledWidth(13), lineHeight: scaledWidth(15)},
    secondaryText: {color: COLORS.SECONDARY_TEXT},
    strikethrough: {color: COLORS.SECONDARY_TEXT, textDecorationLine: 'line-through'},
    promoText: {color: COLORS.REWARD_PRIMARY},

    choices: {flex: 1, flexDirection: 'row', gap: scaledWidth(5)},
    choice: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(45),
      borderWidth: scaledWidth(2),
      borderRadius: scaledWidth(4),
      borderColor: COLORS.BASE_BORDER,
    },
    promoChoice: {},
    choiceText: {...Typography.BODY, textAlign: 'center', lineHeight: scaledWidth(18)},
    choiceType: isAndroid()
      ? {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD}
      : {fontFamily: FONTS.SF_PRO, fontWeight: FONT_WEIGHTS.BOLD, fontSize: scaledWidth(16)},
    lockedChoice: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaledWidth(2),
      borderColor: 'transparent',
    },

    /** Dims the content behind it without blocking touches. */
    mask: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      pointerEvents: 'none',
      backgroundColor: convertHexToRGBA(COLORS.BASE_SURFACE, 0.6),
    },
    choiceMask: {
      top: -scaledWidth(2),
      right: -scaledWidth(2),
      bottom: -scaledWidth(2),
      left: -scaledWidth(2),
    },
  },
  editions: {
    sports_tessel: {
      row: {
        borderLeftWidth: 1,
        borderRightWidth: 1,
        borderLeftColor: COLORS.BASE_BORDER,
        borderRightColor: COLORS.BASE_BORDER,
      },
      separator: {borderBottomWidth: 1},
      lastRow: {
        borderBottomWidth: 1,
        borderBottomColor: COLORS.BASE_BORDER,
        borderBottomLeftRadius: tesselCornerRadius,
        borderBottomRightRadius: tesselCornerRadius,
      },
      choice: {borderColor: COLORS.BRAND_PRIMARY, borderRadius: tesselCornerRadius},
      promoChoice: {borderColor: COLORS.REWARD_PRIMARY},
    },
  },
});
/**
 * The tests find masks by comparing with the `styles.mask` object itself, so components have to
 * pass that object on and not a copy.
 */
export const {styles} = themedStyles;
