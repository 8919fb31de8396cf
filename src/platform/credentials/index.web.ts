import type {CredentialStorage} from './types';

/** Browsers have no storage for credentials. This stands in for one where the client is developed and tried. */
export const credentialStorage: CredentialStorage = {
  async read() {
    return localStorage.getItem('credentials');
  },
  async write(text) {
    localStorage.setItem('credentials', text);
  },
};
