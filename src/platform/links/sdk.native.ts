import {Linking, Platform} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import type {Links} from './index';

/**
 * Pages name Android's apps in a way that only browsers read: "intent://pay#Intent;scheme=venmo;package=com.venmo;end". Some
 * say where to go without the app, and its page in the store is better than nothing.
 */
function addressesIn(url: string) {
  const [, address, details = ''] = /^intent:([^#]*)#Intent;(.*)/i.exec(url) ?? [];
  if (address === undefined) return [url];
  const given = new URLSearchParams(details.replaceAll(';', '&'));
  const [scheme, page, app] = ['scheme', 'S.browser_fallback_url', 'package'].map(name => given.get(name));
  return [
    ...(scheme ? [`${scheme}:${address}`] : []),
    ...(page?.startsWith('http') ? [page] : []),
    ...(app ? [`market://details?id=${app}`] : []),
  ];
}

function open(url: string): Promise<void> {
  const [first = url, ...others] = addressesIn(url);
  return others.reduce(
    (opening, other) => opening.catch(() => Linking.openURL(other)),
    Linking.openURL(first),
  );
}

export const sdk: Links = {
  // The client starts only when it knows.
  getInitialURL: () => callWithFallback(() => Linking.getInitialURL(), null),
  canOpen: url => Linking.canOpenURL(url),
  open,
  openSettings: () => Linking.openSettings(),
  openLocationSettings: () =>
    Platform.OS === 'android'
      ? Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(() => Linking.openSettings())
      : Linking.openSettings(),
  subscribe(listener) {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
};
