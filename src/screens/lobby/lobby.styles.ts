/*
 * Defines the styles that the lobby screen and its parts share, as base values plus overrides for
 * screen ratios and editions. The overrides list only the properties that differ, so a change to a
 * base value also has to be checked against them.
 */
import {COLORS, createThemedStyles, FONTS, Ratios, scaledWidth, Typography, wp} from '@/theme';

/**
 * `NoContestsView` passes `emptyImage.width` to its icon as a plain value, so each override of it
 * needs a width too: 250 by default, then 225 and 200 for the two ratio ranges, all scaled. `row`,
 * `rowImage` and `sectionHeader` share the width 347, which keeps their edges aligned, and
 * `overflow: 'hidden'` clips the image to the rounded corners of the row. `tiles` belongs with the
 * page width in `HorizontalContests`, because the difference between the two leaves room for part
 * of the next tile.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1},
    content: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    loading: {backgroundColor: COLORS.BASE_BACKGROUND},

    empty: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(24),
      paddingHorizontal: scaledWidth(32),
    },
    emptyTitle: {...Typography.TITLE},
    emptyBody: {...Typography.BODY, textAlign: 'center'},
    emptyImage: {width: scaledWidth(250)},
    retry: {width: scaledWidth(280)},

    row: {
      width: scaledWidth(347),
      alignSelf: 'center',
      marginBottom: scaledWidth(12),
      borderRadius: scaledWidth(4),
      overflow: 'hidden',
      backgroundColor: COLORS.BASE_CONTAINER_SECONDARY,
    },
    rowImage: {width: scaledWidth(347), height: scaledWidth(54)},
    rowName: {justifyContent: 'center', paddingHorizontal: scaledWidth(12)},
    rowTitle: {...Typography.TITLE, textAlign: 'left', color: COLORS.TERTIARY_TEXT},
    levels: {
      minHeight: scaledWidth(30),
      justifyContent: 'center',
      gap: scaledWidth(4),
      paddingVertical: scaledWidth(6),
      paddingHorizontal: scaledWidth(12),
    },
    level: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    levelText: {...Typography.SECONDARY, color: COLORS.TERTIARY_TEXT},
    levelBar: {flex: 1},
    // Matches the height of the level and its reward, to prevent a layout shift.
    levelsPlaceholder: {height: 2 * Typography.SECONDARY.lineHeight + scaledWidth(4)},
    preview: {...Typography.SECONDARY, flex: 1, textAlign: 'left'},

    sectionHeader: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      width: scaledWidth(347),
      minHeight: scaledWidth(44),
      alignSelf: 'center',
      gap: scaledWidth(8),
    },
    sectionTitle: {
      flexShrink: 1,
      fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
      fontSize: scaledWidth(16),
      lineHeight: scaledWidth(20),
      color: COLORS.PRIMARY_TEXT,
    },
    poweredBy: {alignItems: 'flex-end', gap: scaledWidth(2)},
    poweredByText: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    tiles: {width: wp(100), marginBottom: scaledWidth(12)},
    tile: {paddingLeft: scaledWidth(14)},
  },
  mediaQueries: {
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({emptyImage: {width: scaledWidth(225)}}),
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW({emptyImage: {width: scaledWidth(200)}}),
  },
  editions: {
    sports_tessel: {sectionTitle: {color: COLORS.SECONDARY_TEXT}},
    // Adds space above the first contest, because this edition has no hero carousel there.
    global: {content: {paddingTop: scaledWidth(12)}},
  },
});
/**
 * Components import these resolved styles, while `themedStyles` keeps the whole result available.
 */
export const {styles} = themedStyles;
