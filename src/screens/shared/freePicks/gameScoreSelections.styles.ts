import {COLORS, createThemedStyles, getReadableTextColor, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    list: {marginHorizontal: scaledWidth(16)},
    card: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
      gap: scaledWidth(8),
      overflow: 'hidden',
      marginBottom: scaledWidth(8),
      padding: scaledWidth(10),
      borderWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: 8,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    corner: {position: 'absolute', top: 0, right: 0},
    clock: {
      ...Typography.SMALL_HELP,
      position: 'absolute',
      top: scaledWidth(4),
      right: scaledWidth(3),
      fontSize: scaledWidth(10),
      lineHeight: scaledWidth(12),
      textAlign: 'right',
      // Readable in every edition, because the brand color behind the text is always light.
      color: COLORS.BLACK,
    },
    side: {width: scaledWidth(90)},
    jersey: {width: scaledWidth(55), height: scaledWidth(63)},
    teamName: {...Typography.BODY, textAlign: 'center'},
    middle: {flex: 1, alignItems: 'center'},
    prediction: {
      ...Typography.TITLE,
      fontSize: scaledWidth(29),
      color: getReadableTextColor(COLORS.BRAND_PRIMARY),
    },
    secondaryText: {color: COLORS.SECONDARY_TEXT},
    caption: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    result: {
      alignItems: 'center',
      alignSelf: 'stretch',
      marginTop: scaledWidth(6),
      paddingTop: scaledWidth(6),
      borderTopWidth: 1,
      borderColor: COLORS.BASE_BORDER,
    },
    resultText: {...Typography.BODY, textAlign: 'center'},
    canceled: {
      ...Typography.LABEL,
      paddingVertical: scaledWidth(2),
      paddingHorizontal: scaledWidth(8),
      backgroundColor: COLORS.SECONDARY_TEXT,
    },
  },
});
export const {styles} = themedStyles;
