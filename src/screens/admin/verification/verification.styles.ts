/*
 * Defines the layout of the verification list and its cards, with a base set and an edition that
 * restates only the corners and borders of `card` and `opponent`. Sizes pass through
 * `scaledWidth`, whereas corner radii and border widths are plain numbers.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * Widths depend on each other: two opponents of 165 fit into a question of 343 and leave 13
 * between them, so widening the opponents reduces that gap.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    question: {width: scaledWidth(343), alignSelf: 'center', marginTop: scaledWidth(20)},
    buttons: {flexDirection: 'row', gap: scaledWidth(12), marginTop: scaledWidth(12)},
    button: {flex: 1},

    cards: {gap: scaledWidth(12)},
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      overflow: 'hidden',
      borderRadius: 3,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    lines: {flex: 1, paddingVertical: scaledWidth(6), paddingHorizontal: scaledWidth(12)},
    line: {...Typography.BODY},

    title: {...Typography.BODY, marginBottom: scaledWidth(12), textAlign: 'center'},
    matchup: {flexDirection: 'row', justifyContent: 'space-between'},
    opponent: {
      width: scaledWidth(165),
      alignItems: 'center',
      paddingVertical: scaledWidth(8),
      borderRadius: 3,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    opponentLine: {...Typography.BODY, marginTop: scaledWidth(4), textAlign: 'center'},

    empty: {flex: 1, justifyContent: 'center'},
    emptyText: {...Typography.BODY, textAlign: 'center'},
  },
  editions: {
    sports_tessel: {
      card: {borderRadius: 8, borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      opponent: {borderRadius: 8, borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    },
  },
});
export const {styles} = themedStyles;
