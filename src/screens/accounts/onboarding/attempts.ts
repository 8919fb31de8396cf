import {Keyboard} from 'react-native';

import {setNestedOnboardingRoot, showNagAlert} from '@/app/navigation';
import {navigation} from '@/platform/navigation';
import {getNagAlertMessage} from '@/utils';

import type {SignUpOutcome} from '../useSignUp';

const nagAlertId = '@nagAlerts/onboarding';

type Failure = Parameters<typeof getNagAlertMessage>[0]['error'];

/** A failure's banner stays for long. Above the next step, or the lobby, it would be a lie. */
export function clearFailure() {
  navigation.dismissOverlay(nagAlertId).catch(() => {});
}

export function showFailure(error: Failure) {
  clearFailure();
  showNagAlert({...getNagAlertMessage({error}), nagAlertId});
}

/** Says why nobody is signed in now. Who has an account already only needs to log in. */
export function showSignUpFailure({error, needsLogIn}: SignUpOutcome) {
  if (!error) return;
  if (needsLogIn) setNestedOnboardingRoot();
  showFailure(error);
}

/** Clears the page for the answer that is asked for. */
export function startAttempt() {
  Keyboard.dismiss();
  clearFailure();
}
