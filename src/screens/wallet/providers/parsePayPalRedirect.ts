import {PayPalErrors} from '@/constants/payments';
import {parseUrl} from '@/utils';

type PayPalUrls = {paypalAuthURI: string; successURL: string; cancelURL: string};

type Outcome = {orderId: string} | {isCanceled: true} | {errorCode: PayPalErrors};

/** Parses an order's outcome from PayPal's redirect URL. Returns undefined until the player leaves PayPal's site. */
export function parsePayPalRedirect(
  redirectUrl: string,
  {paypalAuthURI, successURL, cancelURL}: PayPalUrls,
): Outcome | undefined {
  const url = parseUrl(redirectUrl);
  // Blank pages, such as about:blank, have no host.
  if (!url?.host) return undefined;
  if (url.origin === parseUrl(paypalAuthURI)?.origin) return undefined;

  const includesPathOf = (expectedUrl: string) => {
    const path = parseUrl(expectedUrl)?.path;
    return path !== undefined && url.path.includes(path);
  };
  if (includesPathOf(successURL)) {
    const {token} = url.parameters;
    return token ? {orderId: token} : {errorCode: PayPalErrors.PAGE_LOAD_FAILURE};
  }
  if (includesPathOf(cancelURL)) return {isCanceled: true};
  if (url.path.includes('/error')) return {errorCode: PayPalErrors.ERROR_REDIRECT};
  return {errorCode: PayPalErrors.PAGE_LOAD_FAILURE};
}
