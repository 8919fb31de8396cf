import {genericTitleErrors} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';

type MessageRequest = {
  i18nKey?: string | string[] | null;
  error?: {errorCode?: string | number} | Error | null;
  type?: NagAlertTypes;
  /** Shown for errors without a text of their own. */
  defaultKey?: string;
  additionalOptions?: Record<string, unknown>;
};

const DEFAULT_KEY = 'errorMessaging.default.content';

/** A banner for a text or an error. Of several keys the banner shows the first that has a text. */
export function getNagAlertMessage({
  i18nKey,
  error,
  type = NagAlertTypes.ERROR,
  defaultKey = DEFAULT_KEY,
  additionalOptions,
}: MessageRequest) {
  const keysOf = (failure: object) => {
    const code = 'errorCode' in failure ? failure.errorCode : undefined;
    const parts = genericTitleErrors.includes(code) ? ['content'] : ['title', 'content'];
    return [...parts.map(part => `errorMessaging.${code}.${part}`), defaultKey];
  };
  return {i18nKey: i18nKey ?? (error ? keysOf(error) : DEFAULT_KEY), type, additionalOptions};
}

/** Names a message in analytics by its text key, "usr.64" for "errorMessaging.usr.64.title". */
export function getI18nKeyIdentifier(key?: string | string[] | null) {
  const text = (Array.isArray(key) ? key[0] : key) ?? '';
  if (!/^\w*\./.test(text)) return {messageCode: ''};

  const endings = ['.content', '.message', '.description', '.body', '.title'];
  const messageCode = endings.reduce(
    (code, ending) => (code.endsWith(ending) ? code.slice(0, -ending.length) : code),
    text.replace(/^errorMessaging\./, ''),
  );
  return {messageCode};
}
