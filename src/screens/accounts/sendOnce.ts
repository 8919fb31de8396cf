import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {isClientError, isDefiniteFailure} from '@/utils';

type SentRequest = {
  /** The password reset code, or the email address, phone number, or provider token of a new account. */
  key: string;
  /** Values that were sent with this key. The backend saves only the first one that arrives. */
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

/** Warns the player that the backend saved an earlier value instead of the latest one. */
export const showPreviousRequestWarning = (i18nKey: string) =>
  showNagAlert({type: NagAlertTypes.WARNING, i18nKey, autoDismiss: false, disableModalDismiss: true});

/**
 * Sends a request that the backend accepts only once for each key. Doesn't send it again after a successful response.
 * Returns the values that the backend may have saved.
 *
 * If the backend rejects a retry after a lost response, it has probably accepted the first request. In this case, the
 * rejection is returned as `ambiguousError`, and the caller must try to log in to find out.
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
