import type {ColorValue} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {TranslationKey} from '@/i18n';
import type {AppearanceColor, NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

/** The client looks the same whether the system is set to a light or a dark appearance. */
export const toAppearanceColor = (color: ColorValue): AppearanceColor => ({light: color, dark: color});

/** A top bar with a title in place of the logo: the text of a key, or one that is ready. */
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
