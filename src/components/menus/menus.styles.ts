/*
 * Lays out menu rows as horizontal containers where the label takes the width left over by the
 * fixed icon and arrow columns.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography, wp} from '@/theme';

/**
 * `badgeRow` is applied on top of `row`. A label after an icon starts at 16 + 24 + 16 = 56 scaled
 * units, while a badge row drops the left padding and gap, so its label starts at 90.
 */
export const themedStyles = createThemedStyles({
  base: {
    section: {marginBottom: wp(6)},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: scaledWidth(65),
      paddingHorizontal: scaledWidth(16),
      gap: scaledWidth(16),
      borderBottomWidth: 1,
      borderBottomColor: COLORS.LIST_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    badgeRow: {minHeight: scaledWidth(82), paddingLeft: 0, gap: 0},
    icon: {width: scaledWidth(24), height: scaledWidth(24), alignItems: 'center', justifyContent: 'center'},
    badge: {width: scaledWidth(90), height: scaledWidth(82), alignItems: 'center', justifyContent: 'center'},
    label: {...Typography.BODY, flex: 1, fontWeight: FONT_WEIGHTS.SEMI_BOLD},
    badgeLabel: {...Typography.INPUT, flex: 1},
    rightIcon: {width: scaledWidth(24), alignItems: 'center'},
  },
});
export const {styles} = themedStyles;
