import type {AxiosResponse} from 'axios';

import {LOGOUT_ERROR_CODES, STATUS_CODES} from '@/constants/networking';
import {store} from '@/store';
import {setTokens} from '@/store/authentication';
import {isWebPage} from '@/utils/replies';

export type EndSession = (reason: unknown) => void;

/** Asks for new tokens in exchange for these. The body arrives as text. */
export type AskForTokens = (old: {
  accessToken: string;
  refreshToken: string | null;
}) => Promise<AxiosResponse<string>>;

const isInUse = (accessToken: string) => store.getState().authentication.accessToken === accessToken;

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

/**
 * Renews the player's session, and ends it when the backend takes it no longer. A session is named by its access
 * token, since news of it may come late: when it was renewed, has ended, or another player is signed in.
 */
export class SessionKeeper {
  private renewals = new Map<string, Promise<void>>();

  constructor(
    private askForTokens: AskForTokens,
    private end: EndSession,
  ) {}

  isRenewing = (accessToken: string) => this.renewals.has(accessToken);

  /** Never fails: what waited for it may be asked again, with whatever session the store holds then. */
  async renew(accessToken: string) {
    if (!isInUse(accessToken)) return;
    const renewal =
      this.renewals.get(accessToken) ??
      this.exchangeTokens(accessToken).finally(() => this.renewals.delete(accessToken));
    this.renewals.set(accessToken, renewal);
    await renewal;
  }

  /** An expired token is renewed; these faults can't be mended. */
  endIfFaulty(accessToken: string, code: string | undefined) {
    if (code && LOGOUT_ERROR_CODES.includes(code)) {
      this.endIfInUse(accessToken, `Access token issue, code: [${code}F]`);
    }
  }

  private async exchangeTokens(accessToken: string) {
    const {refreshToken} = store.getState().authentication;
    try {
      const reply = await this.askForTokens({accessToken, refreshToken}).catch(() => undefined);
      // The backend hasn't spoken yet, neither for the session nor against it: the device may be offline for a moment.
      if (!reply || isWebPage(reply)) return;
      if (reply.status !== STATUS_CODES.SUCCESS_OK) {
        return this.endIfInUse(accessToken, `Failed to refresh token code: [${reply.status}]`);
      }
      const renewed = JSON.parse(reply.data) ?? {};
      if (renewed.accessToken && renewed.refreshToken && isInUse(accessToken)) {
        store.dispatch(setTokens({accessToken: renewed.accessToken, refreshToken: renewed.refreshToken}));
      }
    } catch (failure) {
      this.endIfInUse(accessToken, `Failed to refresh token error [${messageOf(failure)}]`);
    }
  }

  private endIfInUse(accessToken: string, reason: string) {
    if (isInUse(accessToken)) this.end(reason);
  }
}
