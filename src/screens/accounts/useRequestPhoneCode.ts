import type {VerificationIntents} from '@/constants/accounts';
import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setPhoneCode} from '@/store/registration';
import {useOperation} from '@/utils';

import {getCodeLength} from './codeLength';

/** Has a code sent by text message. */
export function useRequestPhoneCode() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  return useOperation({
    requestPhoneCode: async (number: {phoneNumber: string; intent: VerificationIntents}) => {
      // The new code ends the one before.
      dispatch(setPhoneCode({phoneCode: ''}));
      const reply = await authenticationService.requestPhoneCode(number);
      return {hasAccount: reply?.hasAccount, length: getCodeLength(reply)};
    },
  });
}
