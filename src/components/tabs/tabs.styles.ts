/*
 * Styles shared by the tab bar, its tabs and the hairline, with overrides for one edition. Padding
 * and border at the bottom of a tab add up to 6 units in both states, 5 + 1 when inactive and 0 +
 * 6 when active, so the title doesn't move when the thicker underline appears. `flexSelected` is
 * empty in `base`, which lets `TabItem` apply it in any edition.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

export const themedStyles = createThemedStyles({
  base: {
    bar: {flexDirection: 'row', width: '100%', aspectRatio: 375 / 67},
    tab: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingBottom: scaledWidth(5),
      borderBottomWidth: scaledWidth(1),
      borderBottomColor: COLORS.BASE_BORDER,
    },
    activeTab: {
      paddingBottom: 0,
      borderBottomWidth: scaledWidth(6),
      borderBottomColor: COLORS.BRAND_PRIMARY,
    },
    flexSelected: {},
    icon: {flexGrow: 1, justifyContent: 'center', marginTop: scaledWidth(10)},
    title: {
      ...Typography.SUB_TITLE,
      fontSize: scaledWidth(15),
      color: COLORS.SECONDARY_TEXT,
      marginBottom: scaledWidth(5),
    },
    activeTitle: {fontWeight: FONT_WEIGHTS.BOLD, color: COLORS.PRIMARY_TEXT},
    hairline: {
      width: '100%',
      height: scaledWidth(0.5),
      marginTop: 'auto',
      backgroundColor: convertHexToRGBA(COLORS.SECONDARY_TEXT, 0.75),
    },
  },
  editions: {
    sports_tessel: {
      title: {fontWeight: FONT_WEIGHTS.BOLD, marginBottom: 0},
      flexSelected: {borderBottomColor: COLORS.COVERAGE_LIGHT},
    },
  },
});
export const {styles} = themedStyles;
