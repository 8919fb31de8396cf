import {Product} from '@/constants/edition';
import {
  COLORS,
  createThemedStyles,
  getReadableTextColor,
  NEAR_SQUARE_WINDOWS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

export const removeIconColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.TERTIARY_TEXT,
});

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    clearButton: {position: 'absolute', right: scaledWidth(16), bottom: scaledWidth(8)},
    clearText: {
      ...Typography.LABEL,
      color: COLORS.PRIMARY_TEXT,
      textAlign: 'right',
      textDecorationLine: 'underline',
    },

    picks: {flex: 1},
    picksContent: {paddingVertical: scaledWidth(8)},
    lockedPicks: {pointerEvents: 'none'},
    pick: {marginBottom: scaledWidth(8)},
    removeButton: {
      position: 'absolute',
      top: scaledWidth(18),
      right: scaledWidth(26),
      padding: scaledWidth(6),
    },

    panel: {
      flexShrink: 1,
      ...getBottomInsetStyle(scaledWidth(16)),
      borderTopWidth: scaledWidth(1),
      borderTopColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    /** The minimum height keeps the entry fee visible while the keyboard is open. */
    scroll: {flexGrow: 0, flexShrink: 1, minHeight: scaledWidth(100)},
    panelContent: {
      paddingTop: scaledWidth(8),
      paddingHorizontal: scaledWidth(24),
    },
    invalidEntry: {
      ...Typography.LABEL,
      marginBottom: scaledWidth(4),
      textAlign: 'center',
      color: COLORS.WARNING_TEXT,
    },
    balance: {...Typography.LABEL, marginBottom: scaledWidth(6), color: COLORS.SECONDARY_TEXT},

    feeBox: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      height: scaledWidth(72),
      paddingVertical: scaledWidth(8),
      paddingHorizontal: scaledWidth(12),
      borderWidth: scaledWidth(1),
      borderColor: COLORS.BASE_BORDER,
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    emptyFee: {borderColor: COLORS.PRIMARY_TEXT},
    fee: {flex: 1, alignItems: 'flex-start'},
    feeLabel: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    invalidFee: {color: COLORS.ERROR},
    feeInput: {width: '100%', justifyContent: 'flex-start', marginBottom: 0},
    feeText: {fontSize: scaledWidth(28)},
    hiddenDollarSign: {opacity: 0},
    payoutPreview: {maxWidth: '50%', alignItems: 'flex-end'},
    potentialPayout: {
      ...Typography.INPUT,
      fontSize: scaledWidth(28),
      color: getReadableTextColor(COLORS.SUCCESS),
    },

    pills: {flexDirection: 'row', marginTop: scaledWidth(8), columnGap: scaledWidth(8)},
    pendingPills: {opacity: 0, pointerEvents: 'none'},
    pill: {flex: 1},

    boxes: {flexDirection: 'row', marginVertical: scaledWidth(10), columnGap: scaledWidth(12)},
    box: {
      flex: 1,
      minHeight: scaledWidth(84),
      paddingVertical: scaledWidth(8),
      paddingHorizontal: scaledWidth(12),
      borderWidth: scaledWidth(1),
      borderColor: COLORS.BASE_BORDER,
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    narrowPadding: {paddingHorizontal: scaledWidth(8)},
    highlightedBox: {borderWidth: scaledWidth(2)},
    boxTitle: {flexDirection: 'row', alignItems: 'center', marginBottom: scaledWidth(4)},
    boxName: {...Typography.BODY_MEDIUM, flex: 1, textAlign: 'left', color: COLORS.PRIMARY_TEXT},
    radioButton: {
      width: scaledWidth(16),
      height: scaledWidth(16),
      alignItems: 'center',
      justifyContent: 'center',
      marginRight: scaledWidth(8),
      borderWidth: scaledWidth(1),
      borderColor: COLORS.PRIMARY_TEXT,
      borderRadius: scaledWidth(8),
    },
    dot: {
      width: scaledWidth(8),
      height: scaledWidth(8),
      borderRadius: scaledWidth(4),
      backgroundColor: COLORS.PRIMARY_TEXT,
    },
    payout: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT},
    multiplier: {...Typography.LABEL},
    /** As tall as a line of `payout`. */
    payoutPlaceholder: {
      width: '75%',
      height: scaledWidth(8),
      marginVertical: scaledWidth(3),
      borderRadius: scaledWidth(4),
      backgroundColor: COLORS.BASE_BORDER,
    },
    noPayout: {...Typography.LABEL, textAlign: 'left', color: COLORS.SECONDARY_TEXT},

    reward: {marginBottom: scaledWidth(10)},
    /** Outside the scroll view, so the buttons stay visible while the keyboard is open. */
    buttons: {paddingHorizontal: scaledWidth(24)},
    submitButton: {width: '100%'},
    addPicksButton: {width: '100%', marginTop: scaledWidth(8)},
  },
  mediaQueries: NEAR_SQUARE_WINDOWS({picks: {minHeight: '16%'}}),
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BORDER},
      panel: {backgroundColor: COLORS.BASE_BACKGROUND},
      radioButton: {borderColor: COLORS.BASE_BORDER},
      emptyFee: {borderColor: COLORS.SECONDARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
