import {PayPalErrors} from '@/constants/payments';
import {parseUrl} from '@/utils';

type Addresses = {paypalAuthURI: string; successURL: string; cancelURL: string};

type Outcome = {orderId: string} | {isCanceled: true} | {errorCode: PayPalErrors};

/** What the address that PayPal sends the player to says; nothing while they are still at PayPal's. */
export function parsePayPalRedirect(
  url: string,
  {paypalAuthURI, successURL, cancelURL}: Addresses,
): Outcome | undefined {
  const address = parseUrl(url);
  // An empty page is no other place.
  if (!address?.host || address.origin === parseUrl(paypalAuthURI)?.origin) return undefined;

  const isAt = (other: string) => {
    const path = parseUrl(other)?.path;
    return path !== undefined && address.path.includes(path);
  };
  if (isAt(successURL)) {
    const {token} = address.parameters;
    return token ? {orderId: token} : {errorCode: PayPalErrors.PAGE_LOAD_FAILURE};
  }
  if (isAt(cancelURL)) return {isCanceled: true};
  return {
    errorCode: address.path.includes('/error') ? PayPalErrors.ERROR_REDIRECT : PayPalErrors.PAGE_LOAD_FAILURE,
  };
}
