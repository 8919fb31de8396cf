import {COLORS, createThemedStyles, DROP_SHADOW, scaledWidth, Typography} from '@/theme';

const corner = scaledWidth(3);
const tesselCorner = scaledWidth(8);
const promo = {color: COLORS.REWARD_PRIMARY};

export const themedStyles = createThemedStyles({
  base: {
    header: {alignSelf: 'center', width: scaledWidth(343), marginTop: scaledWidth(16)},

    promoShadow: {...DROP_SHADOW, shadowRadius: scaledWidth(6), shadowColor: COLORS.REWARD_PRIMARY},
    promoCard: {
      overflow: 'hidden',
      borderTopLeftRadius: corner,
      borderTopRightRadius: corner,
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
    promoHeading: {...Typography.BLOCK_TITLE, ...promo},
    promoEnd: {...Typography.BODY, ...promo},
    promoCountdown: {...Typography.MONO_BOLD, ...promo},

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
      promoCard: {borderTopLeftRadius: tesselCorner, borderTopRightRadius: tesselCorner},
    },
  },
});
export const {styles} = themedStyles;
