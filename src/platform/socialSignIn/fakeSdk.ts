import type {SignIns} from './index';

/** In place of a provider's dialog: whoever tries the client out names the account, and may cancel. */
const askForAccount = (provider: string) =>
  globalThis.prompt?.(`${provider} account to continue with`, 'jo') || null;

/** Signs in to accounts that only the sandbox knows. Its backend takes their names for tokens. */
export function createFakeSdk(none: SignIns): SignIns {
  let facebookAccount: string | null = null;
  return {
    apple: {
      logIn: async () => {
        const account = askForAccount('Apple');
        if (!account) throw new Error('Cancelled');
        return {user: account, identityToken: account};
      },
      getCredentialState: async () => 'authorized',
    },
    facebook: {
      ...none.facebook,
      logIn: async () => {
        facebookAccount = askForAccount('Facebook');
        return {isCancelled: !facebookAccount};
      },
      getAccessToken: async () => facebookAccount,
    },
    google: {
      ...none.google,
      signIn: async () => {
        const account = askForAccount('Google');
        if (!account) throw new Error('Cancelled');
        return {idToken: account};
      },
    },
  };
}
