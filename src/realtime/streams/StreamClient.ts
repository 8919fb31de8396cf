import type {AppStateName} from '@/platform/appState';
import {EventSourceUtil, type EventStreamSource} from '@/platform/eventStream';
import type {ContestStreamConfig} from '@/services/records';
import {dropNulls} from '@/utils/replies';
import {sleep} from '@/utils/timing';

import {sseEventEmitter} from '../emitters';
import {REALTIME_EVENTS, streamEvents, type RealtimeEvents, type StreamName} from '../events';
import {asBearer, formatInterests, isTokenExpired} from './helpers';

const reconnectDelay = 300;
const initialHeartbeat = 32_000;
/** Heartbeats may be this late. */
const heartbeatMargin = 2000;

const names: StreamName[] = ['contest', 'clientBackend'];

export type StreamInputs = {
  /** A stream without an address is left out. */
  urls: {[Name in StreamName]?: string};
  /** What each stream is to carry. */
  interests?: {[Name in StreamName]?: string[]};
  accessToken?: string;
  /** Has a token renewed that is about to expire, and gives the one that holds then. */
  renewToken?: (accessToken: string) => Promise<string>;
};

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
  private watchdog: ReturnType<typeof setTimeout> | undefined;

  start() {
    this.isRunning = true;
    this.lastConnection = Date.now();
    this.watchHeartbeat();
    void this.connect();
  }

  stop() {
    this.isRunning = false;
    clearTimeout(this.watchdog);
    this.disconnect();
  }

  /** Changes wait for the next connection, but for a first token. */
  update(inputs: StreamInputs) {
    const isFirstToken = !this.inputs.accessToken && inputs.accessToken;
    this.inputs = inputs;
    if (isFirstToken) void this.connect();
  }

  handleAppStateChange = (state: AppStateName) => {
    if (state === 'inactive') return;
    this.isInBackground = state === 'background';
    if (this.isInBackground) this.disconnect();
    else this.reconnect();
  };

  handleBackOnline = () => this.reconnect();

  private async connect() {
    const {accessToken, renewToken} = this.inputs;
    if (!accessToken || !this.isWanted()) return;
    let token = accessToken;
    if (renewToken && isTokenExpired(accessToken)) {
      token = await renewToken(accessToken);
      if (!this.isWanted()) return;
    }
    this.open(asBearer(token));
  }

  private open(bearerToken: string) {
    const {urls, interests} = this.inputs;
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
        if (hasGap && !opening.size) sseEventEmitter.emit(REALTIME_EVENTS.RESTORED, performance.now());
      };
      source.onerror = this.handleError;
      for (const [event, handler] of this.handlers[name]) source.addEventListener(event, handler);
      return source;
    };
    // Another connect may have been quicker; the last one stays.
    this.disconnect();
    this.sources = {contest: create('contest'), clientBackend: create('clientBackend')};
    this.lastConnection = Date.now();
    this.hasConnected = true;
  }

  private disconnect() {
    for (const name of names) EventSourceUtil.kill(this.sources[name]);
    this.sources = {};
  }

  private reconnect = () => {
    for (const name of names) {
      if (!this.sources[name]) continue;
      sseEventEmitter.emit(REALTIME_EVENTS.RECONNECT, name, Date.now() - this.lastConnection);
    }
    this.disconnect();
    void this.connect();
  };

  private handleError = async (error: unknown) => {
    const {sources} = this;
    sseEventEmitter.emit(REALTIME_EVENTS.DISCONNECT, error);
    await sleep(reconnectDelay);
    // Streams often fail together. The first to connect again brings them all back; if each of the others broke
    // them off once more, a server that is down would be asked more and more often.
    if (this.sources === sources) this.reconnect();
  };

  /** The listener or the whole client may have gone from view. */
  private isWanted = () => this.isRunning && !this.isInBackground;

  /** Only the next heartbeat sets it again, so silent servers are not asked for ever. */
  private watchHeartbeat() {
    clearTimeout(this.watchdog);
    this.watchdog = setTimeout(this.reconnect, this.heartbeat);
  }

  private handleHeartbeat = () => {
    this.watchHeartbeat();
    if (isTokenExpired(this.inputs.accessToken ?? '')) this.reconnect();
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
      if (parsed !== undefined) sseEventEmitter.emit(name, parsed);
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
