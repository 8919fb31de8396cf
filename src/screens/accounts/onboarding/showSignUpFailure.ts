import {NagAlertTypes} from '@/constants/presentation';
import {goToLogIn, showFailure} from '@/navigation';
import {selectRegistrationEmail, store} from '@/store';

import type {SignUpOutcome} from '../useSignUp';

/** Shows why a sign-up failed. If the account was created but the login failed, opens the login screen. */
export function showSignUpFailure({error, needsLogIn}: SignUpOutcome) {
  if (!error) return;
  if (!needsLogIn) return showFailure(error);
  goToLogIn({email: selectRegistrationEmail(store.getState())});
  // Don't show the login error. It may refer to a phone code from an earlier screen.
  showFailure({errorCode: 'localErrors.firstLogInFailed'}, {type: NagAlertTypes.INFO, autoDismiss: false});
}
