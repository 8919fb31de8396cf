/*
 * Defines the look of the squad's tiles, both filled and empty. By default, later empty slots are
 * dimmed with opacity. The sports_tessel edition keeps them opaque and uses the background colors
 * above the styles instead.
 */
import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, PICK_SELECTION, scaledWidth} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/** Background colors for the next empty slot and the slots after it. */
export const emptySlotColors = Product.select<{next?: string; later?: string}>({
  default: {},
  sports_tessel: {next: convertHexToRGBA('#64C1ED', 0.1), later: '#303030'},
});

const tesselCorner = scaledWidth(8);

/**
 * SquadPlayerTile passes the same width of 109 and ratio of 109 / 85 to its image, so change both
 * places together. It also reads tile.borderRadius for the shadow's box.
 */
export const themedStyles = createThemedStyles({
  base: {
    tile: {
      overflow: 'hidden',
      width: scaledWidth(109),
      aspectRatio: 109 / 85,
      borderWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: scaledWidth(3),
    },
    later: {opacity: 0.4},
    next: {},
    glow: {...PICK_SELECTION.DROP_SHADOW},
    remove: {
      position: 'absolute',
      top: 0,
      left: 0,
      padding: scaledWidth(6),
      borderBottomRightRadius: scaledWidth(5),
      backgroundColor: convertHexToRGBA(COLORS.BLACK, 0.8),
    },
  },
  editions: {
    sports_tessel: {
      tile: {borderWidth: 1.5, borderColor: COLORS.LIST_BORDER, borderRadius: tesselCorner},
      later: {opacity: 1},
      next: {borderColor: '#64C1ED'},
      glow: {shadowColor: '#007AFF'},
    },
  },
});
export const {styles} = themedStyles;
