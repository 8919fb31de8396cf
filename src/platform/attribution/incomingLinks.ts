import {Linking} from 'react-native';

import {vendorService} from '../vendor';

export interface IncomingLinks {
  /** Tells the address of every link that the client is opened with while it runs. */
  subscribe(listener: (url: string) => void): () => void;
}

export const incomingLinks = vendorService<IncomingLinks>('incomingLinks', {
  subscribe(listener) {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
});
