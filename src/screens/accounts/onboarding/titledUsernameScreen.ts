import {NAVIGATION_SCREENS} from '@/constants/screens';
import {createTitledTopBar} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';

/** The username screen with a title in the top bar. */
export const titledUsernameScreen: ScreenLayout = {
  name: NAVIGATION_SCREENS.ONBOARDING.USERNAME,
  options: {topBar: createTitledTopBar({text: 'onboarding.signUp.username.topBarTitle'})},
};
