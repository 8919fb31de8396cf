/*
 * Styles for a form in a modal: a title and text at the top, a field area, and a bar with the
 * submit button. The `sports_tessel` edition swaps the page and field colors and sets the bar
 * apart with its own background and a top border.
 */
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, Typography, wp} from '@/theme';

/**
 * `titleAlone` adds the 24 units below the title that `body` otherwise provides. `rule` can
 * shrink, so a long text wraps instead of pushing its neighbor out of the `help` row.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    title: {...Typography.TITLE, marginTop: scaledWidth(24), paddingHorizontal: scaledWidth(16)},
    titleAlone: {marginBottom: scaledWidth(24)},
    body: {
      ...Typography.BODY,
      marginTop: scaledWidth(12),
      marginBottom: scaledWidth(24),
      paddingHorizontal: scaledWidth(32),
      textAlign: 'center',
    },
    field: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    bottomBar: {width: '100%', alignItems: 'center', ...getBottomInsetStyle(scaledWidth(24))},
    button: {width: wp(83)},
    help: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: scaledWidth(32),
      minHeight: scaledWidth(32),
      marginTop: scaledWidth(12),
    },
    rule: {...Typography.SMALL_HELP, flexShrink: 1, color: COLORS.SECONDARY_TEXT},
    linkText: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT, textDecorationLine: 'underline'},
  },
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BACKGROUND},
      field: {backgroundColor: COLORS.BASE_BACKGROUND},
      title: {color: COLORS.SECONDARY_TEXT},
      bottomBar: {
        paddingTop: scaledWidth(24),
        borderTopWidth: scaledWidth(1),
        borderTopColor: COLORS.BASE_BORDER,
        backgroundColor: COLORS.BASE_SURFACE,
      },
    },
  },
});
export const {styles} = themedStyles;
