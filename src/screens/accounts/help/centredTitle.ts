import {NAVIGATION_SCREENS} from '@/constants';
import type {TextKey} from '@/i18n';
import type {NavigationOptions} from '@/platform/navigation/types';

/** For pages that stand alone: a title of their own, and no tabs below. */
export const centredTitle = (text: TextKey): NavigationOptions => ({
  topBar: {
    title: {
      component: {name: NAVIGATION_SCREENS.ONBOARDING.TOP_BAR_TEXT, inputs: {text}, alignment: 'center'},
    },
  },
  bottomTabs: {visible: false},
});
