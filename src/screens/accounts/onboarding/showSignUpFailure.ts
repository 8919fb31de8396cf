import {NagAlertTypes} from '@/constants/presentation';
import {goToLogIn, showFailure} from '@/navigation';
import {selectRegistrationEmail, store} from '@/store';

import type {SignUpOutcome} from '../useSignUp';

/** Says why nobody is signed in now. Who has an account already only needs to log in. */
export function showSignUpFailure({error, needsLogIn}: SignUpOutcome) {
  if (!error) return;
  if (!needsLogIn) return showFailure(error);
  goToLogIn({email: selectRegistrationEmail(store.getState())});
  // Why the log-in failed is no news yet: it may have been a code from two pages before.
  showFailure({errorCode: 'localErrors.firstLogInFailed'}, {type: NagAlertTypes.INFO, autoDismiss: false});
}
