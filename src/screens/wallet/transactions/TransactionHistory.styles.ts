/*
 * Defines the look of the transaction list: a header and rows that alternate between two
 * backgrounds. Header and rows spread the same base, so their columns share padding and gap, and
 * the edition overrides only change colors.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * `as const` keeps values such as 'row' as literal types. As plain strings they wouldn't match
 * React Native's style types.
 */
const row = {
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
  gap: scaledWidth(16),
  paddingHorizontal: scaledWidth(16),
  borderBottomWidth: 1,
  borderColor: COLORS.BASE_SURFACE,
} as const;

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    header: {...row, paddingVertical: scaledWidth(12)},
    columnTitle: {...Typography.HELP, color: COLORS.SECONDARY_TEXT},
    row: {...row, paddingVertical: scaledWidth(10), backgroundColor: COLORS.BASE_BACKGROUND},
    alternateRow: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    details: {flex: 1},
    description: Typography.BODY,
    date: {...Typography.HELP, color: COLORS.SECONDARY_TEXT},
    amount: {...Typography.BODY, textAlign: 'right'},
  },
  editions: {
    sports_tessel: {
      screen: {backgroundColor: COLORS.BASE_SURFACE},
      header: {borderColor: COLORS.BASE_BORDER},
      row: {borderColor: COLORS.BASE_BORDER},
      alternateRow: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
export const {styles} = themedStyles;
