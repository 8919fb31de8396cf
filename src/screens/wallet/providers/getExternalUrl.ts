import {parseUrl, parsePageMessage} from '@/utils';

/** A bank's log-in, which the provider asks for by an address of its own: "mx://oauthRequested?metadata={"url": …}". */
function readBankAddress(address: string) {
  const {scheme, host = '', path} = parseUrl(address) ?? {};
  // Engines disagree on which of the two the word is.
  if (scheme !== 'mx' || !/^\/*oauthRequested\/*$/i.test(`${host}${path}`)) return undefined;
  try {
    const metadata = decodeURIComponent(address.split('?metadata=')[1] ?? '');
    const {url} = parsePageMessage(metadata) ?? {};
    return typeof url === 'string' ? url : undefined;
  } catch {
    return undefined;
  }
}

/**
 * What to open in place of an address that the bank and Venmo page may not show itself: Venmo has its own app, and
 * banks take passwords in browsers only.
 */
export const getExternalUrl = (address: string) =>
  parseUrl(address)?.host.includes('venmo') ? address : readBankAddress(address);
