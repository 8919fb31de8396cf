import {i18nService, localResourceBundle, t} from '@/i18n';
import texts from '@/i18n/locales/en-US.json';

import {NetworkingError} from './errors';
import {getI18nKeyIdentifier, getNagAlertMessage} from './messages';

const usernameTakenError = new NetworkingError({name: 'Server Error', errorCode: 'usr.64'});

test('getNagAlertMessage returns the given key, or else the keys for the error and the default key', () => {
  expect(getNagAlertMessage({error: usernameTakenError})).toEqual({
    i18nKey: [
      'errorMessaging.usr.64.title',
      'errorMessaging.usr.64.content',
      'errorMessaging.default.content',
    ],
    type: 'error',
    additionalOptions: undefined,
  });
  expect(getNagAlertMessage({error: {errorCode: 2}, defaultKey: 'wallet.failed'}).i18nKey).toEqual([
    'errorMessaging.2.title',
    'errorMessaging.2.content',
    'wallet.failed',
  ]);
  expect(
    getNagAlertMessage({i18nKey: 'a.b', error: usernameTakenError, type: 'info', additionalOptions: {n: 1}}),
  ).toEqual({i18nKey: 'a.b', type: 'info', additionalOptions: {n: 1}});
  expect(getNagAlertMessage({defaultKey: 'wallet.failed'}).i18nKey).toBe('errorMessaging.default.content');
});

test('banners for local errors show at least three words, not only a generic title such as "Error"', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const codes = Object.keys(texts.errorMessaging.localErrors);
  const bannerTexts = codes.map(code =>
    t(getNagAlertMessage({error: {errorCode: `localErrors.${code}`}}).i18nKey),
  );
  expect(bannerTexts.filter(text => text.split(' ').length < 3)).toEqual([]);
});

test.each([
  ['errorMessaging.usr.64.title', 'usr.64'],
  ['pickSelection.review.insufficientFunds.title', 'pickSelection.review.insufficientFunds'],
  [['errorMessaging.contest.249.content', 'other.key'], 'contest.249'],
  ['a.title.content', 'a'],
  ['a.content.title', 'a.content'],
  ['Device Info', ''],
  ['Sorry. Try again', 'Sorry. Try again'],
  [undefined, ''],
])('getI18nKeyIdentifier converts the key %j to the message code "%s"', (key, messageCode) => {
  expect(getI18nKeyIdentifier(key)).toEqual({messageCode});
});
