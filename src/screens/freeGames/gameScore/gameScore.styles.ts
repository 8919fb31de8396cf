/*
 * Styles the two prize panels and the text inside them. Layout is defined only under `base`; the
 * `sports_tessel` edition lists nothing but text colors.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * Each panel spreads this first, so a value declared after the spread would win. `as const` keeps
 * `'center'` a literal type, because a plain `string` isn't a valid `alignItems`.
 */
const prize = {alignItems: 'center', borderRadius: scaledWidth(4)} as const;

export const themedStyles = createThemedStyles({
  base: {
    jackpot: {
      ...prize,
      margin: scaledWidth(8),
      marginBottom: 0,
      padding: scaledWidth(12),
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    guaranteed: {
      ...prize,
      gap: scaledWidth(8),
      marginTop: scaledWidth(16),
      marginHorizontal: scaledWidth(8),
      paddingVertical: scaledWidth(16),
      paddingHorizontal: scaledWidth(32),
      backgroundColor: COLORS.BASE_CONTAINER_SECONDARY,
    },
    prizeTitle: {...Typography.BLOCK_TITLE, textAlign: 'center'},
    caption: {...Typography.HELP, textAlign: 'center'},
    divider: {alignSelf: 'stretch', height: 1, backgroundColor: COLORS.BASE_BORDER},
    scoring: {...Typography.BODY, textAlign: 'center'},
    accent: {color: COLORS.BRAND_PRIMARY},
  },
  editions: {
    sports_tessel: {
      prizeTitle: {color: COLORS.TERTIARY_TEXT},
      caption: {color: COLORS.TERTIARY_TEXT},
      scoring: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
