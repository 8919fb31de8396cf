/*
 * Styles for the limit selector, a full-width block with a line below it. The side padding is half
 * of what `contentWidth` leaves of `wp(100)`, which centers the content and lines it up with the
 * SAVE button.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

/** Matches the width of the text fields. */
const contentWidth = wp(83);

export const themedStyles = createThemedStyles({
  base: {
    selector: {
      width: '100%',
      gap: scaledWidth(16),
      paddingHorizontal: (wp(100) - contentWidth) / 2,
      paddingVertical: scaledWidth(24),
      borderBottomWidth: scaledWidth(1),
      borderBottomColor: COLORS.BASE_BORDER,
    },
    title: {...Typography.TITLE},
    description: {...Typography.BODY, textAlign: 'center'},
    save: {width: contentWidth},
    spinner: {left: 'auto', right: scaledWidth(16)},
  },
  editions: {sports_tessel: {title: {color: COLORS.SECONDARY_TEXT}}},
});
export const {styles} = themedStyles;
