/*
 * Styles for a tab bar and for a selector made of a title, a field and a list of options, with the
 * selected option tinted in a half-transparent border color.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * The bar's height follows from its width through the aspect ratio: at a width of 375 it is 67
 * high, or 52 in the edition `sports_tessel`, and at 750 it is 134 or 104.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    bar: {flexDirection: 'row', width: '100%', aspectRatio: 375 / 67},

    selector: {paddingTop: scaledWidth(12), backgroundColor: COLORS.BASE_BACKGROUND},
    selectorTitle: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT, marginHorizontal: scaledWidth(16)},
    field: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(10),
    },
    fieldText: {...Typography.BODY},
    divider: {height: scaledWidth(1.5), backgroundColor: COLORS.BASE_BORDER},
    options: {
      borderBottomWidth: scaledWidth(1.5),
      borderBottomColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    option: {paddingHorizontal: scaledWidth(16), paddingVertical: scaledWidth(12)},
    selectedOption: {backgroundColor: convertHexToRGBA(COLORS.BASE_BORDER, 0.5)},
  },
  editions: {
    sports_tessel: {bar: {aspectRatio: 375 / 52, backgroundColor: COLORS.BASE_BACKGROUND}},
  },
});
export const {styles} = themedStyles;
