import type {ColorValue} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {TranslationKey} from '@/i18n';
import type {AppearanceColor, NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

/** Uses the same color in light and dark mode, because the app has only one theme. */
export const toAppearanceColor = (color: ColorValue): AppearanceColor => ({light: color, dark: color});

/** Shows a title instead of the logo in the top bar. `text` is a translation key. `overrideText` is shown as is. */
export const createTitledTopBar = (title: {text: TranslationKey} | {overrideText: string}) =>
  ({
    title: {
      component: {
        name: NAVIGATION_SCREENS.ONBOARDING.TOP_BAR_TEXT,
        inputs: title,
      },
    },
  }) satisfies NavigationOptions['topBar'];

export const adminDashboardOptions = ({
  title,
  color = COLORS.BRAND_SECONDARY,
}: {
  title: string;
  color?: ColorValue;
}): NavigationOptions => ({
  bottomTabs: {visible: false},
  topBar: {...createTitledTopBar({overrideText: title}), background: {color: toAppearanceColor(color)}},
});
