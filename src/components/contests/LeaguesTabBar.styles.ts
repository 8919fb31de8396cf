import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

const getFilledStyle = (color: string) => ({
  backgroundColor: convertHexToRGBA(color, 0.5),
  borderColor: color,
});

/** Color of the active league in the Tessel edition. */
export const TESSEL_ACTIVE = '#FFA800';

/** Icon and text colors by tab state. */
export const contentColors = Product.select({
  default: {inactive: COLORS.PRIMARY_TEXT, active: COLORS.PRIMARY_TEXT, disabled: COLORS.DISABLE},
  sports_tessel: {
    inactive: COLORS.TERTIARY_TEXT,
    active: COLORS.PRIMARY_TEXT,
    disabled: COLORS.SECONDARY_TEXT,
  },
});

export const themedStyles = createThemedStyles({
  base: {
    bar: {width: '100%', height: scaledWidth(80)},
    scrollView: {flex: 1},
    tabs: {alignItems: 'center', gap: scaledWidth(4), paddingHorizontal: scaledWidth(8)},
    tab: {
      height: scaledWidth(64),
      minWidth: scaledWidth(56),
      paddingHorizontal: scaledWidth(6),
      alignItems: 'center',
      borderWidth: scaledWidth(1),
      borderColor: 'transparent',
      borderRadius: scaledWidth(4),
    },
    activeTab: getFilledStyle(COLORS.BRAND_PRIMARY),
    flexTab: {},
    disabledTab: {backgroundColor: COLORS.BASE_SURFACE},
    icon: {marginTop: scaledWidth(9), alignItems: 'center', justifyContent: 'center'},
    title: {...Typography.RUBRIC_2, marginTop: scaledWidth(6), color: contentColors.inactive},
    activeTitle: {fontWeight: FONT_WEIGHTS.BOLD, color: contentColors.active},
    disabledTitle: {color: contentColors.disabled},
  },
  editions: {
    sports_tessel: {
      tab: {backgroundColor: COLORS.BASE_CONTAINER_SECONDARY, borderRadius: scaledWidth(8)},
      title: {fontWeight: FONT_WEIGHTS.BOLD},
      activeTab: getFilledStyle(TESSEL_ACTIVE),
      flexTab: getFilledStyle(COLORS.COVERAGE),
    },
  },
});
export const {styles} = themedStyles;
