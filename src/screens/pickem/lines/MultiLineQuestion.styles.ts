import {COLORS, createThemedStyles, DROP_SHADOW, FONT_WEIGHTS, FONTS, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA, isAndroid} from '@/utils';

const corner = scaledWidth(3);
const glow = scaledWidth(12);
const tesselCorner = scaledWidth(8);

export const themedStyles = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      overflow: 'hidden',
      width: scaledWidth(343),
      height: scaledWidth(59),
      paddingHorizontal: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    /** Its title names the period too. */
    tallRow: {height: scaledWidth(82)},
    separator: {borderBottomWidth: scaledWidth(1.5), borderBottomColor: COLORS.BASE_BORDER},
    // A list makes last rows of others. Android would draw nothing in one whose border was only left out.
    lastRow: {borderBottomWidth: 0, borderBottomLeftRadius: corner, borderBottomRightRadius: corner},
    /** Leaves the glow no room above, where it would lie on the row before. */
    promoFrame: {
      alignSelf: 'center',
      overflow: 'hidden',
      paddingHorizontal: glow,
      paddingBottom: glow,
      marginBottom: -glow,
      pointerEvents: 'box-none',
    },
    promoShadow: {...DROP_SHADOW, shadowRadius: scaledWidth(6), shadowColor: COLORS.REWARD_PRIMARY},

    titleArea: {
      flexDirection: 'row',
      alignItems: 'center',
      width: scaledWidth(162),
      paddingRight: scaledWidth(8),
      gap: scaledWidth(8),
    },
    title: {...Typography.BODY, flexShrink: 1, lineHeight: scaledWidth(19)},
    longTitle: {fontSize: scaledWidth(13), lineHeight: scaledWidth(15)},
    quiet: {color: COLORS.SECONDARY_TEXT},
    struck: {color: COLORS.SECONDARY_TEXT, textDecorationLine: 'line-through'},
    promoText: {color: COLORS.REWARD_PRIMARY},

    choices: {flex: 1, flexDirection: 'row', gap: scaledWidth(5)},
    choice: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(45),
      borderWidth: scaledWidth(2),
      borderRadius: scaledWidth(4),
      borderColor: COLORS.BASE_BORDER,
    },
    promoChoice: {},
    choiceText: {...Typography.BODY, textAlign: 'center', lineHeight: scaledWidth(18)},
    side: isAndroid()
      ? {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD}
      : {fontFamily: FONTS.SF_PRO, fontWeight: FONT_WEIGHTS.BOLD, fontSize: scaledWidth(16)},
    lockedChoice: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaledWidth(2),
      borderColor: 'transparent',
    },

    /** Dims what it covers and leaves the touches to it. */
    mask: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      pointerEvents: 'none',
      backgroundColor: convertHexToRGBA(COLORS.BASE_SURFACE, 0.6),
    },
    choiceMask: {
      top: -scaledWidth(2),
      right: -scaledWidth(2),
      bottom: -scaledWidth(2),
      left: -scaledWidth(2),
    },
  },
  editions: {
    sports_tessel: {
      row: {
        borderLeftWidth: 1,
        borderRightWidth: 1,
        borderLeftColor: COLORS.BASE_BORDER,
        borderRightColor: COLORS.BASE_BORDER,
      },
      separator: {borderBottomWidth: 1},
      lastRow: {
        borderBottomWidth: 1,
        borderBottomColor: COLORS.BASE_BORDER,
        borderBottomLeftRadius: tesselCorner,
        borderBottomRightRadius: tesselCorner,
      },
      choice: {borderColor: COLORS.BRAND_PRIMARY, borderRadius: tesselCorner},
      promoChoice: {borderColor: COLORS.REWARD_PRIMARY},
    },
  },
});
export const {styles} = themedStyles;
