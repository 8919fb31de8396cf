/*
 * Layout of the username screen with a titled top bar, which `useEmailSignUp` pushes for new email
 * addresses.
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {createTitledTopBar} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';

export const titledUsernameScreen: ScreenLayout = {
  name: NAVIGATION_SCREENS.ONBOARDING.USERNAME,
  options: {topBar: createTitledTopBar({text: 'onboarding.signUp.username.topBarTitle'})},
};
