/*
 * Holds the colors and styles of the promotions screens, with overrides for the `sports_tessel`
 * edition. Shared values come first, then the base styles, then the edition's changes to them.
 * Several styles are meant to be layered, so a change to `card` also affects the drawer, where
 * `expandedCard` is applied after it.
 */
import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * The base container color at 80% opacity, so the screen below the drawer stays faintly visible.
 */
export const backdrop = convertHexToRGBA(COLORS.BASE_CONTAINER_BACKGROUND, 0.8);

export const explainerIconColor = Product.select({
  default: COLORS.REWARD_PRIMARY,
  sports_tessel: COLORS.GLOBAL_LEVEL,
});

export const refreshColor = Product.select({
  default: COLORS.BRAND_PRIMARY,
  sports_tessel: COLORS.LIST_BORDER,
});

/**
 * Shared by the card and, in `sports_tessel`, by its button, so that their corners match.
 */
const cornerRadius = scaledWidth(8);

/**
 * `expandedCard` has to undo what `card` sets: the width goes from 343 scaled units to 100%, the
 * bottom margin from 16 to 0, and in `sports_tessel` the border from 1 to 0. Its `flexShrink` lets
 * a long reward shrink to the sheet's maximum height, so the details scroll while the footer stays
 * visible. `overflow: 'hidden'` on `card` and `sheet` clips their children to the rounded corners.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1},
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    heading: {...Typography.TITLE, margin: scaledWidth(16), marginTop: scaledWidth(8), textAlign: 'left'},

    card: {
      width: scaledWidth(343),
      alignSelf: 'center',
      marginBottom: scaledWidth(16),
      overflow: 'hidden',
      borderTopLeftRadius: cornerRadius,
      borderTopRightRadius: cornerRadius,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    expandedCard: {width: '100%', flexShrink: 1, marginBottom: 0, borderRadius: 0},
    details: {rowGap: scaledWidth(8), padding: scaledWidth(16)},
    titleRow: {flexDirection: 'row', alignItems: 'center', columnGap: scaledWidth(8)},
    title: {...Typography.TITLE_FONT, flex: 1, color: COLORS.PRIMARY_TEXT},
    separator: {height: 1, backgroundColor: COLORS.BASE_BORDER},
    description: {...Typography.BODY_MEDIUM, lineHeight: scaledWidth(20), textAlign: 'left'},
    link: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT, textDecorationLine: 'underline'},
    linkArea: {alignSelf: 'flex-start'},
    makePicks: {width: '100%', minHeight: scaledWidth(43), borderRadius: 0},

    sheet: {
      paddingTop: scaledWidth(12),
      overflow: 'hidden',
      borderTopLeftRadius: scaledWidth(24),
      borderTopRightRadius: scaledWidth(24),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    sheetHeader: {paddingBottom: scaledWidth(12)},
    footer: {
      rowGap: scaledWidth(16),
      padding: scaledWidth(16),
      borderTopWidth: 1,
      borderTopColor: COLORS.BASE_BORDER,
    },

    explanation: {alignItems: 'center', rowGap: scaledWidth(16), padding: scaledWidth(16)},
    owned: {
      width: scaledWidth(311),
      minHeight: scaledWidth(143),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaledWidth(16),
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    ownedText: {...Typography.BODY},
    ownedRow: {flexDirection: 'row', alignItems: 'center', columnGap: scaledWidth(8)},
    ownedCount: {...Typography.HUGE_TITLE, color: COLORS.REWARD_PRIMARY},
    ownedName: {...Typography.TITLE_FONT, color: COLORS.PRIMARY_TEXT},
    getMoreTitle: Typography.TITLE,
    getMore: {...Typography.BODY, alignSelf: 'stretch'},
  },
  editions: {
    sports_tessel: {
      card: {borderRadius: cornerRadius, borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      expandedCard: {borderWidth: 0},
      makePicks: {borderRadius: cornerRadius},
      ownedCount: {color: COLORS.PRIMARY_CTA},
    },
  },
});
export const {styles} = themedStyles;
