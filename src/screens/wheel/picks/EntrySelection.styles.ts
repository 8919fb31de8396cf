/*
 * Styles for a pick's card, its promo frame and the empty slot. The `sports_tessel` overrides name
 * only the properties that differ from the base.
 */
import {Product} from '@/constants/edition';
import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  FONTS,
  PICK_SELECTION,
  scaledWidth,
  Typography,
} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * Second color of the empty slot's bar. By default it is the slot's own surface color at opacity
 * 0, so no stripe stands out.
 */
export const placeholderStripe = Product.select({
  default: convertHexToRGBA(COLORS.BASE_SURFACE, 0),
  sports_tessel: convertHexToRGBA(COLORS.BLACK, 0.3),
});

const cornerRadius = scaledWidth(3);
/**
 * Puts the opacity into the color, so only the text that uses it is dimmed.
 */
const fade = (color: string) => convertHexToRGBA(color, 0.7);

/**
 * `name` reserves 48 units on the right, more than the 42 that the remove button needs (offset 18
 * plus icon 24). Within the row, `player` may shrink but `adjustment` may not, so a long name is
 * cut off first.
 */
export const themedStyles = createThemedStyles({
  base: {
    name: {
      flexDirection: 'row',
      columnGap: scaledWidth(3),
      marginBottom: scaledWidth(4),
      paddingRight: scaledWidth(48),
    },
    player: {...Typography.BODY_MEDIUM, flexShrink: 1, textAlign: 'left', color: COLORS.PRIMARY_TEXT},
    adjustment: {flexShrink: 0},
    faded: {color: fade(COLORS.PRIMARY_TEXT)},
    question: {
      width: scaledWidth(182),
      fontFamily: FONTS.ROBOTO_CONDENSED_REGULAR,
      fontWeight: FONT_WEIGHTS.MEDIUM,
      fontSize: scaledWidth(14),
      color: fade(COLORS.PRIMARY_TEXT),
    },
    cancel: {position: 'absolute', top: scaledWidth(30.5), right: scaledWidth(18)},
    promoShadow: {
      ...PICK_SELECTION.DROP_SHADOW,
      shadowRadius: scaledWidth(2),
      shadowColor: COLORS.REWARD_PRIMARY,
    },
    promo: {overflow: 'hidden', borderRadius: cornerRadius, backgroundColor: COLORS.BASE_SURFACE},
    placeholder: {
      borderWidth: scaledWidth(1),
      borderStyle: 'dashed',
      borderColor: COLORS.BASE_BORDER,
      borderRadius: cornerRadius,
    },
    placeholderText: {...Typography.BODY},
  },
  editions: {
    sports_tessel: {
      player: {color: COLORS.TERTIARY_TEXT},
      faded: {color: fade(COLORS.TERTIARY_TEXT)},
      question: {color: fade(COLORS.TERTIARY_TEXT)},
      promoShadow: {shadowRadius: scaledWidth(4)},
      promo: {borderRadius: scaledWidth(8)},
    },
  },
});
export const {styles} = themedStyles;
