import type {VerificationIntents} from '@/constants/accounts';
import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setPhoneCode} from '@/store/registration';
import {useOperation} from '@/utils';

import {getCodeLength} from './getCodeLength';

/** Requests a verification code by text message. */
export function useRequestPhoneCode() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  return useOperation({
    requestPhoneCode: async (input: {phoneNumber: string; intent: VerificationIntents}) => {
      // Clear the previous code, because the new one invalidates it.
      dispatch(setPhoneCode({phoneCode: ''}));
      const response = await authenticationService.requestPhoneCode(input);
      return {hasAccount: response?.hasAccount, length: getCodeLength(response)};
    },
  });
}
