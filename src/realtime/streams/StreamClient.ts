import {STATUS_CODES} from '@/constants/networking';
import type {AppStateName} from '@/platform/appState';
import {EventSourceUtil, type EventStreamSource} from '@/platform/eventStream';
import {isConnected} from '@/platform/network';
import type {ContestStreamConfig} from '@/services/records';
import {dropNulls} from '@/utils/dropNulls';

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

  private sources: {[Name in StreamName]?: EventStreamSource} = {};
  /** Incremented to cancel pending token refreshes and retries. */
  private connectionId = 0;
  private hasOpenedStreams = false;
  private openedAt = 0;
  /** From `performance.now()`. Undefined until all streams are connected. */
  private connectedAt: number | undefined;

  private backoff = new RetryBackoff();
  private retryTimer: ReturnType<typeof setTimeout> | undefined;

  private heartbeatTimer: ReturnType<typeof setTimeout> | undefined;
  private heartbeatTimeout = initialHeartbeatTimeout;
  /** False after a heartbeat timeout. Otherwise, a server without heartbeats would cause endless reconnects. */
  private isHeartbeatRequired = true;

  private streamToken = '';
  /**
   * A token that still looks expired after a refresh, because the refresh failed or the device's clock is wrong. Using
   * it anyway prevents endless refreshes.
   */
  private acceptedExpiredToken = '';
  /** Connection attempts left before a 401 response triggers another token refresh. */
  private attemptsBeforeRefresh = 0;

  start() {
    this.isRunning = true;
    void this.connect();
  }

  stop() {
    this.isRunning = false;
    this.disconnect();
  }

  /** Sets the inputs for the next connection. Connects immediately if there was no access token before. */
  update(inputs: StreamInputs) {
    const isFirstToken = !this.inputs.accessToken && inputs.accessToken;
    this.inputs = inputs;
    if (isFirstToken) void this.connect();
  }

  handleAppStateChange = (state: AppStateName) => {
    if (state === 'inactive') {
      if (this.appStatus === 'active') this.appStatus = 'covered';
      return;
    }
    const wasCovered = this.appStatus === 'covered';
    this.appStatus = state;
    if (state === 'background') this.disconnect();
    else if (!wasCovered) this.reconnectNow();
  };

  /** Reconnects without waiting for the next retry. */
  reconnectNow = () => {
    this.backoff.reset();
    this.attemptsBeforeRefresh = 0;
    this.reconnect();
  };

  private reconnect({isHeartbeatRequired = true, rejectedToken = ''} = {}) {
    this.isHeartbeatRequired = isHeartbeatRequired;
    for (const name of streamNames) {
      if (!this.sources[name]) continue;
      sseEventEmitter.emit(REALTIME_EVENTS.RECONNECT, name, Date.now() - this.openedAt);
    }
    this.disconnect();
    void this.connect(rejectedToken);
  }

  private disconnect() {
    this.connectionId += 1;
    clearTimeout(this.heartbeatTimer);
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.connectedAt = undefined;
    for (const name of streamNames) EventSourceUtil.kill(this.sources[name]);
    this.sources = {};
  }

  /** Opens the streams. Refreshes the access token first if it has expired or was rejected. */
  private async connect(rejectedToken = '') {
    const {accessToken, refreshAccessToken} = this.inputs;
    if (!accessToken || !this.isRunning || this.appStatus === 'background') return;
    const needsRefresh = rejectedToken || this.isExpired(accessToken);
    if (!needsRefresh || !refreshAccessToken) {
      this.openStreams(accessToken);
      return;
    }

    this.connectionId += 1;
    const {connectionId} = this;
    this.attemptsBeforeRefresh = attemptsPerRefresh;
    const newToken = await refreshAccessToken(rejectedToken || accessToken);
    this.acceptedExpiredToken = isTokenExpired(newToken) ? newToken : '';
    if (connectionId !== this.connectionId) return;
    if (newToken === rejectedToken) this.scheduleRetry();
    else this.openStreams(newToken);
  }

  private isExpired(token: string) {
    return token !== this.acceptedExpiredToken && isTokenExpired(token);
  }

  private openStreams(token: string) {
    this.disconnect();
    const isReopening = this.hasOpenedStreams;
    const connectingStreams = new Set<StreamName>();
    for (const name of streamNames) {
      const source = EventSourceUtil.create(this.inputs.urls[name], {
        bearerToken: toBearerToken(token),
        interests: formatInterests(this.inputs.interests?.[name]),
      });
      if (!source) continue;
      this.sources[name] = source;
      connectingStreams.add(name);
      source.onopen = () => {
        connectingStreams.delete(name);
        if (name === 'contest') this.restartHeartbeatTimer();
        if (connectingStreams.size > 0) return;
        this.connectedAt = performance.now();
        this.attemptsBeforeRefresh = 0;
        if (isReopening) sseEventEmitter.emit(REALTIME_EVENTS.RESTORED, this.connectedAt);
      };
      source.onerror = this.handleError;
      if (name === 'contest') source.addEventListener('config', this.handleConfig);
      for (const eventName of Object.values<StreamEventName>(streamEvents[name])) {
        source.addEventListener(eventName, ({data}) => this.handleEvent(eventName, data));
      }
    }
    this.hasOpenedStreams = true;
    this.openedAt = Date.now();
    this.streamToken = token;
    this.attemptsBeforeRefresh -= 1;
    this.restartHeartbeatTimer();
  }

  private restartHeartbeatTimer() {
    clearTimeout(this.heartbeatTimer);
    if (!this.isHeartbeatRequired) return;
    const handleTimeout = () => this.reconnect({isHeartbeatRequired: false});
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
    if (this.isExpired(this.inputs.accessToken ?? '')) this.reconnect();
    sseEventEmitter.emit(REALTIME_EVENTS.HEARTBEAT);
  }

  private handleError = (error: unknown) => {
    sseEventEmitter.emit(REALTIME_EVENTS.DISCONNECT, error);
    // Refresh a rejected token even if it looks valid, because the device's clock may be wrong.
    const canRefreshToken = this.inputs.refreshAccessToken && this.attemptsBeforeRefresh <= 0;
    if (isUnauthorized(error) && canRefreshToken) {
      this.reconnect({rejectedToken: this.streamToken});
      return;
    }
    // Another stream has already scheduled a retry for all streams.
    if (this.retryTimer) return;
    if (this.connectedAt !== undefined) this.backoff.recordConnection(performance.now() - this.connectedAt);
    this.acceptedExpiredToken = '';
    clearTimeout(this.heartbeatTimer);
    this.scheduleRetry();
  };

  private scheduleRetry() {
    const {connectionId} = this;
    this.retryTimer = setTimeout(async () => {
      const isOnline = await isConnected();
      if (connectionId !== this.connectionId) return;
      if (isOnline) this.reconnect();
      // Normally, `reconnectNow` runs when the device comes back online. Keep retrying in case that event is missed.
      else this.scheduleRetry();
    }, this.backoff.nextDelay());
  }
}
