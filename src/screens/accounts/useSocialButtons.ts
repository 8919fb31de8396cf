import {useState} from 'react';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useNavigation} from '@/navigation';
import {appleSignIn, facebookSignIn, googleSignIn} from '@/platform/socialSignIn';
import {useAppDispatch} from '@/store';
import {setEmail, setMethod, setPassword, setProviderToken} from '@/store/registration';
import {NetworkingError, reportError} from '@/utils';

import {useLogIn, type LogInOutcome, type SocialMethod} from './useLogIn';

/** Undefined if the player canceled. */
type ProviderResult = {token: string | null} | undefined;

async function signInWithApple(): Promise<ProviderResult> {
  try {
    const {user, identityToken} = await appleSignIn.logIn({scopes: ['email']});
    const state = await appleSignIn.getCredentialState(user);
    return state === 'authorized' ? {token: identityToken} : undefined;
  } catch {
    // `logIn` rejects if the player closes Apple's dialog.
    return undefined;
  }
}

async function signInWithFacebook(): Promise<ProviderResult> {
  // Log out first so that Facebook asks which account to use.
  await facebookSignIn.logOut();
  const {isCancelled} = await facebookSignIn.logIn({
    permissions: ['public_profile', 'email'],
    tracking: 'enabled',
  });
  return isCancelled ? undefined : {token: await facebookSignIn.getAccessToken()};
}

async function signInWithGoogle(): Promise<ProviderResult> {
  try {
    // Sign out first so that Google asks which account to use.
    await googleSignIn.signOut();
    await googleSignIn.checkPlayServices();
    const {idToken} = await googleSignIn.signIn();
    return {token: idToken};
  } catch {
    // Google's SDK rejects if the player closes the dialog or if Google Play services are missing.
    return undefined;
  }
}

const providerSignIns: Record<SocialMethod, () => Promise<ProviderResult>> = {
  apple: signInWithApple,
  facebook: signInWithFacebook,
  google: signInWithGoogle,
};

type SocialLogInInput = {
  method: SocialMethod;
  /** Called if the player has no account yet. */
  navigateToSignUp?: () => void;
};

/** `success` is undefined if the player canceled. */
type SocialLogInOutcome = LogInOutcome | {error: null; success?: undefined};

/** Logs the player in with an Apple, Facebook, or Google account. */
export function useSocialButtons() {
  const dispatch = useAppDispatch();
  const {logIn, isLoading} = useLogIn();
  const {resumeIfCurrentPage} = useNavigation();
  const [isDialogOpen, setIsDialogOpen] = useState(false);

  const openProviderDialog = async (method: SocialMethod) => {
    setIsDialogOpen(true);
    try {
      return await providerSignIns[method]();
    } finally {
      setIsDialogOpen(false);
    }
  };

  const socialButtonPressed = async ({
    method,
    navigateToSignUp,
  }: SocialLogInInput): Promise<SocialLogInOutcome> => {
    try {
      const providerResult = await resumeIfCurrentPage(openProviderDialog(method));
      if (!providerResult) return {error: null};
      const {token: providerToken} = providerResult;
      // On Android, Google returns no token if the web client ID isn't configured.
      if (!providerToken) throw new Error(`The ${method} sign-in returned no token`);

      dispatch(setMethod({method}));
      dispatch(setProviderToken({providerToken}));
      const outcome = await resumeIfCurrentPage(logIn({method, providerToken}));
      const hasNoAccount = outcome.error?.errorCode === ErrorCodesEnum.USER_NOT_FOUND;
      if (!hasNoAccount || !navigateToSignUp) return outcome;

      // Clear the email form's values so that they don't end up in the new account.
      dispatch(setEmail({email: ''}));
      dispatch(setPassword({password: ''}));
      navigateToSignUp();
      return {success: true, error: null};
    } catch (error) {
      reportError(error);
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
