import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {isClientError, isDefiniteFailure} from '@/utils';

type Sent = {
  what: string;
  /** One of these holds if any has arrived: the earliest that did. */
  contents: string[];
  /** Otherwise the answer got lost, and nobody knows. */
  isTaken: boolean;
};

/** Kept while visitors go from page to page and try again with something else, until they are logged in. */
let sent: Sent | undefined;

export const clearSentRequest = () => void (sent = undefined);

/** Whether it was sent, and perhaps taken. */
export const wasRequestSent = (what: string) => sent?.what === what;
export const wasValueSent = (content: string) => sent?.contents.includes(content) ?? false;

/** For who is in with what they had sent before, and not with their last choice. */
export const showPreviousRequestWarning = (i18nKey: string) =>
  showNagAlert({type: NagAlertTypes.WARNING, i18nKey, autoDismiss: false, disableModalDismiss: true});

/**
 * Sends what the backend takes only once, and answers with what may hold now. When it is refused after an answer got
 * lost, it has most likely been taken before: the refusal is handed back, as a doubt that a log-in can clear.
 */
export async function sendOnce(
  what: string,
  content: string,
  send: () => Promise<unknown>,
): Promise<{possibleValues: string[]; ambiguousError?: unknown}> {
  const earlier = wasRequestSent(what) ? sent : undefined;
  if (earlier?.isTaken) return {possibleValues: earlier.contents};
  try {
    await send();
    sent = {what, contents: [content], isTaken: true};
    return {possibleValues: [content]};
  } catch (cause) {
    if (!isDefiniteFailure(cause)) {
      sent = {what, contents: [...(earlier?.contents ?? []), content], isTaken: false};
    } else if (earlier && isClientError(cause))
      return {possibleValues: earlier.contents, ambiguousError: cause};
    throw cause;
  }
}
