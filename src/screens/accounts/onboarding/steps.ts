/*
 * Layout of the username screen with a text title in its top bar, for use in navigation.
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {titledTopBar} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';

export const titledUsernameStep: ScreenLayout = {
  name: NAVIGATION_SCREENS.ONBOARDING.USERNAME,
  options: {topBar: titledTopBar({text: 'onboarding.signUp.username.topBarTitle'})},
};
