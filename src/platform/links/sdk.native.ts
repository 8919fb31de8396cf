import {Linking, Platform} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import type {Links} from './index';

/**
 * Returns the URLs to try, in order. Only browsers support Android's `intent:` URLs, such as
 * "intent://pay#Intent;scheme=venmo;package=com.venmo;end". They are converted to the other app's own URL
 * ("venmo://pay"), the fallback web page, and the app's page in the store.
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

function openUrlWithFallbacks(url: string): Promise<void> {
  const [firstUrl = url, ...otherUrls] = getCandidateUrls(url);
  let opening = Linking.openURL(firstUrl);
  for (const otherUrl of otherUrls) opening = opening.catch(() => Linking.openURL(otherUrl));
  return opening;
}

export const sdk: Links = {
  // Has a timeout, because the app doesn't start until this promise settles.
  getInitialURL: () => callWithFallback(() => Linking.getInitialURL(), null),
  canOpen: url => Linking.canOpenURL(url),
  open: openUrlWithFallbacks,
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
