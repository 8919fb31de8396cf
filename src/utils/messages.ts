import {genericTitleErrors} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';

type MessageRequest = {
  i18nKey?: string | string[] | null;
  error?: {errorCode?: string | number} | Error | null;
  type?: NagAlertTypes;
  /** Translation key for errors that don't have their own message. */
  defaultKey?: string;
  additionalOptions?: Record<string, unknown>;
};

const DEFAULT_KEY = 'errorMessaging.default.content';

/** Returns the props of a banner for a message or an error. The banner uses the first key that has a translation. */
export function getNagAlertMessage({
  i18nKey,
  error,
  type = NagAlertTypes.ERROR,
  defaultKey = DEFAULT_KEY,
  additionalOptions,
}: MessageRequest) {
  const getErrorKeys = (failure: object) => {
    const code = 'errorCode' in failure ? failure.errorCode : undefined;
    const parts = genericTitleErrors.includes(code) ? ['content'] : ['title', 'content'];
    return [...parts.map(part => `errorMessaging.${code}.${part}`), defaultKey];
  };
  return {i18nKey: i18nKey ?? (error ? getErrorKeys(error) : DEFAULT_KEY), type, additionalOptions};
}

/** Returns the name of a message in analytics, such as "usr.64" for the key "errorMessaging.usr.64.title". */
export function getI18nKeyIdentifier(key?: string | string[] | null) {
  const firstKey = (Array.isArray(key) ? key[0] : key) ?? '';
  const isKey = /^\w*\./.test(firstKey);
  if (!isKey) return {messageCode: ''};

  const suffixes = ['.content', '.message', '.description', '.body', '.title'];
  const messageCode = suffixes.reduce(
    (code, suffix) => (code.endsWith(suffix) ? code.slice(0, -suffix.length) : code),
    firstKey.replace(/^errorMessaging\./, ''),
  );
  return {messageCode};
}
