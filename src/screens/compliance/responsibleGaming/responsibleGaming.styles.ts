/*
 * Styles shared by the responsible gaming screens: the page with its tabs, the collapsible
 * provider section, and the info modal with its links and bottom bar. Colors that don't suit an
 * edition's background are replaced under `editions`, which lists just the properties that differ
 * from `base`.
 */
import {Product} from '@/constants/edition';
import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

/**
 * Kept outside the style sheet because the info icon takes its color as a prop. An edition without
 * an entry gets the default.
 */
export const infoColor = Product.select({
  default: COLORS.PRIMARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

/**
 * Basis for the provider's texts. The font size comes after the spread, so it replaces the one
 * from `Typography.BODY`.
 */
const paragraph = {...Typography.BODY, fontSize: scaledWidth(14)};
const barHeight = scaledWidth(30);

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    header: {marginBottom: scaledWidth(12)},
    tabs: {flexDirection: 'row'},

    provider: {gap: scaledWidth(12), paddingHorizontal: scaledWidth(20), paddingVertical: scaledWidth(12)},
    collapsedProvider: {height: scaledWidth(110), overflow: 'hidden'},
    paragraph: {...paragraph, textAlign: 'center'},
    paragraphHeader: {...paragraph, fontWeight: FONT_WEIGHTS.EXTRA_BOLD, textAlign: 'center'},
    tips: {...paragraph, paddingHorizontal: scaledWidth(12)},
    providerBar: {
      height: barHeight,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.BLACK,
    },

    info: {gap: scaledWidth(16), padding: scaledWidth(32)},
    infoText: {...Typography.BODY},
    infoLink: {color: COLORS.BRAND_PRIMARY},
    divider: {height: scaledWidth(1), backgroundColor: COLORS.BASE_BORDER},
    resourcesTitle: {...Typography.TITLE, textAlign: 'left'},
    bottomBar: {
      alignItems: 'center',
      paddingTop: scaledWidth(24),
      ...getBottomInsetStyle(scaledWidth(24)),
      borderTopWidth: scaledWidth(1),
      borderTopColor: COLORS.BASE_BORDER,
    },
    closeButton: {width: scaledWidth(311)},
  },
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BACKGROUND},
      bottomBar: {backgroundColor: COLORS.BASE_SURFACE},
      // The brand color is unreadable on this background.
      infoLink: {color: COLORS.PRIMARY_TEXT},
    },
    global: {infoLink: {color: COLORS.BRAND_SECONDARY_LIGHT}},
  },
});
export const {styles} = themedStyles;
