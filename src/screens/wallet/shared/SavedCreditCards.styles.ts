/*
 * Styles the list of saved cards: the card, its radio button, the name and expiry date, and the
 * security code field. States such as selected, expired or invalid are separate styles that are
 * laid over the base ones and change colors only, so a card's layout doesn't shift with them.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, Inputs, scaledWidth, Typography} from '@/theme';

/**
 * Half the size as the radius makes a square round: `circle(24)` is 24 wide and high with a radius
 * of 12.
 */
const circle = (size: number) => ({
  width: scaledWidth(size),
  height: scaledWidth(size),
  borderRadius: scaledWidth(size / 2),
});

/**
 * The card has a transparent border in the base theme, so an edition can color it without changing
 * the card's size. The radio dot has a border but no fill: its size of 14 less two borders of 2
 * leaves a 10 wide center, where the selected radio's color shows inside a white ring.
 */
export const themedStyles = createThemedStyles({
  base: {
    cards: {gap: scaledWidth(8)},
    card: {
      paddingHorizontal: scaledWidth(12),
      paddingVertical: scaledWidth(10),
      borderRadius: scaledWidth(5),
      borderWidth: 1,
      borderColor: 'transparent',
      backgroundColor: COLORS.BASE_SURFACE,
    },
    row: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    selectButton: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(8),
      minHeight: scaledWidth(44),
    },
    radio: {
      ...circle(24),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaledWidth(2),
      borderColor: COLORS.BASE_BORDER,
    },
    selectedRadio: {borderColor: COLORS.PRIMARY_CTA, backgroundColor: COLORS.PRIMARY_CTA},
    radioDot: {...circle(14), borderWidth: scaledWidth(2), borderColor: COLORS.WHITE},
    details: {flex: 1, gap: scaledWidth(2)},
    nameRow: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    number: {
      ...Typography.INPUT,
      flexShrink: 1,
      fontSize: scaledWidth(15),
      fontWeight: FONT_WEIGHTS.REGULAR,
    },
    expiry: {...Typography.SMALL_HELP, color: COLORS.SECONDARY_TEXT},
    expired: {color: COLORS.ERROR_ON_DARK},
    depositButton: {width: scaledWidth(90), height: scaledWidth(35), minHeight: 0, paddingVertical: 0},
    cvv: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(12),
      marginTop: scaledWidth(8),
      marginLeft: scaledWidth(34),
    },
    cvvLabel: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    cvvField: {
      ...Typography.INPUT,
      ...Inputs.BASE,
      width: scaledWidth(72),
      borderWidth: scaledWidth(2),
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_BACKGROUND,
      // Separates the browser's focus ring from the border, which shows the error state.
      outlineOffset: 2,
    },
    cvvError: {borderColor: COLORS.ERROR},
  },
  editions: {
    sports_tessel: {card: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)}},
  },
});
export const {styles} = themedStyles;
