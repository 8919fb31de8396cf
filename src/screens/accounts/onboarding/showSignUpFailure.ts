import {setNestedOnboardingRoot, showFailure} from '@/app/navigation';

import type {SignUpOutcome} from '../useSignUp';

/** Says why nobody is signed in now. Who has an account already only needs to log in. */
export function showSignUpFailure({error, needsLogIn}: SignUpOutcome) {
  if (!error) return;
  if (needsLogIn) setNestedOnboardingRoot();
  showFailure(error);
}
