import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    bar: {
      width: '100%',
      rowGap: scaledWidth(12),
      paddingTop: scaledWidth(12),
      paddingHorizontal: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
      borderTopLeftRadius: scaledWidth(16),
      borderTopRightRadius: scaledWidth(16),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    header: {height: scaledWidth(20), justifyContent: 'center'},
    title: {...Typography.BODY_MEDIUM, marginHorizontal: scaledWidth(64)},
    clear: {position: 'absolute', right: 0},
    clearText: {...Typography.ALT_TEXT_LINK},
    tiles: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: scaledWidth(8),
      // Three tiles fill the row exactly. The negative margin keeps them from wrapping if their widths are rounded up.
      marginHorizontal: -scaledWidth(8),
    },
    /** Matches the height of a table with three thresholds, to prevent a layout shift. */
    loading: {justifyContent: 'center', height: scaledWidth(124)},
    teamsError: {...Typography.BODY, textAlign: 'center', color: COLORS.WARNING_TEXT},
    submit: {alignSelf: 'center', width: scaledWidth(311)},
  },
  editions: {
    sports_tessel: {clearText: {color: COLORS.PRIMARY_TEXT}, teamsError: {color: COLORS.ERROR}},
  },
});
export const {styles} = themedStyles;
