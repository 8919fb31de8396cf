import type {IncomingHttpHeaders} from 'node:http';

import type {StreamPayloads} from '@/realtime/events';

import {createSession} from './hosts/sessions';
import type {Change} from './patch';
import {ApiError} from './apiError';
import {matchPath, type Routes} from './routing';
import type {Streams} from './streams';
import {World} from './world';
import type {Behavior} from './world/behavior';
import {hour, minute, second} from './world/clock';

type ReceivedRequest = {
  method: string;
  path: string;
  environment?: string;
  /** If a parameter is repeated, its value is an array. */
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
};

/** Changes the response of a route. With `status`, `drop`, or `silent`, the sandbox doesn't process the request. */
export type ResponseMock = {
  status?: number;
  /** Defaults to a generic error if `status` is 400 or higher. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Merged into the body of the regular response. */
  change?: Change;
  /** Milliseconds to wait before the request is processed or the mocked response is sent. */
  delay?: number;
  /**
   * Milliseconds to wait between sending the mocked response and processing the request. Simulates a gateway that times
   * out while the server keeps working.
   */
  processAfter?: number;
  /** Closes the connection without processing the request. */
  drop?: boolean;
  /** Processes the request, then closes the connection without a response. */
  dropAfter?: boolean;
  /** Keeps the connection open without processing the request or sending a response. */
  silent?: boolean;
  /** Processes the request, then keeps the connection open without a response. */
  silentAfter?: boolean;
  /** Limits the mock to requests with these query parameters or body fields, such as `{page: 2}`. */
  where?: Record<string, unknown>;
  /** Number of requests that the mock applies to. Defaults to 1. */
  times?: number;
};

export type Duration = {hours?: number; minutes?: number; seconds?: number};

type StreamDisruption =
  /** Disconnects all streams. */
  | 'drop'
  /** Stops all events and heartbeats, but keeps the streams connected. */
  | 'silence'
  /** Ends the silence. */
  | 'speak'
  /** Sends events with invalid JSON. */
  | 'garble';

function matchesValues({query, body}: ReceivedRequest, values: Record<string, unknown>) {
  return Object.entries(values).every(([name, value]) => {
    const parameter = query[name];
    // Query parameters are always strings, but `values` may contain numbers.
    if (parameter !== undefined) return [parameter].flat().includes(String(value));
    return (body as Record<string, unknown> | null | undefined)?.[name] === value;
  });
}

/**
 * Lets tests control the sandbox. Tests in the same process call the methods directly.
 *
 * Other processes send a `POST /__control` request. Its body maps method names to arguments, for example
 * `{"advanceClock": {"hours": 3}}`. In these requests, `mockNextResponse` and `emit` take their arguments as a single
 * object.
 */
export class Control {
  requests: ReceivedRequest[] = [];
  /** Number of requests that a `delay`, `silent`, or `silentAfter` mock is currently holding back. */
  delayedRequestCount = 0;
  /** Simulated round-trip time in milliseconds. */
  latency: number;
  private responseMocks: {method: string; path: string; mock: ResponseMock; remainingUses: number}[] = [];
  private currentWorld?: World;
  private mayWorldHaveChanged = false;

  constructor(
    private eventStreams: Streams,
    private defaultLatency = 0,
  ) {
    this.latency = defaultLatency;
  }

  /** The simulated data. Use `readOnlyWorld` if you only read it so that `reset` doesn't have to recreate it. */
  get world() {
    this.mayWorldHaveChanged = true;
    return this.readOnlyWorld;
  }

  get readOnlyWorld() {
    if (!this.currentWorld) {
      this.currentWorld = new World();
      this.eventStreams.forwardEvents(this.currentWorld);
    }
    return this.currentWorld;
  }

  /** Runs scheduled events that are due, such as the start of a game. */
  runDueEvents() {
    this.currentWorld?.clock.runDueEvents();
  }

  /** Mocks the next response of a route. The path may contain parameters, such as `/api/v1/entries/:id`. */
  mockNextResponse(method: string, path: string, mock: ResponseMock) {
    const {status = 200} = mock;
    const errorBody = {code: `core.${status}`, message: 'Refused on purpose', status};
    const mockWithBody = status < 400 ? mock : {body: errorBody, ...mock};
    this.responseMocks.push({method, path, mock: mockWithBody, remainingUses: mock.times ?? 1});
  }

  setLatency(latency: number) {
    this.latency = latency;
  }

  clearResponseMocks() {
    this.responseMocks = [];
  }

  /** Returns the requests that a route has received. The path may contain parameters. */
  getRequests(method: string, path: string) {
    return this.requests.filter(request => request.method === method && matchPath(path, request.path));
  }

  /** Records a request and returns its mock, if there is one. */
  receiveRequest(request: ReceivedRequest) {
    if (request.path.startsWith('/__control')) return undefined;
    this.requests.push(request);
    const match = this.responseMocks.find(
      ({method, path, mock, remainingUses}) =>
        remainingUses > 0 &&
        method === request.method &&
        matchPath(path, request.path) &&
        matchesValues(request, mock.where ?? {}),
    );
    if (!match) return undefined;
    match.remainingUses -= 1;
    return match.mock;
  }

  /** Counts the request as delayed until the promise resolves. */
  async delayRequest(promise: Promise<void>) {
    this.delayedRequestCount += 1;
    await promise;
    this.delayedRequestCount -= 1;
  }

  /** Creates a session for a seeded player, such as "ann". */
  logIn(name: string) {
    const {accounts} = this.readOnlyWorld;
    // Search by email address first, because tests can change usernames.
    const player = accounts.findByEmail(`${name}@example.test`) ?? accounts.findByUsername(name);
    if (!player) {
      const seededPlayers = this.readOnlyWorld.players.filter(({situation}) => situation);
      const names = seededPlayers.map(({username}) => username).join('\n');
      throw new ApiError(404, 'core.6', `There is no player "${name}". There are:\n${names}`);
    }
    return createSession(player, this.readOnlyWorld);
  }

  /** Advances the simulated time and runs all events that become due. */
  advanceClock({hours = 0, minutes = 0, seconds = 0}: Duration) {
    this.world.clock.advance(hours * hour + minutes * minute + seconds * second);
  }

  /** Changes how the backend and external services behave, such as the outcome of deposits. */
  setBehavior(behavior: Partial<Behavior>) {
    Object.assign(this.world.behavior, behavior);
  }

  /** Merges a change into the remote configuration that the app fetches. */
  changeConfiguration(change: Change) {
    this.world.changeConfiguration(change);
  }

  /** Forces the outcome of an entry, and advances the clock to the end of its games. */
  settle({entryId, outcome}: {entryId: string; outcome: 'win' | 'lose' | 'tie'}) {
    this.world.settle(entryId, outcome);
  }

  /** Multiplies a question's payouts by `factor`. For squad questions, changes the milestones of their squads instead. */
  changeOdds({questionId, factor}: {questionId: string; factor: number}) {
    const question = this.world.questions.find(questionId);
    if (!question) throw new Error(`There is no question ${questionId}`);
    this.world.questions.changeOdds(question, factor);
  }

  /** Changes the odds of a recently picked question. Outside of tests, this happens every few seconds. */
  driftOdds() {
    this.world.questions.driftOdds();
  }

  /** Sends a live event without changing the simulated data. */
  emit<Name extends keyof StreamPayloads>(name: Name, data: StreamPayloads[Name]) {
    this.world.events.emit(name, data);
  }

  disruptStreams(disruption: StreamDisruption) {
    if (disruption === 'drop') this.eventStreams.disconnectAll();
    else if (disruption === 'garble') this.eventStreams.sendInvalidJson();
    else this.eventStreams.setSilent(disruption === 'silence');
  }

  /** Restores the initial data and settings, and clears recorded requests and mocks. */
  reset() {
    this.requests = [];
    this.responseMocks = [];
    this.latency = this.defaultLatency;
    if (this.mayWorldHaveChanged) this.currentWorld = undefined;
    this.mayWorldHaveChanged = false;
    this.eventStreams.setSilent(false);
  }

  routes: Routes = {
    'GET /__control': () => ({
      requests: this.requests,
      wrongBalances: this.readOnlyWorld.findWrongBalances(),
    }),
    'GET /__control/sessions/:name': ({params}) => this.logIn(params.name!),
    'POST /__control': ({body}) => {
      const {mockNextResponse: mock, emit: event} = body;
      if (body.reset) this.reset();
      if (mock) this.mockNextResponse(mock.method, mock.path, mock);
      if (body.changeConfiguration) this.changeConfiguration(body.changeConfiguration);
      if (body.setBehavior) this.setBehavior(body.setBehavior);
      if (body.advanceClock) this.advanceClock(body.advanceClock);
      if (body.settle) this.settle(body.settle);
      if (body.changeOdds) this.changeOdds(body.changeOdds);
      if (body.driftOdds) this.driftOdds();
      if (event) this.emit(event.name, event.data ?? {});
      if (body.disruptStreams) this.disruptStreams(body.disruptStreams);
      if (body.setLatency !== undefined) this.setLatency(body.setLatency);
      return {};
    },
  };
}
