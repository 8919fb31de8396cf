import {Linking, Platform} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import type {Links} from './index';

/**
 * Returns the URLs to try, in this order. Web pages open Android apps with URLs that only browsers support, such as
 * "intent://pay#Intent;scheme=venmo;package=com.venmo;end". Such a URL becomes the app's own URL ("venmo://pay"), the
 * web page for players without the app, if any, and the app's page in the store.
 */
function getCandidateUrls(url: string) {
  const [, path, details = ''] = /^intent:([^#]*)#Intent;(.*)/i.exec(url) ?? [];
  if (path === undefined) return [url];
  const params = new URLSearchParams(details.replaceAll(';', '&'));
  const scheme = params.get('scheme');
  const fallbackUrl = params.get('S.browser_fallback_url');
  const packageName = params.get('package');
  return [
    ...(scheme ? [`${scheme}:${path}`] : []),
    ...(fallbackUrl?.startsWith('http') ? [fallbackUrl] : []),
    ...(packageName ? [`market://details?id=${packageName}`] : []),
  ];
}

function openUrl(url: string): Promise<void> {
  const [firstUrl = url, ...otherUrls] = getCandidateUrls(url);
  let opening = Linking.openURL(firstUrl);
  for (const otherUrl of otherUrls) opening = opening.catch(() => Linking.openURL(otherUrl));
  return opening;
}

export const sdk: Links = {
  // The app starts only after this call, so it needs a timeout.
  getInitialURL: () => callWithFallback(() => Linking.getInitialURL(), null),
  canOpen: url => Linking.canOpenURL(url),
  open: openUrl,
  openSettings: () => Linking.openSettings(),
  openLocationSettings() {
    if (Platform.OS !== 'android') return Linking.openSettings();
    return Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(() =>
      Linking.openSettings(),
    );
  },
  subscribe(listener) {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
};
