/*
 * Lays out the level progress bar and the marker that travels along it. The marker is positioned
 * against the track, and the component sets its `left` while the bar animates.
 */
import {COLORS, createThemedStyles, FONTS, scaledWidth} from '@/theme';

/**
 * Used for the marker and its pill, and halved for the negative margin that centers the marker on
 * `left`. Before scaling, it reaches 32 to either side of that point.
 */
const markerWidth = scaledWidth(64);

/**
 * The tip nearly matches the middle color of the gradient, because the triangle hangs below the
 * center of the pill.
 */
export const markerColors = {colors: ['#FF9E03', '#F9FE00', '#FF9E03'], tip: '#F9FA00'};

/**
 * The marker's bottom edge is 3 above the bottom of a track that is 4 high, so its tip overlaps
 * the track by 1 before scaling.
 */
export const themedStyles = createThemedStyles({
  base: {
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(4),
      // Keeps the marker on top, because it overlaps the next view when the bar is almost full.
      zIndex: 1,
    },
    level: {
      fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
      fontSize: scaledWidth(13),
      lineHeight: scaledWidth(16),
      color: COLORS.PRIMARY_TEXT,
    },
    track: {flex: 1, height: scaledWidth(4), borderRadius: scaledWidth(8), backgroundColor: '#616161'},
    fill: {height: '100%', borderRadius: scaledWidth(8), overflow: 'hidden'},
    flash: {
      position: 'absolute',
      width: '100%',
      height: '100%',
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.WHITE,
      pointerEvents: 'none',
    },
    marker: {
      position: 'absolute',
      bottom: scaledWidth(3),
      width: markerWidth,
      marginLeft: -markerWidth / 2,
      alignItems: 'center',
      pointerEvents: 'none',
    },
    pill: {
      alignItems: 'center',
      justifyContent: 'center',
      width: markerWidth,
      height: scaledWidth(18),
      borderRadius: scaledWidth(9),
    },
    boost: {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD, fontSize: scaledWidth(13), color: COLORS.BLACK},
  },
  editions: {sports_tessel: {level: {color: COLORS.TERTIARY_TEXT}}},
});
export const {styles} = themedStyles;
