import {StyleSheet} from 'react-native';

import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    cells: {flexDirection: 'row', justifyContent: 'space-between', gap: scaledWidth(6)},
    cell: {
      flex: 1,
      maxWidth: scaledWidth(45),
      height: scaledWidth(42),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaledWidth(5),
      borderWidth: scaledWidth(2),
      borderColor: COLORS.BASE_CONTAINER_BACKGROUND,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    activeCell: {borderColor: COLORS.PRIMARY_CTA},
    character: {...Typography.INPUT},
    field: {
      ...StyleSheet.absoluteFill,
      color: 'transparent',
      backgroundColor: 'transparent',
      // Hides the browser's focus ring. The active cell shows the focus instead.
      outlineStyle: 'solid',
      outlineWidth: 0,
      // Mobile browsers zoom in on focused fields with smaller text.
      fontSize: 16,
      // Squeezes the invisible text to the left so that a tap always places the cursor at the end.
      letterSpacing: -9,
    },
  },
  editions: {
    sports_tessel: {cell: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)}},
  },
});
export const {styles} = themedStyles;
