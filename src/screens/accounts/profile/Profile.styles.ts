import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const menuIconColor = Product.select({
  default: COLORS.SECONDARY_TEXT,
  sports_tessel: COLORS.BRAND_PRIMARY,
});

/** Shared by the balance and the info icon next to it. */
export const balanceColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.TERTIARY_TEXT,
});

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    header: {backgroundColor: COLORS.BASE_BACKGROUND},
    player: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(16),
      padding: scaledWidth(16),
    },
    username: {...Typography.TITLE, maxWidth: scaledWidth(200), textAlign: 'left'},
    // Compensates for the icon's bottom margin.
    rateIcon: {paddingTop: scaledWidth(10)},
    menu: {paddingBottom: scaledWidth(24)},
    poweredBy: {
      alignSelf: 'center',
      width: scaledWidth(226),
      height: scaledWidth(45),
      marginBottom: scaledWidth(24),
    },
    wallet: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(12),
      borderTopWidth: scaledWidth(1),
      borderTopColor: COLORS.BASE_BORDER,
    },
    balances: {flex: 1, gap: scaledWidth(4)},
    balanceRow: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(8)},
    balance: {...Typography.BODY, color: balanceColor},
    partialBalance: {...Typography.CAPTION},
    depositButton: {
      flexDirection: 'row',
      width: scaledWidth(114),
      minHeight: scaledWidth(43),
      paddingHorizontal: scaledWidth(4),
    },
  },
  editions: {
    sports_tessel: {
      header: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
      username: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
