import {Linking, Platform} from 'react-native';

import {answerOr} from '../answers';
import type {Links} from './index';

export const sdk: Links = {
  // The client starts only when it knows.
  getInitialURL: () => answerOr(() => Linking.getInitialURL(), null),
  canOpen: url => Linking.canOpenURL(url),
  open: url => Linking.openURL(url),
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
