/*
 * Runs the two URL parsers over tables that pair a URL with the expected result. Nothing is mocked
 * here, so the rows also exercise the URL and message helpers that both parsers call. The PayPal
 * rows share one set of order URLs, and the login rows share one login URL.
 */
import {getExternalUrl} from './getExternalUrl';
import {parsePayPalRedirect} from './parsePayPalRedirect';

/**
 * Only the origin of `paypalAuthURI` and the paths of the other two URLs count.
 * `/v2/paypal/approved/` on another host is therefore an approval, while the approved path on
 * PayPal's own origin gives undefined.
 */
const paypalUrls = {
  paypalAuthURI: 'https://www.paypal.example/checkout?token=o1',
  successURL: 'https://pay.zarn.example/paypal/approved',
  cancelURL: 'https://pay.zarn.example/paypal/canceled',
};
const loadError = {errorCode: 'localErrors.paypalApproveLoadFailure'};

// The success path is checked before the cancel path, so a URL that includes both gives the order
// ID. A port or a user name before the host changes the origin, as in the last two rows.
test.each([
  ['https://www.paypal.example/paypal/approved?token=o1', undefined],
  ['about:blank', undefined],
  ['', undefined],
  ['https://other.example/v2/paypal/approved/?x=%ZZ&token=o%201&PayerID=p', {orderId: 'o 1'}],
  ['https://pay.zarn.example/paypal/approved', loadError],
  ['https://pay.zarn.example/paypal/canceled?token=o1', {isCanceled: true}],
  ['https://pay.zarn.example/paypal/approved/paypal/canceled?token=o1', {orderId: 'o1'}],
  ['https://pay.zarn.example/error', loadError],
  ['https://www.paypal.example:8443/checkout', loadError],
  ['https://www.paypal.example@other.example/checkout', loadError],
])('parsePayPalRedirect("%s") returns %j', (url, outcome) => {
  expect(parsePayPalRedirect(url, paypalUrls)).toEqual(outcome);
});

/**
 * The `&` and `%20` prove that the metadata is decoded exactly once: `%20` is sent as `%2520` and
 * has to come back as `%20`.
 */
const loginUrl = 'https://bank.example/login?a=1&b=%20c';
/**
 * Inserts the metadata without encoding it, so that a row can pass a broken sequence such as
 * `%E0%A4%A`, on which `decodeURIComponent` throws.
 */
const createLoginRequest = (metadata: string) => `mx://oauthRequested?metadata=${metadata}`;

test.each([
  ['https://account.venmo.com/pay?id=1', 'https://account.venmo.com/pay?id=1'],
  ['https://pay.example/venmo', undefined],
  [createLoginRequest(encodeURIComponent(JSON.stringify({url: loginUrl}))), loginUrl],
  [`mx:/oauthRequested?metadata=${encodeURIComponent(JSON.stringify({url: loginUrl}))}`, loginUrl],
  [createLoginRequest('soon'), undefined],
  [createLoginRequest('%E0%A4%A'), undefined],
  [createLoginRequest('null'), undefined],
  [createLoginRequest('{"url":null}'), undefined],
  ['mx://connected?metadata={"url":"https://bank.example"}', undefined],
  ['about:blank', undefined],
])('getExternalUrl("%s") returns %j', (url, externalUrl) => {
  expect(getExternalUrl(url)).toBe(externalUrl);
});
