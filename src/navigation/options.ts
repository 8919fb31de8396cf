import type {ColorValue} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {TextKey} from '@/i18n';
import type {AppearanceColor, NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

/** The client looks the same whether the system is set to a light or a dark appearance. */
export const bothAppearances = (color: ColorValue): AppearanceColor => ({light: color, dark: color});

/** A top bar with a title in place of the logo: the text of a key, or one that is ready. */
export const titledTopBar = (title: {text: TextKey} | {overrideText: string}) =>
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
  topBar: {...titledTopBar({overrideText: title}), background: {color: bothAppearances(color)}},
});
