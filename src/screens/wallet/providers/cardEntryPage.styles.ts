import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

/** What differs between editions in the card-entry page, which is no screen and turns it into its own rules. */
export const themedStyles = createThemedStyles({
  base: {
    container: {backgroundColor: COLORS.BASE_BACKGROUND},
    form: {borderRadius: scaledWidth(5), borderWidth: 0},
    infoIcon: {color: COLORS.SECONDARY_TEXT},
    formControl: {backgroundColor: COLORS.BASE_SURFACE, borderColor: COLORS.BASE_SURFACE},
    body: {fontFamily: 'Roboto Condensed, sans-serif'},
  },
  editions: {
    sports_tessel: {
      form: {borderRadius: scaledWidth(8), borderWidth: 1},
      formControl: {borderColor: COLORS.BASE_BORDER},
    },
  },
});
export const {styles} = themedStyles;
