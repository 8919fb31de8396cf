import {Linking, Platform} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import type {Links} from './index';

/**
 * Returns the URLs to try, in order. `intent:` URLs only work in Android browsers, so we extract the URLs they contain.
 * For "intent://pay#Intent;scheme=venmo;package=com.venmo;end", we try "venmo://pay" and then Venmo's page in the
 * store.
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
  // Startup waits for this promise, so it needs a timeout.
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
