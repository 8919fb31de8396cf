import {Linking} from 'react-native';

import type {Links} from './index';

async function rejectSettings() {
  throw new Error('Browsers have no settings that the app can open');
}

export const sdk: Links = {
  getInitialURL: () => Linking.getInitialURL(),
  // Excludes custom URL schemes, because browsers open a blank page for them.
  canOpen: async url => /^(https?|mailto|tel):/i.test(url),
  open: url => Linking.openURL(url),
  openSettings: rejectSettings,
  openLocationSettings: rejectSettings,
  // Opening a link reloads the page, so a running app never receives one.
  subscribe: () => () => {},
};
