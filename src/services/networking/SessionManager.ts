import type {AxiosResponse} from 'axios';

import {LOGOUT_ERROR_CODES} from '@/constants/networking';
import {store} from '@/store';
import {setTokens} from '@/store/authentication';
import {isHtmlResponse} from '@/utils/responses';

export type EndSession = (reason: unknown) => void;

/** Asks for new tokens in exchange for these. The body arrives as text. */
export type RequestTokens = (old: {
  accessToken: string;
  refreshToken: string | null;
}) => Promise<AxiosResponse<string>>;

const isInUse = (accessToken: string) => store.getState().authentication.accessToken === accessToken;

/** Too slow, too early, too many: said of the moment, not of the session. */
const passingRefusals = [408, 425, 429];

/** In milliseconds. Many requests are refused one after the other: a renewal that fails does so for all of them. */
const restTime = 1000;

const isAgainstSession = (status: number) =>
  status >= 400 && status < 500 && !passingRefusals.includes(status);

/** A hotspot or an overloaded proxy may answer with anything. */
function readTokens(text: string): {accessToken?: string; refreshToken?: string} {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/**
 * Renews the player's session, and ends it when the backend takes it no longer. A session is named by its access
 * token, since news of it may come late: when it was renewed, has ended, or another player is signed in.
 */
export class SessionManager {
  private renewals = new Map<string, Promise<void>>();
  private lastFailure = {accessToken: '', time: -Infinity};

  constructor(
    private askForTokens: RequestTokens,
    private end: EndSession,
  ) {}

  isRefreshing = (accessToken: string) => this.renewals.has(accessToken);

  /** Never fails: what waited for it may be asked again, with whatever session the store holds then. */
  async refresh(accessToken: string) {
    if (!isInUse(accessToken) || this.isResting(accessToken)) return;
    const renewal =
      this.renewals.get(accessToken) ??
      this.exchangeTokens(accessToken).finally(() => this.renewals.delete(accessToken));
    this.renewals.set(accessToken, renewal);
    await renewal;
  }

  private noteFailure(accessToken: string) {
    this.lastFailure = {accessToken, time: performance.now()};
  }

  private isResting(accessToken: string) {
    const {lastFailure} = this;
    return lastFailure.accessToken === accessToken && performance.now() - lastFailure.time < restTime;
  }

  /** An expired token is renewed; these faults can't be mended. */
  endIfTokenInvalid(accessToken: string, code: string | undefined) {
    if (code && LOGOUT_ERROR_CODES.includes(code)) {
      this.endIfInUse(accessToken, `Access token issue, code: [${code}F]`);
    }
  }

  private async exchangeTokens(accessToken: string) {
    const {refreshToken} = store.getState().authentication;
    const reply = await this.askForTokens({accessToken, refreshToken}).catch(() => undefined);
    // Only a clear no ends a session. In an outage all else would log out everybody whose session is due.
    if (!reply || isHtmlResponse(reply)) return this.noteFailure(accessToken);
    if (isAgainstSession(reply.status)) {
      this.endIfInUse(accessToken, `Failed to refresh token code: [${reply.status}]`);
      return;
    }
    const renewed = readTokens(reply.data);
    if (!renewed.accessToken || !renewed.refreshToken) return this.noteFailure(accessToken);
    if (isInUse(accessToken)) {
      store.dispatch(setTokens({accessToken: renewed.accessToken, refreshToken: renewed.refreshToken}));
    }
  }

  private endIfInUse(accessToken: string, reason: string) {
    if (isInUse(accessToken)) this.end(reason);
  }
}
