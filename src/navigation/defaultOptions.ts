/*
 * Defines the look that screens start from: tab bar colors and font, portrait layout, and a top
 * bar with a logo as its title. Everything is passed in a single call.
 */
import {Product} from '@/constants/edition';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {COLORS, FONTS} from '@/theme';

import {toAppearanceColor} from './options';

/** Sets the default options for all screens. A screen, or the code that opens it, can override them. */
export function setNavigationOptions() {
  // Only the top bar background depends on the product edition, with a separate color for
  // `global`. The title is a component looked up by name, and the same constant serves as its id.
  navigation.setDefaultOptions({
    bottomTab: {
      textColor: COLORS.SECONDARY_TEXT,
      selectedTextColor: COLORS.BRAND_PRIMARY,
      iconColor: COLORS.SECONDARY_TEXT,
      selectedIconColor: COLORS.BRAND_PRIMARY,
      fontFamily: FONTS.ROBOTO_CONDENSED_REGULAR,
      fontSize: 11,
      badgeColor: COLORS.ERROR_ON_DARK,
    },
    bottomTabs: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    layout: {orientation: 'portrait', backgroundColor: COLORS.APP_BACKGROUND},
    topBar: {
      visible: true,
      title: {
        component: {
          id: NAVIGATION_SCREENS.GENERAL.ZARN_LOGO,
          name: NAVIGATION_SCREENS.GENERAL.ZARN_LOGO,
        },
      },
      background: {
        color: toAppearanceColor(
          Product.select({default: COLORS.BASE_CONTAINER_BACKGROUND, global: COLORS.BRAND_PRIMARY}),
        ),
      },
      backButton: {color: COLORS.WHITE},
    },
  });
}
