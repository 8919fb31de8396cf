import type {ColorValue} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {TranslationKey} from '@/i18n';
import type {AppearanceColor, NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

/** Returns one color for both light and dark mode, because the app ignores the mode of the OS. */
export const toAppearanceColor = (color: ColorValue): AppearanceColor => ({light: color, dark: color});

/**
 * Replaces the logo in the top bar with a title. `text` is a translation key. `overrideText` is displayed unchanged.
 */
export const createTitledTopBar = (title: {text: TranslationKey} | {overrideText: string}) =>
  ({
    title: {
      component: {
        name: NAVIGATION_SCREENS.ONBOARDING.TOP_BAR_TEXT,
        inputs: title,
        alignment: 'center',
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
