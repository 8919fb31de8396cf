import {parseUrl, parsePageMessage} from '@/utils';

/**
 * Returns the URL to open outside the app for Venmo and bank logins, or undefined for other URLs. Venmo has its own
 * app, and banks only allow logins in a browser.
 */
export function getExternalUrl(url: string) {
  const isVenmo = parseUrl(url)?.host.includes('venmo');
  return isVenmo ? url : parseBankLoginUrl(url);
}

/** Extracts the login URL from a bank's request, such as `mx://oauthRequested?metadata={"url": "https://…"}`. */
function parseBankLoginUrl(requestUrl: string) {
  const {scheme, host = '', path} = parseUrl(requestUrl) ?? {};
  // JavaScript engines disagree on whether `oauthRequested` is the host or the path.
  const isLoginRequest = scheme === 'mx' && /^\/*oauthRequested\/*$/i.test(`${host}${path}`);
  if (!isLoginRequest) return undefined;
  try {
    const metadata = decodeURIComponent(requestUrl.split('?metadata=')[1] ?? '');
    const {url} = parsePageMessage(metadata) ?? {};
    return typeof url === 'string' ? url : undefined;
  } catch {
    return undefined;
  }
}
