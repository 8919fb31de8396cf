import {useState} from 'react';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useNavigation} from '@/navigation';
import {appleSignIn, facebookSignIn, googleSignIn} from '@/platform/socialSignIn';
import {useAppDispatch} from '@/store';
import {setEmail, setMethod, setPassword, setProviderToken} from '@/store/registration';
import {NetworkingError, recordFailure} from '@/utils';

import {useLogIn, type LogInOutcome, type SocialMethod} from './useLogIn';

/** None where the player has given up. */
type Answer = {token: string | null} | undefined;

async function askApple(): Promise<Answer> {
  try {
    const {user, identityToken} = await appleSignIn.logIn({scopes: ['email']});
    const state = await appleSignIn.getCredentialState(user);
    return state === 'authorized' ? {token: identityToken} : undefined;
  } catch {
    return undefined;
  }
}

async function askFacebook(): Promise<Answer> {
  // Without this the last account would be taken again, and nobody asked.
  await facebookSignIn.logOut();
  const {isCancelled} = await facebookSignIn.logIn({
    permissions: ['public_profile', 'email'],
    tracking: 'enabled',
  });
  return isCancelled ? undefined : {token: await facebookSignIn.getAccessToken()};
}

async function askGoogle(): Promise<Answer> {
  try {
    await googleSignIn.signOut();
    await googleSignIn.checkPlayServices();
    const {idToken} = await googleSignIn.signIn();
    return {token: idToken};
  } catch {
    return undefined;
  }
}

const ask: Record<SocialMethod, () => Promise<Answer>> = {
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
export function useSocialLogIn() {
  const dispatch = useAppDispatch();
  const {logIn, isLoading} = useLogIn();
  const {resumeIfCurrentPage} = useNavigation();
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
      const answer = await resumeIfCurrentPage(askProvider(method));
      if (!answer) return {error: null};
      const {token: providerToken} = answer;
      // Such as from Google on Android, which needs the web client's id for it.
      if (!providerToken) throw new Error(`The sign-in by ${method} has given no token`);

      dispatch(setMethod({method}));
      dispatch(setProviderToken({providerToken}));
      const outcome = await resumeIfCurrentPage(logIn({method, providerToken}));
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
