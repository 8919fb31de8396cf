import {Linking} from 'react-native';

import {vendorService} from '../vendor';

export interface Links {
  /** The address that launched the client, if one did. */
  getInitialURL(): Promise<string | null>;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
  openSettings(): Promise<void>;
  /** Tells the address of every link that the client is opened with while it runs. */
  subscribe(listener: (url: string) => void): () => void;
}

export const links = vendorService<Links>('links', {
  getInitialURL: () => Linking.getInitialURL(),
  canOpen: url => Linking.canOpenURL(url),
  open: url => Linking.openURL(url),
  openSettings: () => Linking.openSettings(),
  subscribe(listener) {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
});
