import {STATUS_CODES} from '@/constants/networking';
import type {AppStateName} from '@/platform/appState';
import {EventSourceUtil, type EventStreamSource} from '@/platform/eventStream';
import {isConnected} from '@/platform/network';
import type {ContestStreamConfig} from '@/services/records';
import {dropNulls} from '@/utils/responses';
import {addJitter} from '@/utils/timing';

import {sseEventEmitter} from '../emitters';
import {REALTIME_EVENTS, streamEvents, type RealtimeEvents, type StreamName} from '../events';
import {toBearerToken, formatInterests, isTokenExpired} from './helpers';

/** In milliseconds. What breaks is tried again at once; what stays broken less and less often. */
const firstPause = 300;
const secondPause = 1000;
/** With what chance adds, a minute. */
const longestPause = 40_000;
/** Who takes connections only to drop them sooner than this isn't well yet. */
const provenTime = 5000;

/** A renewal that has not helped is tried again after so many refusals. */
const triesPerRenewal = 8;

const initialHeartbeat = 32_000;
/** Heartbeats may be this late. */
const heartbeatMargin = 2000;

type Timer = ReturnType<typeof setTimeout> | undefined;

const names: StreamName[] = ['contest', 'clientBackend'];

export type StreamInputs = {
  /** A stream without an address is left out. */
  urls: {[Name in StreamName]?: string};
  /** What each stream is to carry. */
  interests?: {[Name in StreamName]?: string[]};
  accessToken?: string;
  /** Has a token renewed that is about to expire or was refused, and gives the one that holds then. */
  refreshAccessToken?: (accessToken: string) => Promise<string>;
};

const getRetryDelay = (failures: number) =>
  failures ? addJitter(Math.min(secondPause * 2 ** (failures - 1), longestPause)) : firstPause;

const isUnauthorized = (error: unknown) => Object(error).status === STATUS_CODES.NOT_AUTHORIZED;

function parse(data: string) {
  try {
    return dropNulls(JSON.parse(data));
  } catch {
    return undefined;
  }
}

/**
 * Keeps the event streams open while it runs, and hands on what they bring. It connects again after an error, when the
 * heartbeat stops, and when the client comes back to the front or the device to the network.
 */
export class StreamClient {
  private inputs: StreamInputs = {urls: {}};
  private sources: {[Name in StreamName]?: EventStreamSource} = {};
  private lastConnection = 0;
  private hasConnected = false;
  private heartbeat = initialHeartbeat;
  private isRunning = false;
  private isInBackground = false;
  /** By a dialog of the system, beneath which the streams stay open. */
  private isCovered = false;
  private watchdog: Timer;
  private nextTry: Timer;
  /** In a row. */
  private failures = 0;
  private shortConnections = 0;
  private openSince: number | undefined;
  private attempts = 0;
  /** Silent servers are not asked for ever: what was opened because of a silence is watched from its first heartbeat on. */
  private isAfterSilence = false;
  /** Expired although it was to be renewed: the device's clock is wrong, or the session has to wait for its server. */
  private doubtfulToken = '';
  /** With which the streams were last opened. */
  private token = '';
  /** Endless unless there was one that has not helped yet. */
  private triesSinceRenewal = Infinity;

  start() {
    this.isRunning = true;
    this.lastConnection = Date.now();
    void this.connect();
  }

  stop() {
    this.isRunning = false;
    this.disconnect();
  }

  /** Changes wait for the next connection, but for a first token. */
  update(inputs: StreamInputs) {
    const isFirstToken = !this.inputs.accessToken && inputs.accessToken;
    this.inputs = inputs;
    if (isFirstToken) void this.connect();
  }

  handleAppStateChange = (state: AppStateName) => {
    const wasCovered = this.isCovered;
    this.isCovered = state === 'inactive' && !this.isInBackground;
    if (state === 'inactive') return;
    this.isInBackground = state === 'background';
    if (this.isInBackground) this.disconnect();
    else if (!wasCovered) this.startOver();
  };

  handleBackOnline = () => this.startOver();

  private startOver() {
    this.failures = 0;
    this.shortConnections = 0;
    this.triesSinceRenewal = Infinity;
    this.reconnect();
  }

  private async connect(refusedToken = '') {
    const {accessToken, refreshAccessToken} = this.inputs;
    if (!accessToken || !this.isWanted()) return;
    let token = accessToken;
    if (refreshAccessToken && (refusedToken || this.hasExpired(accessToken))) {
      this.attempts += 1;
      const attempt = this.attempts;
      this.triesSinceRenewal = 0;
      token = await refreshAccessToken(refusedToken || accessToken);
      this.doubtfulToken = isTokenExpired(token) ? token : '';
      // The device may have gone to the background meanwhile, or another attempt may have begun.
      if (attempt !== this.attempts) return;
      if (token === refusedToken) return this.tryLater();
    }
    this.open(token);
  }

  private open(token: string) {
    const {urls, interests} = this.inputs;
    const bearerToken = toBearerToken(token);
    const hasGap = this.hasConnected;
    const opening = new Set<StreamName>();
    const create = (name: StreamName) => {
      const source = EventSourceUtil.create(urls[name], {
        bearerToken,
        interests: formatInterests(interests?.[name]),
      });
      if (!source) return undefined;
      opening.add(name);
      source.onopen = () => {
        opening.delete(name);
        if (name === 'contest') this.watchHeartbeat();
        if (opening.size) return;
        this.openSince = performance.now();
        this.triesSinceRenewal = Infinity;
        if (hasGap) sseEventEmitter.emit(REALTIME_EVENTS.RESTORED, this.openSince);
      };
      source.onerror = this.handleError;
      for (const [event, handler] of this.handlers[name]) source.addEventListener(event, handler);
      return source;
    };
    this.disconnect();
    this.sources = {contest: create('contest'), clientBackend: create('clientBackend')};
    this.lastConnection = Date.now();
    this.hasConnected = true;
    this.token = token;
    this.triesSinceRenewal += 1;
    this.watchHeartbeat();
  }

  private disconnect() {
    this.attempts += 1;
    clearTimeout(this.watchdog);
    clearTimeout(this.nextTry);
    this.nextTry = undefined;
    this.openSince = undefined;
    for (const name of names) EventSourceUtil.kill(this.sources[name]);
    this.sources = {};
  }

  private reconnect({isAfterSilence = false, refusedToken = ''} = {}) {
    this.isAfterSilence = isAfterSilence;
    for (const name of names) {
      if (!this.sources[name]) continue;
      sseEventEmitter.emit(REALTIME_EVENTS.RECONNECT, name, Date.now() - this.lastConnection);
    }
    this.disconnect();
    void this.connect(refusedToken);
  }

  private handleError = (error: unknown) => {
    sseEventEmitter.emit(REALTIME_EVENTS.DISCONNECT, error);
    // The device's clock may be behind: only servers know for certain whether a token has expired.
    if (
      isUnauthorized(error) &&
      this.inputs.refreshAccessToken &&
      this.triesSinceRenewal >= triesPerRenewal
    ) {
      return this.reconnect({refusedToken: this.token});
    }
    // Streams often fail together. The first to fail decides when all of them are opened again.
    if (this.nextTry) return;
    if (this.openSince !== undefined) {
      const isProven = performance.now() - this.openSince >= provenTime;
      this.failures = isProven ? 0 : this.shortConnections;
      this.shortConnections = isProven ? 0 : this.shortConnections + 1;
    }
    this.doubtfulToken = '';
    clearTimeout(this.watchdog);
    this.tryLater();
  };

  private tryLater() {
    const {attempts} = this;
    this.nextTry = setTimeout(async () => {
      // That the device is back is told by itself, and asked for here in case it wasn't.
      const isOffline = !(await isConnected());
      if (attempts !== this.attempts) return;
      if (isOffline) this.tryLater();
      else this.reconnect();
    }, getRetryDelay(this.failures));
    this.failures += 1;
  }

  /** The listener or the whole client may have gone from view. */
  private isWanted = () => this.isRunning && !this.isInBackground;

  private hasExpired = (token: string) => token !== this.doubtfulToken && isTokenExpired(token);

  private watchHeartbeat() {
    clearTimeout(this.watchdog);
    if (this.isAfterSilence) return;
    this.watchdog = setTimeout(() => this.reconnect({isAfterSilence: true}), this.heartbeat);
  }

  private handleHeartbeat = () => {
    this.isAfterSilence = false;
    this.watchHeartbeat();
    if (this.hasExpired(this.inputs.accessToken ?? '')) this.reconnect();
    sseEventEmitter.emit(REALTIME_EVENTS.HEARTBEAT);
  };

  private handleConfig = ({data}: {data: string}) => {
    const config: ContestStreamConfig | null | undefined = parse(data);
    const heartbeat = config?.[0]?.heartbeat;
    if (heartbeat) this.heartbeat = heartbeat + heartbeatMargin;
  };

  private forward = (name: Exclude<keyof RealtimeEvents, 'heartbeat'>) => {
    const handler = ({data}: {data: string}) => {
      const parsed = parse(data);
      if (parsed !== undefined) sseEventEmitter.emit(name, parsed ?? {});
    };
    return [name, handler] as const;
  };

  private handlers = (() => {
    const {HEARTBEAT, ...contest} = streamEvents.contest;
    return {
      contest: [
        ['config', this.handleConfig] as const,
        [HEARTBEAT, this.handleHeartbeat] as const,
        ...Object.values(contest).map(this.forward),
      ],
      clientBackend: Object.values(streamEvents.clientBackend).map(this.forward),
    };
  })();
}
