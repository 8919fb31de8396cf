import {AuthenticationMethods} from '@/constants/accounts';
import {NagAlertTypes} from '@/constants/presentation';
import {setNestedOnboardingRoot, showNagAlert} from '@/navigation';
import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setMethod} from '@/store/registration';
import {isClientError, useOperation} from '@/utils';

import {sendOnce, showPreviousRequestWarning} from './sendOnce';
import {useLogIn, type LogInOutcome} from './useLogIn';

const earlierHolds = 'onboarding.resetPassword.earlierHolds';

/** Sets a new password and logs the player in with it. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  const dispatch = useAppDispatch();

  /** Tries what may be the password now. */
  const logInWith = async (email: string, passwords: string[]) => {
    let outcome: LogInOutcome = {success: false};
    let password = '';
    for (password of passwords) {
      outcome = await logIn({method: AuthenticationMethods.EMAIL_PASSWORD, email, password});
      if (!isClientError(outcome.error)) break;
    }
    return {outcome, password};
  };

  return useOperation({
    resetPassword: async ({
      emailAddress,
      code,
      password: chosen,
    }: {
      emailAddress: string;
      code: string;
      password: string;
    }) => {
      // A code counts once, whatever is chosen with it afterwards.
      const {possibleValues, ambiguousError} = await sendOnce(code, chosen, () =>
        authenticationService.resetPassword({code, password: chosen}),
      );
      if (!emailAddress) {
        // Who came with a code alone has told nobody yet whose password it was.
        dispatch(setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
        setNestedOnboardingRoot();
        if (possibleValues.includes(chosen)) {
          showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'onboarding.resetPassword.changed'});
        } else showPreviousRequestWarning(earlierHolds);
        return {success: true};
      }
      const {outcome, password} = await logInWith(emailAddress, possibleValues);
      if (ambiguousError && isClientError(outcome.error)) throw ambiguousError;
      if (!outcome.error && password !== chosen) showPreviousRequestWarning(earlierHolds);
      return outcome;
    },
  });
}
