import {getExternalUrl} from './getExternalUrl';
import {parsePayPalRedirect} from './parsePayPalRedirect';

const order = {
  paypalAuthURI: 'https://www.paypal.example/checkout?token=o1',
  successURL: 'https://pay.zarn.example/paypal/approved',
  cancelURL: 'https://pay.zarn.example/paypal/canceled',
};
const failure = {errorCode: 'localErrors.paypalApproveLoadFailure'};

test.each([
  ['https://www.paypal.example/paypal/approved?token=o1', undefined],
  ['about:blank', undefined],
  ['', undefined],
  ['https://other.example/v2/paypal/approved/?x=%ZZ&token=o%201&PayerID=p', {orderId: 'o 1'}],
  ['https://pay.zarn.example/paypal/approved', failure],
  ['https://pay.zarn.example/paypal/canceled?token=o1', {isCanceled: true}],
  ['https://pay.zarn.example/paypal/approved/paypal/canceled?token=o1', {orderId: 'o1'}],
  ['https://pay.zarn.example/error', failure],
  ['https://www.paypal.example:8443/checkout', failure],
  ['https://www.paypal.example@other.example/checkout', failure],
])('PayPal sends the player to "%s"', (url, outcome) => {
  expect(parsePayPalRedirect(url, order)).toEqual(outcome);
});

const login = 'https://bank.example/login?a=1&b=%20c';
const asked = (metadata: string) => `mx://oauthRequested?metadata=${metadata}`;

test.each([
  ['https://account.venmo.com/pay?id=1', 'https://account.venmo.com/pay?id=1'],
  ['https://pay.example/venmo', undefined],
  [asked(encodeURIComponent(JSON.stringify({url: login}))), login],
  [`mx:/oauthRequested?metadata=${encodeURIComponent(JSON.stringify({url: login}))}`, login],
  [asked('soon'), undefined],
  [asked('%E0%A4%A'), undefined],
  [asked('null'), undefined],
  [asked('{"url":null}'), undefined],
  ['mx://connected?metadata={"url":"https://bank.example"}', undefined],
  ['about:blank', undefined],
])('the bank and Venmo page asks for %s', (url, outside) => {
  expect(getExternalUrl(url)).toBe(outside);
});
