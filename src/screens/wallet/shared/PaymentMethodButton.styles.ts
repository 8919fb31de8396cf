/*
 * Styles the payment method row and its colored tags, with a border and rounder corners for one
 * edition. The button looks up a tag's color by its type, so the names `fastest` and `popular`
 * must stay equal to the values of `TagTypes`.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';

/**
 * `as const` keeps `row` and `center` as literal types. In a separate object they would widen to
 * `string`, which the style types don't accept.
 */
const tag = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: scaledWidth(4),
  paddingHorizontal: scaledWidth(8),
  paddingVertical: scaledWidth(3),
  borderRadius: scaledWidth(10),
} as const;

/**
 * The row has a minimum height instead of a fixed one, so a subtitle, or icons above a tag, can
 * make it taller.
 */
export const themedStyles = createThemedStyles({
  base: {
    method: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: scaledWidth(12),
      minHeight: scaledWidth(70),
      paddingVertical: scaledWidth(10),
      paddingHorizontal: scaledWidth(16),
      borderRadius: scaledWidth(5),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    labels: {flexShrink: 1, gap: scaledWidth(4)},
    titleRow: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(10)},
    title: {...Typography.BUTTON, flexShrink: 1, textAlign: 'left'},
    subtitle: {...Typography.BUTTON, fontWeight: FONT_WEIGHTS.LIGHT, textAlign: 'left'},
    badges: {alignItems: 'flex-end', gap: scaledWidth(6)},
    icons: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    tag,
    fastest: {backgroundColor: '#22A800'},
    popular: {backgroundColor: '#ED6300'},
    tagText: {...Typography.LABEL, color: COLORS.WHITE},
  },
  editions: {
    sports_tessel: {method: {borderRadius: scaledWidth(8), borderWidth: 1, borderColor: COLORS.BASE_BORDER}},
  },
});
export const {styles} = themedStyles;
