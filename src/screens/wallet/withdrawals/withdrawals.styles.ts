/*
 * Defines the styles shared by the withdrawal screens: the amount form, the list of methods, the
 * payout page, the bottom bar and the refund table. The base styles apply by default, while
 * `mediaQueries` and `editions` list just the values that differ for a screen ratio or an edition.
 * For example, the footer margin goes from 24 to 16 or 12 on the listed ratios.
 */
import {COLORS, createThemedStyles, Ratios, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * Used for both padding and margins, so that the title, sections, table and footer line up at the
 * same distance from the edge.
 */
const sidePadding = scaledWidth(16);
/**
 * Shared by the table header and the table rows so that their columns line up. `as const` keeps
 * values such as 'row' as literal types, which the style types require after spreading.
 */
const row = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: scaledWidth(12),
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(12),
} as const;

/**
 * Order matters within the entries: `tableHeader` spreads `row` first and then replaces its
 * vertical padding. `alternateTableRow` holds nothing but a background, so it has to be applied on
 * top of `tableRow`.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    loadingOverlay: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
    title: {...Typography.TITLE, marginTop: scaledWidth(24), paddingHorizontal: sidePadding},
    amountLine: {
      ...Typography.BODY,
      marginTop: scaledWidth(20),
      paddingHorizontal: sidePadding,
      textAlign: 'center',
    },
    highlightedAmount: {...Typography.TITLE_FONT, color: COLORS.PRIMARY_TEXT},
    section: {marginTop: scaledWidth(20), paddingHorizontal: sidePadding},
    amountField: {paddingHorizontal: sidePadding, paddingBottom: 0},
    payoutPage: {marginTop: scaledWidth(16)},
    methods: {gap: scaledWidth(10)},
    note: {
      ...Typography.HELP,
      marginTop: scaledWidth(16),
      paddingHorizontal: sidePadding,
      textAlign: 'center',
    },
    timeframesButton: {flexDirection: 'row', marginTop: scaledWidth(20), marginHorizontal: sidePadding},
    footer: {marginTop: scaledWidth(24), gap: scaledWidth(6), paddingHorizontal: sidePadding},
    footnote: Typography.FOOTER,
    bottomBar: {
      gap: scaledWidth(12),
      paddingHorizontal: scaledWidth(32),
      paddingTop: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
      borderTopWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    table: {marginTop: scaledWidth(24), marginHorizontal: sidePadding},
    tableHeader: {...row, paddingVertical: scaledWidth(8)},
    columnTitle: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    tableRow: {...row, backgroundColor: COLORS.BASE_SURFACE},
    alternateTableRow: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    recipient: {...Typography.BODY, flex: 1},
    rowAmount: {...Typography.BODY, textAlign: 'right'},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({footer: {marginTop: scaledWidth(16)}}),
    ...Ratios.SIXTEEN_BY_NINE({footer: {marginTop: scaledWidth(12)}}),
  },
  editions: {
    sports_tessel: {
      table: {borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      tableRow: {backgroundColor: COLORS.BASE_BACKGROUND},
      alternateTableRow: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
export const {styles} = themedStyles;
