import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';

const spacing = scaledWidth(8);

export const themedStyles = createThemedStyles({
  base: {
    container: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    separator: {
      width: '100%',
      height: 1,
      backgroundColor: COLORS.BASE_BORDER,
    },

    entryItem: {
      flexDirection: 'row',
      overflow: 'hidden',
      borderRadius: 3,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    infoColumn: {
      flex: 1,
      justifyContent: 'space-evenly',
      gap: scaledWidth(2),
      paddingVertical: scaledWidth(6),
      paddingHorizontal: spacing,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    row: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},

    elementContainer: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-evenly',
      gap: spacing,
      paddingVertical: scaledWidth(12),
    },
    element: {
      alignItems: 'center',
      width: scaledWidth(149),
      paddingBottom: scaledWidth(6),
      borderRadius: 3,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    bottomInfo: {...Typography.SMALL_HELP, textAlign: 'right', color: COLORS.SECONDARY_TEXT},
  },
  editions: {
    sports_tessel: {
      container: {backgroundColor: COLORS.BASE_BACKGROUND},
      separator: {height: scaledWidth(2), marginVertical: scaledWidth(8)},
      entryItem: {
        borderWidth: scaledWidth(1.5),
        borderColor: COLORS.BASE_BORDER,
        borderRadius: 8,
        backgroundColor: COLORS.BASE_SURFACE,
      },
      infoColumn: {backgroundColor: 'transparent'},
      elementContainer: {backgroundColor: COLORS.BASE_BORDER},
      element: {borderRadius: 8},
    },
  },
});
export const {styles} = themedStyles;
