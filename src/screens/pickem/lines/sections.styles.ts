/*
 * Defines the styles of the section headers, the promotion title and the advertisement, with
 * overrides for one edition. The shadow and the card are separate styles because on iOS a view
 * with `overflow: 'hidden'` also clips its own shadow. The tagline is positioned absolutely, so it
 * covers the card's corner without adding height.
 */
import {COLORS, createThemedStyles, DROP_SHADOW, scaledWidth, Typography} from '@/theme';

const cornerRadius = scaledWidth(3);
/**
 * Replaces the radius of 3 on the card's top corners in the `sports_tessel` edition.
 */
const tesselCornerRadius = scaledWidth(8);
/**
 * Spread after the typography in each promotion text, so this color wins over one set there.
 */
const promoColor = {color: COLORS.REWARD_PRIMARY};

export const themedStyles = createThemedStyles({
  base: {
    header: {alignSelf: 'center', width: scaledWidth(343), marginTop: scaledWidth(16)},

    promoShadow: {...DROP_SHADOW, shadowRadius: scaledWidth(6), shadowColor: COLORS.REWARD_PRIMARY},
    promoCard: {
      overflow: 'hidden',
      borderTopLeftRadius: cornerRadius,
      borderTopRightRadius: cornerRadius,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    tagline: {
      position: 'absolute',
      top: 0,
      right: scaledWidth(8),
      paddingVertical: scaledWidth(3),
      paddingHorizontal: scaledWidth(8),
      borderBottomLeftRadius: scaledWidth(8),
      backgroundColor: COLORS.REWARD_PRIMARY,
    },
    taglineText: {...Typography.LABEL, color: COLORS.BASE_BACKGROUND},

    promoTitle: {alignItems: 'center', height: scaledWidth(56)},
    promoHeading: {...Typography.BLOCK_TITLE, ...promoColor},
    promoEnd: {...Typography.BODY, ...promoColor},
    promoCountdown: {...Typography.MONO_BOLD, ...promoColor},

    ad: {
      alignSelf: 'center',
      width: scaledWidth(343),
      height: scaledWidth(72),
      marginTop: scaledWidth(12),
    },
  },
  editions: {
    sports_tessel: {
      promoShadow: {shadowRadius: scaledWidth(4)},
      promoCard: {borderTopLeftRadius: tesselCornerRadius, borderTopRightRadius: tesselCornerRadius},
    },
  },
});
export const {styles} = themedStyles;
