import type {AxiosResponse} from 'axios';

import {LOGOUT_ERROR_CODES} from '@/constants/networking';
import {store} from '@/store';
import {setTokens} from '@/store/authentication';
import {isHtmlResponse} from '@/utils/isHtmlResponse';

export type EndSession = (reason: unknown) => void;

/** Requests new tokens in exchange for the old ones. The response body is unparsed text. */
export type RequestTokens = (oldTokens: {
  accessToken: string;
  refreshToken: string | null;
}) => Promise<AxiosResponse<string>>;

/** 4xx statuses that don't end the session: timeout, too early, and too many requests. */
const temporaryErrorStatuses = [408, 425, 429];

/** Minimum time between a failed refresh and the next refresh, in milliseconds. */
const retryDelay = 1000;

const isCurrentSession = (accessToken: string) => store.getState().authentication.accessToken === accessToken;

const isSessionRejected = (status: number) =>
  status >= 400 && status < 500 && !temporaryErrorStatuses.includes(status);

/** Returns undefined if a token is missing or the JSON is invalid. Captive portals and proxies can cause this. */
function parseTokens(text: string) {
  try {
    const {accessToken, refreshToken} = JSON.parse(text);
    return accessToken && refreshToken ? {accessToken, refreshToken} : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Refreshes the player's session, or ends it if the backend rejects the refresh. Ignores calls with an outdated access
 * token, because the session has already been refreshed or has ended.
 */
export class SessionManager {
  private pendingRefreshes = new Map<string, Promise<void>>();
  private lastFailure = {accessToken: '', time: -Infinity};

  constructor(
    private requestTokens: RequestTokens,
    private endSession: EndSession,
  ) {}

  isRefreshing = (accessToken: string) => this.pendingRefreshes.has(accessToken);

  /** Resolves even if the refresh fails. Callers then retry their request with the tokens in the store. */
  async tryToRefresh(accessToken: string) {
    if (!isCurrentSession(accessToken)) return;
    if (this.hasRecentlyFailed(accessToken)) return;
    await (this.pendingRefreshes.get(accessToken) ?? this.startRefresh(accessToken));
  }

  /** Ends the session if the error code means that its token is invalid, not just expired. */
  endIfTokenInvalid(accessToken: string, errorCode: string | undefined) {
    if (errorCode && LOGOUT_ERROR_CODES.includes(errorCode)) {
      this.endIfCurrent(accessToken, `Access token issue, code: [${errorCode}F]`);
    }
  }

  private startRefresh(accessToken: string) {
    const refresh = this.exchangeTokens(accessToken).finally(() => this.pendingRefreshes.delete(accessToken));
    this.pendingRefreshes.set(accessToken, refresh);
    return refresh;
  }

  private async exchangeTokens(accessToken: string) {
    const {refreshToken} = store.getState().authentication;
    const response = await this.requestTokens({accessToken, refreshToken}).catch(() => undefined);
    const isFromBackend = response && !isHtmlResponse(response);

    // Only a 4xx status from the backend ends the session so that an outage doesn't log players out.
    if (isFromBackend && isSessionRejected(response.status)) {
      this.endIfCurrent(accessToken, `Failed to refresh token code: [${response.status}]`);
      return;
    }
    const newTokens = isFromBackend ? parseTokens(response.data) : undefined;
    if (!newTokens) {
      this.saveFailure(accessToken);
      return;
    }
    if (isCurrentSession(accessToken)) store.dispatch(setTokens(newTokens));
  }

  private saveFailure(accessToken: string) {
    this.lastFailure = {accessToken, time: performance.now()};
  }

  private hasRecentlyFailed(accessToken: string) {
    const {lastFailure} = this;
    return lastFailure.accessToken === accessToken && performance.now() - lastFailure.time < retryDelay;
  }

  private endIfCurrent(accessToken: string, reason: string) {
    if (isCurrentSession(accessToken)) this.endSession(reason);
  }
}
