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

export type ReceivedRequest = {
  method: string;
  path: string;
  environment?: string;
  /** A list where a name was given more than once. */
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
};

/** What a route does instead of its own answer; without a status it answers as usual, after the delay. */
export type ResponseMock = {
  status?: number;
  /** A refusal that brings none gets the usual one. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Laid over the usual answer, member by member. */
  change?: Change;
  delay?: number;
  /** Carries the request out so many milliseconds after the staged answer, as a server behind a hasty gateway does. */
  processAfter?: number;
  /** Breaks the connection off. */
  drop?: boolean;
  /** Breaks the connection off after the request has been carried out. */
  dropAfter?: boolean;
  /** Accepts the request and never answers. */
  silent?: boolean;
  /** Never answers, after the request has been carried out. */
  silentAfter?: boolean;
  /** Only for requests with these values in their query or body, such as `{operationName: 'Leaderboard', page: 2}`. */
  where?: Record<string, unknown>;
  /** How many requests it holds for; 1 when left out. */
  times?: number;
};

export type Duration = {hours?: number; minutes?: number; seconds?: number};

export type StreamTrouble = 'drop' | 'silence' | 'speak' | 'garble';

/** A query holds nothing but text, and perhaps several values of one name. */
const says = ({query, body}: ReceivedRequest, where: Record<string, unknown>) =>
  Object.entries(where).every(([name, value]) => {
    const asked = query[name];
    if (asked !== undefined) return [asked].flat().includes(String(value));
    return (body as Record<string, unknown> | null | undefined)?.[name] === value;
  });

/**
 * How tests steer the sandbox: in the same process by these methods, from elsewhere by `POST /__control` with the
 * method's name and its argument, such as `{"clock": {"hours": 3}}`.
 */
export class Control {
  requests: ReceivedRequest[] = [];
  /** How many requests are kept waiting on purpose. */
  delayedRequestCount = 0;
  private staged: {method: string; path: string; answer: ResponseMock; left: number}[] = [];
  private madeWorld?: World;
  private isWorldUsed = false;
  /** Milliseconds from a request to its reply that a network adds, as between players and servers. */
  networkDelay: number;

  constructor(
    private liveStreams: Streams,
    private ownDistance = 0,
  ) {
    this.networkDelay = ownDistance;
  }

  /** Taken to change something, so a reset begins another one. */
  get world() {
    this.isWorldUsed = true;
    return this.worldToRead;
  }

  /** A world has a long past to live through: it is made when it is first needed, and kept until somebody changes it. */
  get worldToRead() {
    if (!this.madeWorld) {
      this.madeWorld = new World();
      this.liveStreams.forwardEvents(this.madeWorld);
    }
    return this.madeWorld;
  }

  /** Lets happen what is due by now. */
  runDueEvents() {
    this.madeWorld?.clock.runDueEvents();
  }

  /** Chooses the next answer of a route, whose path may hold parameters: `/api/v1/entries/:id`. */
  mockNextResponse(method: string, path: string, chosen: ResponseMock) {
    const {status = 200} = chosen;
    const refusal = {code: `core.${status}`, message: 'Refused on purpose', status};
    const answer = status < 400 ? chosen : {body: refusal, ...chosen};
    this.staged.push({method, path, answer, left: answer.times ?? 1});
  }

  /** Moves the sandbox away from its players: every reply comes so many milliseconds later. */
  setLatency(distance: number) {
    this.networkDelay = distance;
  }

  /** Every route answers as usual again. */
  clearResponseMocks() {
    this.staged = [];
  }

  /** What a route was asked so far; takes parameters as well. */
  getRequests(method: string, path: string) {
    return this.requests.filter(request => request.method === method && matchPath(path, request.path));
  }

  receiveRequest(request: ReceivedRequest) {
    if (request.path.startsWith('/__control')) return undefined;
    this.requests.push(request);
    const staged = this.staged.find(
      ({method, path, left, answer}) =>
        left > 0 &&
        method === request.method &&
        matchPath(path, request.path) &&
        says(request, answer.where ?? {}),
    );
    if (staged) staged.left -= 1;
    return staged?.answer;
  }

  async delayRequest(pause: Promise<void>) {
    this.delayedRequestCount += 1;
    await pause;
    this.delayedRequestCount -= 1;
  }

  /** A session of the player with this name, as a log-in gives it. */
  logIn(name: string) {
    const {accounts} = this.worldToRead;
    // An address with the player's name goes on working after a change of that name.
    const player = accounts.findByEmail(`${name}@example.test`) ?? accounts.findByUsername(name);
    if (!player) {
      const names = this.worldToRead.players.flatMap(({username, situation}) =>
        situation ? [username] : [],
      );
      throw new ApiError(404, 'core.6', `There is no player "${name}". There are:\n${names.join('\n')}`);
    }
    return createSession(player, this.worldToRead);
  }

  /** Moves the world ahead, with all that happens meanwhile. */
  advanceClock({hours = 0, minutes = 0, seconds = 0}: Duration) {
    this.world.clock.advance(hours * hour + minutes * minute + seconds * second);
  }

  /** Changes what is up to others: whether entries and deposits go through, how long sessions hold, where wheels stop. */
  setBehavior(behaviour: Partial<Behavior>) {
    Object.assign(this.world.behavior, behaviour);
  }

  /** Changes what the next fetches of the configuration get, as an operator would. */
  changeConfiguration(change: Change) {
    this.world.changeConfiguration(change);
  }

  /** Plays an entry's games to their end, with the result that is asked for. */
  settle({entryId, outcome}: {entryId: string; outcome: 'win' | 'lose' | 'tie'}) {
    this.world.settle(entryId, outcome);
  }

  /** Moves the odds of a question, and the milestones of squads with its athlete. */
  changeOdds({questionId, factor}: {questionId: string; factor: number}) {
    const question = this.world.questions.find(questionId);
    if (!question) throw new Error(`There is no question ${questionId}`);
    this.world.questions.changeOdds(question, factor);
  }

  /** Lets the odds move a little, and milestones with them, as they do all the time outside of tests. */
  driftOdds() {
    this.world.questions.driftOdds();
  }

  /** Sends a live event although nothing has happened. */
  emit<Name extends keyof StreamPayloads>(name: Name, data: StreamPayloads[Name]) {
    this.world.events.emit(name, data);
  }

  disruptStreams(trouble: StreamTrouble) {
    if (trouble === 'drop') this.liveStreams.disconnectAll();
    else if (trouble === 'garble') this.liveStreams.sendInvalidJson();
    else this.liveStreams.setSilent(trouble === 'silence');
  }

  /** Begins anew, with all as it was at the start. */
  reset() {
    this.requests = [];
    this.staged = [];
    this.networkDelay = this.ownDistance;
    if (this.isWorldUsed) this.madeWorld = undefined;
    this.isWorldUsed = false;
    this.liveStreams.setSilent(false);
  }

  routes: Routes = {
    'GET /__control': () => ({requests: this.requests, wrongBalances: this.worldToRead.auditMoney()}),
    'GET /__control/sessions/:name': ({params}) => this.logIn(params.name!),
    'POST /__control': ({body}) => {
      if (body.reset) this.reset();
      if (body.next) this.mockNextResponse(body.next.method, body.next.path, body.next);
      if (body.configuration) this.changeConfiguration(body.configuration);
      if (body.behave) this.setBehavior(body.behave);
      if (body.clock) this.advanceClock(body.clock);
      if (body.settle) this.settle(body.settle);
      if (body.reprice) this.changeOdds(body.reprice);
      if (body.drift) this.driftOdds();
      if (body.emit) this.emit(body.emit.name, body.emit.data ?? {});
      if (body.streams) this.disruptStreams(body.streams);
      if (body.latency !== undefined) this.setLatency(body.latency);
      return {};
    },
  };
}
