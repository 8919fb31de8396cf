import type {CredentialStorage} from './types';

/** Uses `localStorage`, because browsers have no secure storage. Only development and tests use the browser build. */
export const credentialStorage: CredentialStorage = {
  async read() {
    return localStorage.getItem('credentials');
  },
  async write(text) {
    localStorage.setItem('credentials', text);
  },
};
