/*
 * Holds the styles shared by the community screen and its tiles, placeholder and footer. The base
 * set describes every style, and the edition's entry lists only the properties that differ for it.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * The height of `tabs` follows from its width: 375 points wide gives 67 points, and 750 gives 134.
 * `wins` sets its full width explicitly, because `content` centers its children instead of
 * stretching them. The automatic margin of `age` keeps it at the right edge even if the tile has
 * no prize or reward.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    tabs: {flexDirection: 'row', width: '100%', aspectRatio: 375 / 67},
    content: {alignItems: 'center'},
    wins: {width: '100%', alignItems: 'center'},
    loadFailure: {flex: 1, justifyContent: 'center'},
    heading: {...Typography.TITLE, marginVertical: scaledWidth(20)},

    spin: {
      width: scaledWidth(343),
      marginBottom: scaledWidth(10),
      borderRadius: 3,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    spinRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(8),
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(12),
    },
    spinUser: {flex: 1},
    divider: {height: 1, backgroundColor: COLORS.BASE_BORDER},
    prize: {...Typography.TITLE_FONT, color: COLORS.PRIMARY_TEXT},
    age: {...Typography.SMALL_HELP, marginLeft: 'auto', color: COLORS.SECONDARY_TEXT},

    noSpins: {
      ...Typography.BODY,
      width: scaledWidth(311),
      marginBottom: scaledWidth(20),
      textAlign: 'center',
    },
    contestButton: {width: scaledWidth(343), marginTop: scaledWidth(10)},
  },
  editions: {
    sports_tessel: {
      spin: {borderRadius: 8, borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      noSpins: {color: COLORS.SECONDARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
