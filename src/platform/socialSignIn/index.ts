import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface AppleSignIn {
  /** Shows Apple's dialog. Rejects if the player closes it. */
  logIn(request: {scopes: ['email']}): Promise<{user: string; identityToken: string | null}>;
  getCredentialState(user: string): Promise<'authorized' | 'revoked' | 'notFound' | 'transferred'>;
}

export interface FacebookSignIn {
  initialize(): void;
  logIn(request: {
    permissions: ('public_profile' | 'email')[];
    tracking: 'enabled' | 'limited';
  }): Promise<{isCancelled: boolean}>;
  getAccessToken(): Promise<string | null>;
  logOut(): Promise<void>;
}

export interface GoogleSignIn {
  configure(options: {webClientId?: string}): void;
  /** Rejects if Google Play services are missing, and offers to install them. */
  checkPlayServices(): Promise<void>;
  /** Shows Google's account picker. Rejects if the player closes it. */
  signIn(): Promise<{idToken: string | null}>;
  signOut(): Promise<void>;
}

export type SignIns = {apple: AppleSignIn; facebook: FacebookSignIn; google: GoogleSignIn};

export const appleSignIn = vendorService<AppleSignIn>('appleSignIn', sdk.apple);
export const facebookSignIn = vendorService<FacebookSignIn>('facebookSignIn', sdk.facebook);
export const googleSignIn = vendorService<GoogleSignIn>('googleSignIn', sdk.google);
