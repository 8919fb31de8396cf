import type {VerificationIntents} from '@/constants';
import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setPhoneCode} from '@/store/registration';
import {useRequest} from '@/utils';

/** Has a code sent by text message. */
export function useRequestPhoneCode() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const requestPhoneCode = ({phoneNumber, intent}: {phoneNumber: string; intent: VerificationIntents}) => {
    // The new code ends the one before.
    dispatch(setPhoneCode({phoneCode: ''}));
    return request(() => authenticationService.requestPhoneCode({phoneNumber, intent}));
  };

  return {requestPhoneCode, isLoading};
}
