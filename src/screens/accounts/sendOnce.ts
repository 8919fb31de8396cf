import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {isClientError, isDefiniteFailure} from '@/utils';

type SentRequest = {
  /** For a password reset, the code. For a sign-up, the email address, phone number, or provider token. */
  key: string;
  /** Passwords or usernames sent with this key. The backend saves only the first one that it receives. */
  values: string[];
  /** False if the response was lost. The request may have succeeded anyway. */
  isConfirmed: boolean;
};

/** Stored outside the components, because the player may retry on another screen. */
let lastRequest: SentRequest | undefined;

export function clearSentRequest() {
  lastRequest = undefined;
}

/** Returns whether the request was sent, even if its response was lost. */
export const wasRequestSent = (key: string) => lastRequest?.key === key;
export const wasValueSent = (value: string) => lastRequest?.values.includes(value) ?? false;

/** Warns the player that the password or username from an earlier attempt was saved, or may have been saved. */
export const showPreviousRequestWarning = (i18nKey: string) =>
  showNagAlert({type: NagAlertTypes.WARNING, i18nKey, autoDismiss: false, disableModalDismiss: true});

/**
 * Sends a password reset or a sign-up. The backend accepts only one per `key`, so nothing is sent if an earlier request
 * succeeded. Returns the passwords or usernames that may have been saved.
 *
 * If the response to an earlier request was lost and the backend rejects the retry, the earlier request probably
 * succeeded. In that case, `ambiguousError` is the rejection, and only a login can show whether it did.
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
