import {AuthenticationMethods} from '@/constants/accounts';
import {NagAlertTypes} from '@/constants/presentation';
import {setNestedOnboardingRoot, showNagAlert} from '@/navigation';
import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setMethod} from '@/store/registration';
import {isClientError, useOperation} from '@/utils';

import {sendOnce, showPreviousRequestWarning} from './sendOnce';
import {useLogIn, type LogInOutcome} from './useLogIn';

const previousPasswordSavedKey = 'onboarding.resetPassword.earlierHolds';

type ResetPasswordInput = {
  /** Empty if the player entered only a code. */
  emailAddress: string;
  code: string;
  password: string;
};

/** Saves a new password and logs the player in. Without an email address, opens the login screen instead. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  const dispatch = useAppDispatch();

  return useOperation({
    resetPassword: async ({emailAddress, code, password: newPassword}: ResetPasswordInput) => {
      // Each code works only once. If an earlier attempt succeeded, its password was saved, not the new one.
      const {possibleValues: possiblePasswords, ambiguousError} = await sendOnce(code, newPassword, () =>
        authenticationService.resetPassword({code, password: newPassword}),
      );

      if (!emailAddress) {
        dispatch(setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
        setNestedOnboardingRoot();
        if (ambiguousError) {
          // Without the email address, the app can't log in to find out which password is valid.
          showPreviousRequestWarning('onboarding.resetPassword.unconfirmed');
          return {success: false};
        }
        if (possiblePasswords.includes(newPassword)) {
          showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'onboarding.resetPassword.changed'});
        } else {
          showPreviousRequestWarning(previousPasswordSavedKey);
        }
        return {success: true};
      }

      let outcome: LogInOutcome = {success: false};
      for (const password of possiblePasswords) {
        outcome = await logIn({method: AuthenticationMethods.EMAIL_PASSWORD, email: emailAddress, password});
        const isRejected = isClientError(outcome.error);
        if (isRejected) continue;
        if (!outcome.error && password !== newPassword) showPreviousRequestWarning(previousPasswordSavedKey);
        return outcome;
      }
      // If the backend rejects all passwords, no earlier attempt succeeded.
      if (ambiguousError) throw ambiguousError;
      return outcome;
    },
  });
}
