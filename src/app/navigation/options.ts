import type {ColorValue} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {AppearanceColor, NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme/colors';

/** The client looks the same whether the system is set to a light or a dark appearance. */
export const bothAppearances = (color: ColorValue): AppearanceColor => ({light: color, dark: color});

/** A top bar that shows a text of its own in place of the logo. */
export const titledTopBar = (text: string): NavigationOptions['topBar'] => ({
  title: {component: {name: NAVIGATION_SCREENS.ONBOARDING.TOP_BAR_TEXT, inputs: {overrideText: text}}},
});

export const adminDashboardOptions = ({
  title,
  color = COLORS.BRAND_SECONDARY,
}: {
  title: string;
  color?: ColorValue;
}): NavigationOptions => ({
  bottomTabs: {visible: false},
  topBar: {...titledTopBar(title), background: {color: bothAppearances(color)}},
});
