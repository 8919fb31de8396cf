import {titledTopBar} from '@/app/navigation';
import {AuthenticationModes, NAVIGATION_SCREENS} from '@/constants';
import {Product} from '@/utils';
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
