/*
 * Styles for the entry review page: the pick list on top and the fee panel below. The list takes
 * the free height, while the panel is as high as its content and may shrink, at which point its
 * inner scroll view takes over. In near-square windows the list keeps at least 16% of the height,
 * which the panel could otherwise use up.
 */
import {
  COLORS,
  createThemedStyles,
  NEAR_SQUARE_WINDOWS,
  Ratios,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';
import {convertHexToRGBA} from '@/utils';

const cornerRadius = scaledWidth(24);
/**
 * The panel uses this both as border width and as negative side margin, so change them together.
 * At 4 units, the panel is 8 wider than the page and its content area exactly as wide as the page.
 */
const panelBorderWidth = scaledWidth(4);
/**
 * Lowers chips from 68 to 64 units for the two aspect ratio ranges below, which saves 12 units
 * over three rows.
 */
const shortChip = {chip: {height: scaledWidth(64)}};
/**
 * Shared by the buttons, the reward selector and the failure message so that their edges line up.
 */
const buttonWidth = {width: scaledWidth(311)};

/**
 * Several sizes depend on the chips. `loading` is three rows of 68, two gaps of 8 and two outer
 * margins of 8: 204 + 16 + 16 = 236. In a row of 320, two chips of 152 leave 16 units, which
 * `space-around` splits into 8 between them and 4 at both ends. `wideChip` is therefore 152 + 8 +
 * 152 = 312, flush with the rows above it. Adjust these numbers together.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    picks: {flex: 1},
    ignoringTaps: {pointerEvents: 'none'},
    picksContent: {alignItems: 'center', rowGap: scaledWidth(8), padding: scaledWidth(16)},
    morePicks: {...Typography.TITLE, marginTop: scaledWidth(24)},
    addPick: {...buttonWidth, marginTop: scaledWidth(8)},

    panel: {
      flexShrink: 1,
      // Moves the side borders off-screen.
      marginHorizontal: -panelBorderWidth,
      ...getBottomInsetStyle(scaledWidth(16)),
      paddingTop: scaledWidth(12),
      borderWidth: panelBorderWidth,
      borderBottomWidth: 0,
      borderTopLeftRadius: cornerRadius,
      borderTopRightRadius: cornerRadius,
      borderColor: COLORS.BASE_BACKGROUND,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    scroll: {flexGrow: 0, flexShrink: 1},
    panelContent: {alignItems: 'center'},
    heading: {...Typography.BODY},
    invalidFee: {color: COLORS.ERROR},
    // As tall as three rows of chips so that the layout doesn't shift when they load.
    loading: {height: scaledWidth(236), alignSelf: 'stretch'},

    chips: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-around',
      width: scaledWidth(320),
      rowGap: scaledWidth(8),
      marginVertical: scaledWidth(8),
    },
    chip: {
      alignItems: 'center',
      justifyContent: 'center',
      width: scaledWidth(152),
      height: scaledWidth(68),
      borderWidth: scaledWidth(2),
      borderRadius: scaledWidth(3),
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
    },
    wideChip: {width: scaledWidth(312)},
    selectedChip: {
      borderColor: COLORS.BRAND_PRIMARY,
      backgroundColor: convertHexToRGBA(COLORS.BRAND_PRIMARY, 0.5),
    },
    chipText: {...Typography.BODY, fontSize: scaledWidth(18), textAlign: 'center'},
    chipPayout: {fontSize: scaledWidth(14)},
    boosted: {color: COLORS.REWARD_PRIMARY},

    field: {marginBottom: 0},
    amount: {minWidth: 0, maxWidth: scaledWidth(180), outlineStyle: 'solid', outlineWidth: 0},
    fieldPayout: {...Typography.BODY, marginBottom: scaledWidth(12), textAlign: 'center'},
    reward: {...buttonWidth, alignSelf: 'center', marginTop: scaledWidth(4)},
    submit: {...buttonWidth, marginTop: scaledWidth(12)},
    failure: {...buttonWidth, alignSelf: 'center'},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE(shortChip),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(shortChip),
    ...NEAR_SQUARE_WINDOWS({picks: {minHeight: '16%'}}),
  },
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BORDER},
      panel: {borderColor: COLORS.BASE_BORDER, backgroundColor: COLORS.BASE_BACKGROUND},
      chip: {borderRadius: scaledWidth(8)},
    },
  },
});
export const {styles} = themedStyles;
