import {COLORS, createThemedStyles, Ratios, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils';

const side = scaledWidth(16);
const row = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: scaledWidth(12),
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(12),
} as const;

/** One look for every page of a withdrawal. */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    cover: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
    title: {...Typography.TITLE, marginTop: scaledWidth(24), paddingHorizontal: side},
    lead: {...Typography.BODY, marginTop: scaledWidth(20), paddingHorizontal: side, textAlign: 'center'},
    leadAmount: {...Typography.TITLE_FONT, color: COLORS.PRIMARY_TEXT},
    section: {marginTop: scaledWidth(20), paddingHorizontal: side},
    amount: {paddingHorizontal: side, paddingBottom: 0},
    payoutPage: {marginTop: scaledWidth(16)},
    methods: {gap: scaledWidth(10)},
    note: {...Typography.HELP, marginTop: scaledWidth(16), paddingHorizontal: side, textAlign: 'center'},
    timeframes: {flexDirection: 'row', marginTop: scaledWidth(20), marginHorizontal: side},
    footer: {marginTop: scaledWidth(24), gap: scaledWidth(6), paddingHorizontal: side},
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
    table: {marginTop: scaledWidth(24), marginHorizontal: side},
    tableHeader: {...row, paddingVertical: scaledWidth(8)},
    tableCaption: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    tableRow: {...row, backgroundColor: COLORS.BASE_SURFACE},
    otherTableRow: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    source: {...Typography.BODY, flex: 1},
    sum: {...Typography.BODY, textAlign: 'right'},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({footer: {marginTop: scaledWidth(16)}}),
    ...Ratios.SIXTEEN_BY_NINE({footer: {marginTop: scaledWidth(12)}}),
  },
  editions: {
    sports_tessel: {
      table: {borderWidth: 1, borderColor: COLORS.BASE_BORDER},
      tableRow: {backgroundColor: COLORS.BASE_BACKGROUND},
      otherTableRow: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
export const {styles} = themedStyles;
