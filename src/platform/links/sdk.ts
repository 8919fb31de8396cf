import {Linking} from 'react-native';

import type {Links} from './index';

async function noSettings() {
  throw new Error('A page can open no settings');
}

export const sdk: Links = {
  getInitialURL: () => Linking.getInitialURL(),
  // A browser opens an empty page for an address that only an app would know.
  canOpen: async url => /^(https?|mailto|tel):/i.test(url),
  open: url => Linking.openURL(url),
  openSettings: noSettings,
  openLocationSettings: noSettings,
  // Another link is another page.
  subscribe: () => () => {},
};
