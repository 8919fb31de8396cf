import {AuthenticationModes, NAVIGATION_SCREENS} from '@/constants';
import {titledTopBar} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';
import {Product} from '@/utils';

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
