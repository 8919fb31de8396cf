/*
 * Defines the look of the timeframe modal, including a two-column table built from flex rows.
 */
import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

/**
 * Spread into both cell styles, so the columns keep the same padding and text style in the header
 * and the body.
 */
const cell = {...Typography.BODY, paddingHorizontal: scaledWidth(12), paddingVertical: scaledWidth(10)};

/**
 * Rows draw only their top border. The header row sets it to 0, because the table's own border
 * already draws that edge. The method column takes 40% of the width and the timeframe column fills
 * the rest.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    topBar: {paddingBottom: scaledWidth(8)},
    content: {padding: scaledWidth(16)},
    title: Typography.TITLE,
    divider: {height: 1, marginVertical: scaledWidth(16), backgroundColor: COLORS.BASE_BORDER},
    body: Typography.BODY,
    table: {marginTop: scaledWidth(24), borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    row: {flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderColor: COLORS.BASE_BORDER},
    tableHeader: {borderTopWidth: 0, backgroundColor: COLORS.BASE_BORDER},
    columnTitle: {fontWeight: FONT_WEIGHTS.BOLD},
    methodCell: {...cell, width: '40%'},
    timeframeCell: {...cell, flex: 1},
    bottomBar: {
      paddingHorizontal: scaledWidth(32),
      paddingTop: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
    },
  },
});
export const {styles} = themedStyles;
