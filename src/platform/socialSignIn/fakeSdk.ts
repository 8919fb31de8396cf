import type {SignIns} from './index';

/** Simulates the Apple, Facebook, or Google sign-in dialog. Returns null if the player cancels. */
const promptForAccount = (provider: string) =>
  globalThis.prompt?.(`${provider} account to continue with`, 'jo') || null;

/** Signs in to sandbox accounts. The sandbox accepts the account name as the token. */
export function createFakeSdk(defaultSdk: SignIns): SignIns {
  let facebookAccount: string | null = null;
  return {
    apple: {
      logIn: async () => {
        const account = promptForAccount('Apple');
        if (!account) throw new Error('Canceled');
        return {user: account, identityToken: account};
      },
      getCredentialState: async () => 'authorized',
    },
    facebook: {
      ...defaultSdk.facebook,
      logIn: async () => {
        facebookAccount = promptForAccount('Facebook');
        return {isCancelled: !facebookAccount};
      },
      getAccessToken: async () => facebookAccount,
    },
    google: {
      ...defaultSdk.google,
      signIn: async () => {
        const account = promptForAccount('Google');
        if (!account) throw new Error('Canceled');
        return {idToken: account};
      },
    },
  };
}
