import {STATUS_CODES} from '@/constants/networking';
import type {AppStateName} from '@/platform/appState';
import {EventSourceUtil, type EventStreamSource} from '@/platform/eventStream';
import {isConnected} from '@/platform/network';
import type {ContestStreamConfig} from '@/services/records';
import {dropNulls} from '@/utils/dropNulls';
import {sleep} from '@/utils/timing';

import {sseEventEmitter} from '../emitters';
import {REALTIME_EVENTS, streamEvents, type StreamEventName, type StreamName} from '../events';
import {formatInterests, isTokenExpired, toBearerToken} from './helpers';
import {RetryBackoff} from './RetryBackoff';

/** Timeout in milliseconds. Used until the server sends its heartbeat interval. */
const initialHeartbeatTimeout = 32_000;
/** Tolerance in milliseconds. Added to the server's heartbeat interval, because heartbeats can arrive late. */
const heartbeatTolerance = 2000;

/** Number of connection attempts between token refreshes while the server keeps rejecting the token. */
const attemptsPerRefresh = 8;

const streamNames: StreamName[] = ['contest', 'clientBackend'];

export type StreamInputs = {
  /** Streams without a URL stay closed. */
  urls: {[Name in StreamName]?: string};
  /** The topics that each stream subscribes to. */
  interests?: {[Name in StreamName]?: string[]};
  accessToken?: string;
  /** Refreshes an expired or rejected token. Must resolve to the current token, even if the refresh fails. */
  refreshAccessToken?: (accessToken: string) => Promise<string>;
};

const isUnauthorized = (error: unknown) => Object(error).status === STATUS_CODES.NOT_AUTHORIZED;

/** Returns undefined for invalid JSON. */
function parseEventData(data: string) {
  try {
    return dropNulls(JSON.parse(data));
  } catch {
    return undefined;
  }
}

/**
 * Keeps the event streams open and emits their events through `sseEventEmitter`. Reconnects after errors and missed
 * heartbeats, and when the app returns to the foreground or comes back online.
 */
export class StreamClient {
  private inputs: StreamInputs = {urls: {}};
  private isRunning = false;
  /** `covered`: inactive but visible, for example behind a system dialog. The streams stay open. */
  private appStatus: 'active' | 'covered' | 'background' = 'active';

  /** Aborting it cancels pending retries and token refreshes. */
  private connection = new AbortController();
  private backoff = new RetryBackoff();
  private sources = new Map<StreamName, EventStreamSource>();
  /** From `Date.now()`. 0 until the streams open for the first time. */
  private openedAt = 0;
  /** From `performance.now()`. Undefined until all streams are connected. */
  private connectedAt: number | undefined;

  private heartbeatTimer: ReturnType<typeof setTimeout> | undefined;
  private heartbeatTimeout = initialHeartbeatTimeout;
  /** False after a heartbeat timeout. Otherwise, a server without heartbeats would cause endless reconnects. */
  private isHeartbeatRequired = true;

  /**
   * A token that still looks expired after a refresh, because the refresh failed or the device's clock is wrong. Using
   * it anyway prevents endless refreshes.
   */
  private acceptedExpiredToken = '';
  /** Connection attempts left before a 401 response triggers another token refresh. */
  private attemptsBeforeRefresh = 0;

  start() {
    this.isRunning = true;
    this.resetConnection();
  }

  stop() {
    this.isRunning = false;
    this.resetConnection();
  }

  /** Sets the inputs for the next connection. Connects immediately if there was no access token before. */
  update(inputs: StreamInputs) {
    const isFirstToken = !this.inputs.accessToken && inputs.accessToken;
    this.inputs = inputs;
    if (isFirstToken) this.resetConnection();
  }

  handleAppStateChange = (state: AppStateName) => {
    if (state === 'inactive') {
      if (this.appStatus === 'active') this.appStatus = 'covered';
      return;
    }
    const wasCovered = this.appStatus === 'covered';
    this.appStatus = state;
    if (state === 'background') this.resetConnection();
    else if (!wasCovered) this.reconnectNow();
  };

  /** Reconnects without waiting for the next retry. */
  reconnectNow = () => {
    this.backoff.reset();
    this.attemptsBeforeRefresh = 0;
    this.resetConnection();
  };

  /** Closes the streams. Then reopens them, unless the client was stopped or the app is in the background. */
  private resetConnection({isHeartbeatRequired = true, rejectedToken = ''} = {}) {
    this.connection.abort();
    this.closeStreams();
    if (!this.canConnect()) return;
    this.isHeartbeatRequired = isHeartbeatRequired;
    this.connection = new AbortController();
    void this.stayConnected(this.connection.signal, rejectedToken);
  }

  private canConnect() {
    return this.isRunning && this.appStatus !== 'background';
  }

  /** Opens the streams, and reopens them after each failure, until the signal is aborted. */
  private async stayConnected(signal: AbortSignal, rejectedToken: string) {
    while (this.inputs.accessToken) {
      const {accessToken, refreshAccessToken} = this.inputs;
      let token = accessToken;
      const needsRefresh = rejectedToken || this.isExpired(accessToken);
      if (needsRefresh && refreshAccessToken) {
        this.attemptsBeforeRefresh = attemptsPerRefresh;
        token = await refreshAccessToken(rejectedToken || accessToken);
        this.acceptedExpiredToken = isTokenExpired(token) ? token : '';
        if (signal.aborted) return;
      }

      const hasRefreshFailed = token === rejectedToken;
      if (!hasRefreshFailed) await new Promise<void>(resolve => this.openStreams(token, resolve));
      if (signal.aborted) return;

      await this.waitForRetry(signal);
      if (signal.aborted) return;
      this.closeStreams();
      this.isHeartbeatRequired = true;
      rejectedToken = '';
    }
  }

  private isExpired(token: string) {
    return token !== this.acceptedExpiredToken && isTokenExpired(token);
  }

  /** Calls `onFailure` when a stream fails. The other streams stay open. */
  private openStreams(token: string, onFailure: () => void) {
    const isReopening = this.openedAt > 0;
    this.openedAt = Date.now();
    this.attemptsBeforeRefresh -= 1;
    const connectingStreams = new Set<StreamName>();
    for (const name of streamNames) {
      const source = EventSourceUtil.create(this.inputs.urls[name], {
        bearerToken: toBearerToken(token),
        interests: formatInterests(this.inputs.interests?.[name]),
      });
      if (!source) continue;
      this.sources.set(name, source);
      connectingStreams.add(name);
      source.onopen = () => {
        connectingStreams.delete(name);
        if (name === 'contest') this.restartHeartbeatTimer();
        if (connectingStreams.size > 0) return;
        this.connectedAt = performance.now();
        this.attemptsBeforeRefresh = 0;
        if (isReopening) sseEventEmitter.emit(REALTIME_EVENTS.RESTORED, this.connectedAt);
      };
      source.onerror = error => {
        sseEventEmitter.emit(REALTIME_EVENTS.DISCONNECT, error);
        // Refresh a rejected token even if it looks valid, because the device's clock may be wrong.
        const canRefreshToken = this.inputs.refreshAccessToken && this.attemptsBeforeRefresh <= 0;
        if (isUnauthorized(error) && canRefreshToken) {
          this.resetConnection({rejectedToken: token});
          return;
        }
        this.acceptedExpiredToken = '';
        onFailure();
      };
      if (name === 'contest') source.addEventListener('config', this.handleConfig);
      for (const eventName of Object.values<StreamEventName>(streamEvents[name])) {
        source.addEventListener(eventName, ({data}) => this.handleEvent(eventName, data));
      }
    }
    this.restartHeartbeatTimer();
  }

  private restartHeartbeatTimer() {
    clearTimeout(this.heartbeatTimer);
    if (!this.isHeartbeatRequired) return;
    const handleTimeout = () => this.resetConnection({isHeartbeatRequired: false});
    this.heartbeatTimer = setTimeout(handleTimeout, this.heartbeatTimeout);
  }

  private handleConfig = ({data}: {data: string}) => {
    const config: ContestStreamConfig | null | undefined = parseEventData(data);
    const heartbeatInterval = config?.[0]?.heartbeat;
    if (heartbeatInterval) this.heartbeatTimeout = heartbeatInterval + heartbeatTolerance;
  };

  private handleEvent(name: StreamEventName, data: string) {
    if (name === REALTIME_EVENTS.HEARTBEAT) {
      this.handleHeartbeat();
      return;
    }
    const payload = parseEventData(data);
    if (payload !== undefined) sseEventEmitter.emit(name, payload ?? {});
  }

  private handleHeartbeat() {
    this.isHeartbeatRequired = true;
    this.restartHeartbeatTimer();
    if (this.isExpired(this.inputs.accessToken ?? '')) this.resetConnection();
    sseEventEmitter.emit(REALTIME_EVENTS.HEARTBEAT);
  }

  /** Waits longer after each failure, and until the device is online. */
  private async waitForRetry(signal: AbortSignal) {
    clearTimeout(this.heartbeatTimer);
    if (this.connectedAt !== undefined) this.backoff.recordConnection(performance.now() - this.connectedAt);
    do {
      await sleep(this.backoff.nextDelay());
      if (signal.aborted) return;
      // Normally, `reconnectNow` runs when the device comes back online. Keep checking in case that event is missed.
    } while (!(await isConnected()) && !signal.aborted);
  }

  private closeStreams() {
    clearTimeout(this.heartbeatTimer);
    this.connectedAt = undefined;
    for (const [name, source] of this.sources) {
      EventSourceUtil.kill(source);
      const elapsedTime = Date.now() - this.openedAt;
      if (this.canConnect()) sseEventEmitter.emit(REALTIME_EVENTS.RECONNECT, name, elapsedTime);
    }
    this.sources.clear();
  }
}
