import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {userService} from '@/services/UserService';
import {getSignedInUserId, store} from '@/store';
import {setUserFCMToken} from '@/store/user';
import {reportError, toError, type RequestResult} from '@/utils';

let latestToken: string | null | undefined;
/** The last registration that the server accepted. */
let registration: {token: string; userId: string} | undefined;

/** Registers the device's push token for the signed-in player, unless the server already has it. */
export async function registerPushToken(token: string | null) {
  latestToken = token;
  // Waits only for the first attempt. Retries continue in the background.
  await fetchWithRetry(registerLatestToken, 1);
}

const noError: RequestResult = {};

async function registerLatestToken(): Promise<RequestResult> {
  const token = latestToken;
  const userId = getSignedInUserId();
  if (!token || !userId) return noError;
  const isRegistered = token === registration?.token && userId === registration?.userId;
  if (isRegistered) return noError;

  try {
    await userService.updateFCMToken({token});
  } catch (cause) {
    reportError(cause instanceof Error ? cause : new Error('Failed to register the push token'));
    return {error: toError(cause)};
  }
  store.dispatch(setUserFCMToken({token}));
  registration = {token, userId};
  return noError;
}
