import {AuthenticationModes} from '@/constants/accounts';
import {Product} from '@/constants/edition';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {titledTopBar} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';

const {HOME, LOGIN, USERNAME} = NAVIGATION_SCREENS.ONBOARDING;

/** Where players log in; only some editions have a screen of its own for it. */
export const logInStep = (inputs: {email?: string} = {}) =>
  Product.select<ScreenLayout>({
    default: {name: LOGIN, inputs},
    sports_tessel: {name: HOME, inputs: {mode: AuthenticationModes.LogIn}},
  });

export const titledUsernameStep: ScreenLayout = {
  name: USERNAME,
  options: {topBar: titledTopBar({text: 'onboarding.signUp.username.topBarTitle'})},
};
