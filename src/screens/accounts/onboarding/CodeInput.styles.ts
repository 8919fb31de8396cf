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
    currentCell: {borderColor: COLORS.PRIMARY_CTA},
    character: {...Typography.INPUT},
    field: {
      ...StyleSheet.absoluteFill,
      color: 'transparent',
      backgroundColor: 'transparent',
      // The cell that is typed into shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
      // Browsers on phones zoom into smaller text.
      fontSize: 16,
      // Its text stays in the corner, so that a tap always puts the caret behind it.
      letterSpacing: -9,
    },
  },
  editions: {
    sports_tessel: {cell: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)}},
  },
});
export const {styles} = themedStyles;
