import {NAVIGATION_SCREENS} from '@/constants';
import type {TextKey} from '@/i18n';
import type {NavigationOptions} from '@/platform/navigation/types';

/** A top bar that names the step in place of the logo. */
export const titled = (text: TextKey): NavigationOptions => ({
  topBar: {
    title: {
      component: {
        name: NAVIGATION_SCREENS.ONBOARDING.TOP_BAR_TEXT,
        inputs: {text},
        alignment: 'center',
      },
    },
  },
});
