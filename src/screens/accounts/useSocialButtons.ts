import {useState} from 'react';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useNavigation} from '@/navigation';
import {appleSignIn, facebookSignIn, googleSignIn} from '@/platform/socialSignIn';
import {useAppDispatch} from '@/store';
import {setEmail, setMethod, setPassword, setProviderToken} from '@/store/registration';
import {NetworkingError, recordFailure} from '@/utils';

import {useLogIn, type LogInOutcome, type SocialMethod} from './useLogIn';

type Token = string | null | undefined;

async function askApple(): Promise<Token> {
  try {
    const {user, identityToken} = await appleSignIn.logIn({scopes: ['email']});
    const state = await appleSignIn.getCredentialState(user);
    return state === 'authorized' ? identityToken : null;
  } catch {
    return null;
  }
}

async function askFacebook(): Promise<Token> {
  // Without this the last account would be taken again, and nobody asked.
  await facebookSignIn.logOut();
  const {isCancelled} = await facebookSignIn.logIn({
    permissions: ['public_profile', 'email'],
    tracking: 'enabled',
  });
  return isCancelled ? null : facebookSignIn.getAccessToken();
}

async function askGoogle(): Promise<Token> {
  try {
    await googleSignIn.signOut();
    await googleSignIn.checkPlayServices();
    const {idToken} = await googleSignIn.signIn();
    return idToken;
  } catch {
    return null;
  }
}

const ask: Record<SocialMethod, () => Promise<Token>> = {
  apple: askApple,
  facebook: askFacebook,
  google: askGoogle,
};

type SocialPress = {
  method: SocialMethod;
  /** Takes over when nobody has an account with this identity yet. */
  navigateToSignUp?: () => void;
};

type SocialOutcome = LogInOutcome | {error: null; success?: undefined};

/** Logs in with an account of another provider. */
export function useSocialButtons() {
  const dispatch = useAppDispatch();
  const {logIn, isLoading} = useLogIn();
  const {whileHere} = useNavigation();
  const [isDialogOpen, setIsDialogOpen] = useState(false);

  const askProvider = async (method: SocialMethod) => {
    setIsDialogOpen(true);
    try {
      return await ask[method]();
    } finally {
      setIsDialogOpen(false);
    }
  };

  const socialButtonPressed = async ({method, navigateToSignUp}: SocialPress): Promise<SocialOutcome> => {
    try {
      const providerToken = await whileHere(askProvider(method));
      if (!providerToken) return {error: null};

      dispatch(setMethod({method}));
      dispatch(setProviderToken({providerToken}));
      const outcome = await whileHere(logIn({method, providerToken}));
      const isUnknown = outcome.error?.errorCode === ErrorCodesEnum.USER_NOT_FOUND;
      if (!isUnknown || !navigateToSignUp) return outcome;

      // What was typed into the form before belongs to another way to sign up.
      dispatch(setEmail({email: ''}));
      dispatch(setPassword({password: ''}));
      navigateToSignUp();
      return {success: true, error: null};
    } catch (cause) {
      recordFailure(cause);
      return {
        error: new NetworkingError({
          name: 'social login issue',
          message: 'error with social login',
          errorCode: 'localErrors.socialLoginIssue',
        }),
      };
    }
  };

  return {socialButtonPressed, isLoading: isDialogOpen || isLoading};
}
