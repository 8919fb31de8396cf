import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {isClientError, isDefiniteFailure} from '@/utils';

type SentRequest = {
  /** Identifies a password reset by its code, or a sign-up by its email address, phone number, or provider token. */
  key: string;
  /** The passwords or usernames that were sent with this key. The backend saves only the first one that it receives. */
  values: string[];
  /** False if the response was lost. The backend may or may not have received the request. */
  isConfirmed: boolean;
};

/** Stored outside of the components, because the player may retry on another screen. Cleared after login. */
let lastRequest: SentRequest | undefined;

export function clearSentRequest() {
  lastRequest = undefined;
}

/** Returns true even if the response to the request was lost. */
export const wasRequestSent = (key: string) => lastRequest?.key === key;
export const wasValueSent = (value: string) => lastRequest?.values.includes(value) ?? false;

/** Warns the player that the backend saved the password or username of an earlier attempt. */
export const showPreviousRequestWarning = (i18nKey: string) =>
  showNagAlert({type: NagAlertTypes.WARNING, i18nKey, autoDismiss: false, disableModalDismiss: true});

/**
 * Sends a password reset or a sign-up, which the backend accepts only once per `key`. If an earlier call has succeeded,
 * doesn't send it again. Returns the passwords or usernames that the backend may have saved.
 *
 * If the response to the first request is lost and the retry is rejected, the first request has probably succeeded. The
 * rejection is then returned as `ambiguousError`, and the caller must try to log in to find out.
 */
export async function sendOnce(
  key: string,
  value: string,
  send: () => Promise<unknown>,
): Promise<{possibleValues: string[]; ambiguousError?: unknown}> {
  const previousRequest = wasRequestSent(key) ? lastRequest : undefined;
  if (previousRequest?.isConfirmed) return {possibleValues: previousRequest.values};

  try {
    await send();
  } catch (error) {
    if (!isDefiniteFailure(error)) {
      const previousValues = previousRequest?.values ?? [];
      lastRequest = {key, values: [...previousValues, value], isConfirmed: false};
      throw error;
    }
    if (previousRequest && isClientError(error)) {
      return {possibleValues: previousRequest.values, ambiguousError: error};
    }
    throw error;
  }

  lastRequest = {key, values: [value], isConfirmed: true};
  return {possibleValues: [value]};
}
