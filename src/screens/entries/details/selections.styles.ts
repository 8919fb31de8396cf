import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';

export const angleColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

export const themedStyles = createThemedStyles({
  base: {
    row: {marginHorizontal: scaledWidth(16), marginBottom: scaledWidth(16)},
    name: {...Typography.BODY, flex: 1},
    adjustment: {color: COLORS.SECONDARY_TEXT},
    subTitle: {...Typography.SMALL_HELP, color: COLORS.SECONDARY_TEXT},
    title: {...Typography.SMALL_HELP, flexShrink: 1, fontSize: scaledWidth(14), lineHeight: scaledWidth(17)},
    secondaryText: {color: COLORS.SECONDARY_TEXT},
    statistic: {
      ...Typography.SMALL_HELP,
      flexShrink: 1,
      fontSize: scaledWidth(14),
      lineHeight: scaledWidth(17),
    },
    clock: {...Typography.SMALL_HELP, flexGrow: 1, textAlign: 'right', color: COLORS.SECONDARY_TEXT},
    gameInfo: {...Typography.SMALL_HELP, color: COLORS.SECONDARY_TEXT},
    resultLabel: {
      ...Typography.LABEL,
      minWidth: scaledWidth(30),
      paddingVertical: scaledWidth(2),
      paddingHorizontal: scaledWidth(5),
      textAlign: 'center',
      fontWeight: FONT_WEIGHTS.BOLD,
      color: COLORS.PRIMARY_TEXT,
    },
    /** The negative margin moves the text into the gap between two cards. */
    gameInfoBelowCard: {marginTop: scaledWidth(3), marginBottom: -scaledWidth(3)},

    dropDown: {
      overflow: 'hidden',
      borderRadius: 3,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    dropDownHeader: {gap: scaledWidth(4), padding: scaledWidth(10)},
    elementName: {
      ...Typography.BODY,
      marginTop: scaledWidth(4),
      paddingHorizontal: scaledWidth(6),
      textAlign: 'center',
    },
    elementText: {...Typography.SMALL_HELP, textAlign: 'center', color: COLORS.SECONDARY_TEXT},
  },
  editions: {
    sports_tessel: {
      name: {color: COLORS.SECONDARY_TEXT},
      adjustment: {color: COLORS.PRIMARY_TEXT},
      resultLabel: {color: COLORS.TERTIARY_TEXT},
      dropDown: {
        borderRadius: 8,
        borderWidth: scaledWidth(1.5),
        borderColor: COLORS.BASE_BORDER,
        backgroundColor: COLORS.BASE_SURFACE,
      },
      elementName: {color: COLORS.SECONDARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
