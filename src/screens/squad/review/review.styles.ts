import {
  COLORS,
  createThemedStyles,
  NEAR_SQUARE_WINDOWS,
  scaledWidth,
  getBottomInsetStyle,
  Typography,
} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    squad: {flex: 1},
    players: {
      flexGrow: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      alignContent: 'center',
      justifyContent: 'center',
      gap: scaledWidth(8),
      paddingVertical: scaledWidth(16),
    },

    panel: {
      flexShrink: 1,
      paddingTop: scaledWidth(20),
      ...getBottomInsetStyle(scaledWidth(16)),
      borderTopLeftRadius: scaledWidth(16),
      borderTopRightRadius: scaledWidth(16),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    scroll: {flexGrow: 0, flexShrink: 1},
    panelContent: {
      rowGap: scaledWidth(16),
      paddingTop: scaledWidth(12),
      paddingHorizontal: scaledWidth(16),
    },
    title: {...Typography.BODY_MEDIUM, color: COLORS.SECONDARY_TEXT},
    invalidFee: {color: COLORS.ERROR},

    amount: {...Typography.INPUT, fontSize: scaledWidth(52), textAlign: 'center'},
    /** Makes the input as wide as its text so that the dollar sign stays next to the amount. */
    typedAmount: {
      minWidth: 0,
      maxWidth: scaledWidth(160),
      textAlign: 'left',
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    chips: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: scaledWidth(6)},
    chip: {flexGrow: 1, minWidth: scaledWidth(54), paddingHorizontal: scaledWidth(4)},
    submit: {alignSelf: 'center', width: scaledWidth(311)},
  },
  mediaQueries: NEAR_SQUARE_WINDOWS({players: {paddingVertical: scaledWidth(4)}, squad: {minHeight: '22%'}}),
});
export const {styles} = themedStyles;
