/*
 * Defines the entry modal's base styles and the background colors that differ in one edition.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

const horizontalPadding = scaledWidth(16);

/**
 * `flexGrow: 1` lets the content fill the available height while still growing with long entries.
 * In a column with spare height, the footer's automatic top margin moves it to the bottom; without
 * spare height, its top padding still keeps a gap.
 */
export const themedStyles = createThemedStyles({
  base: {
    modalHeader: {paddingBottom: scaledWidth(6)},
    fill: {flex: 1},
    sharedView: {flex: 1, backgroundColor: COLORS.BASE_SURFACE},
    content: {flexGrow: 1, paddingTop: scaledWidth(12)},
    squadBar: {marginHorizontal: scaledWidth(20)},
    summary: {marginHorizontal: scaledWidth(20), marginBottom: scaledWidth(16)},
    summaryBox: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(30),
      borderRadius: 3,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    summaryText: {...Typography.BODY},
    summaryPill: {marginBottom: 0, marginLeft: scaledWidth(10)},
    footer: {
      gap: scaledWidth(4),
      marginTop: 'auto',
      paddingTop: scaledWidth(12),
      paddingHorizontal: horizontalPadding,
      paddingBottom: scaledWidth(10),
    },
    footerText: {...Typography.FOOTER, fontWeight: '700'},
  },
  editions: {
    sports_tessel: {
      sharedView: {backgroundColor: COLORS.BASE_BACKGROUND},
      summaryBox: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
/**
 * Both names are exported: `styles` for direct use, and `themedStyles` for the object it comes
 * from.
 */
export const {styles} = themedStyles;
