import axios from 'axios';

import type {AppStateName} from '@/platform/appState';
import {EventSourceUtil} from '@/platform/eventStream';
import {NetworkingService} from '@/services/networking/NetworkingService';
import type {ContestStreamConfig} from '@/services/records';
import {dropNulls} from '@/utils/replies';
import {sleep} from '@/utils/timing';

import {areArrayContentsEqual, asBearer, formatInterests, isTokenExpired} from './helpers';
import {forwardedEvents, type EventCallback, type StreamInputs, type StreamKind} from './inputs';
import {res} from './res';

const {ContestEvents, Status} = res;

const reconnectDelay = 300;
const initialHeartbeat = 32_000;
/** Heartbeats may be this late. */
const heartbeatMargin = 2000;
const refreshLimit = 30_000;

const kinds: StreamKind[] = ['group', 'contest', 'clientBackend'];

type Source = ReturnType<typeof EventSourceUtil.create>;
type State = {
  sources: {[Kind in StreamKind]?: Source};
  lastConnectionMs: number;
  heartbeatMs: number;
};
type EventHandler = (event: {data: string}) => void;

function parse(data: string) {
  try {
    return dropNulls(JSON.parse(data));
  } catch {
    return undefined;
  }
}

/**
 * Keeps the event streams open while it runs: renews a token that is about to expire before it connects, and
 * connects again after an error, when the heartbeat stops and when the client comes back to the front.
 */
export class StreamClient {
  private inputs: StreamInputs = {};
  private state: State = {sources: {}, lastConnectionMs: 0, heartbeatMs: initialHeartbeat};
  private isRunning = false;
  private isInBackground = false;
  private watchdog: ReturnType<typeof setTimeout> | undefined;

  start() {
    this.isRunning = true;
    this.state.lastConnectionMs = Date.now();
    this.watchHeartbeat();
    void this.connect();
  }

  stop() {
    this.isRunning = false;
    clearTimeout(this.watchdog);
    this.disconnect();
  }

  /** Most changes wait for the next connection; a first token and other interests don't. */
  update(inputs: StreamInputs) {
    const previous = this.inputs;
    this.inputs = inputs;
    const mustConnect =
      (!previous.accessToken && inputs.accessToken) ||
      !areArrayContentsEqual(previous.groupInterests, inputs.groupInterests) ||
      !areArrayContentsEqual(previous.contestInterests, inputs.contestInterests);
    if (!this.isRunning || !mustConnect) return;
    this.disconnect();
    void this.connect();
  }

  handleAppStateChange = (state: AppStateName) => {
    if (state === Status.Active) {
      this.isInBackground = false;
      this.reconnect();
    }
    if (state === Status.Background) {
      this.isInBackground = true;
      this.disconnect();
    }
  };

  private async connect(): Promise<void> {
    const {accessToken, anonToken, refreshToken, apiUrl} = this.inputs;
    if (!accessToken) return;
    let bearerToken = asBearer(accessToken);
    if (anonToken && refreshToken && apiUrl && isTokenExpired(accessToken)) {
      const renewed = await this.renewToken({accessToken, anonToken, refreshToken, apiUrl});
      if (!this.mayGoOn()) return;
      // The session was renewed elsewhere, or another player has logged in.
      if (this.inputs.accessToken !== accessToken) return this.connect();
      if (renewed) bearerToken = `Bearer ${renewed}`;
    }
    this.open(bearerToken);
  }

  private open(bearerToken: string) {
    const {groupServiceUrl, contestServiceUrl, clientBackendUrl} = this.inputs;
    const {groupInterests, contestInterests, clientBackendInterests} = this.inputs;
    const create = (address: string | undefined, interests: string[] | undefined) =>
      EventSourceUtil.create(address, {bearerToken, interests: formatInterests(interests)});
    const opened = {
      group: create(groupServiceUrl, groupInterests),
      contest: create(contestServiceUrl, contestInterests),
      clientBackend: create(clientBackendUrl, clientBackendInterests),
    };
    for (const kind of kinds) {
      const source = opened[kind];
      if (source) source.onerror = this.handleError;
      for (const [name, handler] of this.handlers[kind]) source?.addEventListener(name, handler);
      // Another connect may have been quicker; the last one stays.
      EventSourceUtil.kill(this.state.sources[kind]);
    }
    this.state.sources = opened;
    this.state.lastConnectionMs = Date.now();
  }

  private disconnect() {
    for (const kind of kinds) {
      const source = this.state.sources[kind];
      for (const [name, handler] of this.handlers[kind]) source?.removeEventListener(name, handler);
      EventSourceUtil.kill(source);
    }
    this.state.sources = {};
  }

  private reconnect = () => {
    const {sources, lastConnectionMs} = this.state;
    for (const kind of kinds) {
      if (sources[kind]) this.inputs.onReconnect?.(kind, Date.now() - lastConnectionMs);
    }
    this.disconnect();
    void this.connect();
  };

  private handleError = async (error: unknown) => {
    const {sources} = this.state;
    this.inputs.onConnectionFailed?.(error, this.inputs, this.state);
    await sleep(reconnectDelay);
    // Streams often fail together. The first to connect again brings them all back; if each of the others broke
    // them off once more, a server that is down would be asked more and more often.
    if (this.mayGoOn() && this.state.sources === sources) this.reconnect();
  };

  /** Asked after each wait, during which the listener or the whole client may have gone from view. */
  private mayGoOn = () => this.isRunning && !this.isInBackground;

  /** Only the next heartbeat sets it again, so silent servers are not asked for ever. */
  private watchHeartbeat() {
    clearTimeout(this.watchdog);
    this.watchdog = setTimeout(this.reconnect, this.state.heartbeatMs);
  }

  private handleContestHeartbeatSSE = () => {
    this.watchHeartbeat();
    if (isTokenExpired(this.inputs.accessToken ?? '')) this.reconnect();
    this.inputs.onContestHeartbeat?.();
  };

  private handleContestConfig: EventHandler = ({data}) => {
    const config: ContestStreamConfig | null | undefined = parse(data);
    const heartbeat = config?.[0]?.heartbeat;
    if (heartbeat) this.state.heartbeatMs = heartbeat + heartbeatMargin;
  };

  private forwardTo =
    (callback: EventCallback): EventHandler =>
    ({data}) => {
      const parsed = parse(data);
      if (parsed !== undefined) this.inputs[callback]?.(parsed);
    };

  private forward = (table: Record<string, EventCallback>) =>
    Object.entries(table).map(([name, callback]): [string, EventHandler] => [name, this.forwardTo(callback)]);

  private handlers: Record<StreamKind, [string, EventHandler][]> = {
    group: this.forward(forwardedEvents.group),
    contest: [
      [ContestEvents.CONFIG, this.handleContestConfig],
      [ContestEvents.HEARTBEAT, this.handleContestHeartbeatSSE],
      ...this.forward(forwardedEvents.contest),
    ],
    clientBackend: this.forward(forwardedEvents.clientBackend),
  };

  /** The new token serves this connection only: the session in the store is renewed by the HTTP client. */
  private async renewToken({
    accessToken,
    anonToken,
    refreshToken,
    apiUrl,
  }: Record<'accessToken' | 'anonToken' | 'refreshToken' | 'apiUrl', string>): Promise<string | undefined> {
    const withoutBearer = (token: string) => token.replace('Bearer ', '');
    try {
      const {data} = await axios.post(
        apiUrl.replace(/\/$/, '') + NetworkingService.SessionEndpoint,
        {
          authentication: {
            type: NetworkingService.AuthenticationType.refresh,
            credentials: {
              refreshToken: withoutBearer(refreshToken),
              accessToken: withoutBearer(accessToken),
            },
          },
        },
        {
          headers: {
            Accept: 'application/json',
            'Content-Type': 'application/json',
            Authorization: asBearer(anonToken),
          },
          timeout: refreshLimit,
          validateStatus: () => true,
        },
      );
      return data?.accessToken;
    } catch {
      return undefined;
    }
  }
}
