/*
 * Holds the styles shared by the parts of an entry tile: the card, its summary row, the payout,
 * the user and the results strip. The `base` block applies by default, and the `editions` block
 * lists only the properties that differ for one edition.
 */
import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  getReadableTextColor,
  scaledWidth,
  Typography,
} from '@/theme';

/**
 * `results` has top padding but no bottom padding. Instead, `standing`, `pick` and `indicator`
 * each carry a bottom margin of 9, which also separates the rows when picks wrap; a change to one
 * of these margins should be made to all three. `resultIcon` is pinned to all four edges of `pick`
 * to center the icon over the dimmed image. The radius of 12 in `userImage` is half the image size
 * of 24 that `UsernameTitle` passes, which makes the image a circle. `flexShrink` lets long titles
 * and usernames give way instead of pushing their neighbors out of the row.
 */
export const themedStyles = createThemedStyles({
  base: {
    container: {alignSelf: 'center', marginBottom: scaledWidth(10)},
    card: {width: scaledWidth(343), borderRadius: 3, backgroundColor: COLORS.BASE_SURFACE},
    summary: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(12),
    },
    heading: {flex: 1, marginRight: scaledWidth(12)},
    titleRow: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    title: {...Typography.BODY, flexShrink: 1},
    subtitle: {...Typography.SMALL_HELP, color: COLORS.SECONDARY_TEXT},
    divider: {height: 1, backgroundColor: COLORS.BASE_BORDER},

    payout: {flexDirection: 'row', gap: scaledWidth(16)},
    payoutLabel: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    amount: {...Typography.BODY},

    user: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
    userImage: {borderRadius: scaledWidth(12), borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    username: {...Typography.BODY, flexShrink: 1, marginLeft: scaledWidth(12)},
    ownUsername: {color: getReadableTextColor(COLORS.BRAND_PRIMARY)},

    results: {
      flexDirection: 'row',
      alignItems: 'flex-start',
      justifyContent: 'space-between',
      paddingHorizontal: scaledWidth(16),
      paddingTop: scaledWidth(9),
    },
    standing: {
      flexDirection: 'row',
      flexShrink: 1,
      // Same margin and padding as `indicator` so that their text lines up.
      marginBottom: scaledWidth(9),
      paddingVertical: scaledWidth(2),
    },
    standingText: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT},
    spacer: {marginHorizontal: scaledWidth(10)},
    picks: {flex: 1, flexDirection: 'row', flexWrap: 'wrap'},
    pick: {
      marginRight: scaledWidth(4),
      marginBottom: scaledWidth(9),
      borderWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: 2,
      overflow: 'hidden',
    },
    pickWithResult: {opacity: 0.4},
    resultIcon: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      alignItems: 'center',
      justifyContent: 'center',
    },
    squad: {paddingLeft: scaledWidth(12)},

    indicator: {
      ...Typography.LABEL,
      color: COLORS.PRIMARY_TEXT,
      marginBottom: scaledWidth(9),
      paddingHorizontal: scaledWidth(8),
      paddingVertical: scaledWidth(2),
    },
  },
  editions: {
    sports_tessel: {
      card: {borderRadius: 8, borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      title: {color: COLORS.SECONDARY_TEXT, fontWeight: FONT_WEIGHTS.MEDIUM},
      indicator: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
