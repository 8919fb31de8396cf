import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

const filled = (color: string) => ({backgroundColor: convertHexToRGBA(color, 0.5), borderColor: color});

/** The yellow of Tessel's active league. */
export const TESSEL_ACTIVE = '#FFA800';

/** Of a league's badge and name. In Tessel the tabs are dark, but for the active and the disabled ones. */
export const contentColors = Product.select({
  default: {usual: COLORS.PRIMARY_TEXT, active: COLORS.PRIMARY_TEXT, disabled: COLORS.DISABLE},
  sports_tessel: {usual: COLORS.TERTIARY_TEXT, active: COLORS.PRIMARY_TEXT, disabled: COLORS.SECONDARY_TEXT},
});

export const themedStyles = createThemedStyles({
  base: {
    bar: {width: '100%', height: scaledWidth(80)},
    strip: {flex: 1},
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
    activeTab: filled(COLORS.BRAND_PRIMARY),
    flexTab: {},
    disabledTab: {backgroundColor: COLORS.BASE_SURFACE},
    badge: {marginTop: scaledWidth(9), alignItems: 'center', justifyContent: 'center'},
    title: {...Typography.RUBRIC_2, marginTop: scaledWidth(6), color: contentColors.usual},
    activeTitle: {fontWeight: FONT_WEIGHTS.BOLD, color: contentColors.active},
    disabledTitle: {color: contentColors.disabled},
  },
  editions: {
    sports_tessel: {
      tab: {backgroundColor: COLORS.BASE_CONTAINER_SECONDARY, borderRadius: scaledWidth(8)},
      title: {fontWeight: FONT_WEIGHTS.BOLD},
      activeTab: filled(TESSEL_ACTIVE),
      flexTab: filled(COLORS.COVERAGE),
    },
  },
});
export const {styles} = themedStyles;
