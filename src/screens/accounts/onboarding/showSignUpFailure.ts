import {NagAlertTypes} from '@/constants/presentation';
import {setNestedOnboardingRoot, showFailure} from '@/navigation';

import type {SignUpOutcome} from '../useSignUp';

/** Says why nobody is signed in now. Who has an account already only needs to log in. */
export function showSignUpFailure({error, needsLogIn}: SignUpOutcome) {
  if (!error) return;
  if (!needsLogIn) return showFailure(error);
  setNestedOnboardingRoot();
  // Why the log-in failed is no news yet: it may have been a code from two pages before.
  showFailure({errorCode: 'localErrors.firstLogInFailed'}, {type: NagAlertTypes.INFO});
}
