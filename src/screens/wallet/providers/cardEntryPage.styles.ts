/*
 * Holds numbers and colors that end up in a web page's stylesheet instead of on native views, so
 * sizes are already scaled here and get their unit later.
 */
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

/** Card page styles that differ between editions. `createCardEntryPage` converts them to CSS. */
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
/**
 * Exported separately so that the stylesheet can read single values, such as
 * `styles.form.borderRadius`.
 */
export const {styles} = themedStyles;
