/*
 * Lays out a full-window background and a centered, width-limited column.
 */
import {maximumLayoutWidth} from '@/platform/dimensions';
import {COLORS, createThemedStyles} from '@/theme';

/**
 * Without `width: '100%'`, `alignSelf: 'center'` would shrink the column to its content.
 */
export const themedStyles = createThemedStyles({
  base: {
    window: {flex: 1, backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    column: {flex: 1, width: '100%', maxWidth: maximumLayoutWidth, alignSelf: 'center', overflow: 'hidden'},
  },
});
