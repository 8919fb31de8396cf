import type {IncomingHttpHeaders} from 'node:http';

import type {StreamPayloads} from '@/realtime/events';

import {createSession} from './hosts/sessions';
import type {Change} from './patch';
import {Refusal} from './refusal';
import {matchPath, type Routes} from './routing';
import type {Streams} from './streams';
import {World} from './world';
import type {Behaviour} from './world/behaviour';
import {hour, minute, second} from './world/clock';

export type SeenRequest = {
  method: string;
  path: string;
  environment?: string;
  /** A list where a name was given more than once. */
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
};

/** What a route does instead of its own answer; without a status it answers as usual, after the delay. */
export type StagedAnswer = {
  status?: number;
  /** A refusal that brings none gets the usual one. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Laid over the usual answer, member by member. */
  change?: Change;
  delay?: number;
  /** Carries the request out so many milliseconds after the staged answer, as a server behind a hasty gateway does. */
  goesOn?: number;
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
const says = ({query, body}: SeenRequest, where: Record<string, unknown>) =>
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
  requests: SeenRequest[] = [];
  /** How many requests are kept waiting on purpose. */
  held = 0;
  private staged: {method: string; path: string; answer: StagedAnswer; left: number}[] = [];
  private madeWorld?: World;
  private isWorldUsed = false;
  /** Milliseconds from a request to its reply that a network adds, as between players and servers. */
  distance: number;

  constructor(
    private liveStreams: Streams,
    private ownDistance = 0,
  ) {
    this.distance = ownDistance;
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
      this.liveStreams.follow(this.madeWorld);
    }
    return this.madeWorld;
  }

  /** Lets happen what is due by now. */
  beat() {
    this.madeWorld?.clock.catchUp();
  }

  /** Chooses the next answer of a route, whose path may hold parameters: `/api/v1/entries/:id`. */
  next(method: string, path: string, chosen: StagedAnswer) {
    const {status = 200} = chosen;
    const refusal = {code: `core.${status}`, message: 'Refused on purpose', status};
    const answer = status < 400 ? chosen : {body: refusal, ...chosen};
    this.staged.push({method, path, answer, left: answer.times ?? 1});
  }

  /** Moves the sandbox away from its players: every reply comes so many milliseconds later. */
  latency(distance: number) {
    this.distance = distance;
  }

  /** Every route answers as usual again. */
  calm() {
    this.staged = [];
  }

  /** What a route was asked so far; takes parameters as well. */
  seen(method: string, path: string) {
    return this.requests.filter(request => request.method === method && matchPath(path, request.path));
  }

  take(request: SeenRequest) {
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

  async hold(pause: Promise<void>) {
    this.held += 1;
    await pause;
    this.held -= 1;
  }

  /** A session of the player with this name, as a log-in gives it. */
  logIn(name: string) {
    const {accounts} = this.worldToRead;
    // An address with the player's name goes on working after a change of that name.
    const player = accounts.withEmail(`${name}@example.test`) ?? accounts.withUsername(name);
    if (!player) {
      const names = this.worldToRead.players.flatMap(({username, situation}) =>
        situation ? [username] : [],
      );
      throw new Refusal(404, 'core.6', `There is no player "${name}". There are:\n${names.join('\n')}`);
    }
    return createSession(player, this.worldToRead);
  }

  /** Moves the world ahead, with all that happens meanwhile. */
  clock({hours = 0, minutes = 0, seconds = 0}: Duration) {
    this.world.clock.forward(hours * hour + minutes * minute + seconds * second);
  }

  /** Changes what is up to others: whether entries and deposits go through, how long sessions hold, where wheels stop. */
  behave(behaviour: Partial<Behaviour>) {
    Object.assign(this.world.behaviour, behaviour);
  }

  /** Changes what the next fetches of the configuration get, as an operator would. */
  configuration(change: Change) {
    this.world.changeConfiguration(change);
  }

  /** Plays an entry's games to their end, with the result that is asked for. */
  settle({entryId, outcome}: {entryId: string; outcome: 'win' | 'lose' | 'tie'}) {
    this.world.settle(entryId, outcome);
  }

  /** Moves the odds of a question, and the milestones of squads with its athlete. */
  reprice({questionId, factor}: {questionId: string; factor: number}) {
    const question = this.world.questions.find(questionId);
    if (!question) throw new Error(`There is no question ${questionId}`);
    this.world.questions.reprice(question, factor);
  }

  /** Lets the odds move a little, and milestones with them, as they do all the time outside of tests. */
  drift() {
    this.world.questions.drift();
  }

  /** Sends a live event although nothing has happened. */
  emit<Name extends keyof StreamPayloads>(name: Name, data: StreamPayloads[Name]) {
    this.world.events.tell(name, data);
  }

  streams(trouble: StreamTrouble) {
    if (trouble === 'drop') this.liveStreams.drop();
    else if (trouble === 'garble') this.liveStreams.garble();
    else this.liveStreams.silence(trouble === 'silence');
  }

  /** Begins anew, with all as it was at the start. */
  reset() {
    this.requests = [];
    this.staged = [];
    this.distance = this.ownDistance;
    if (this.isWorldUsed) this.madeWorld = undefined;
    this.isWorldUsed = false;
    this.liveStreams.silence(false);
  }

  routes: Routes = {
    'GET /__control': () => ({requests: this.requests, wrongBalances: this.worldToRead.auditMoney()}),
    'GET /__control/sessions/:name': ({params}) => this.logIn(params.name!),
    'POST /__control': ({body}) => {
      if (body.reset) this.reset();
      if (body.next) this.next(body.next.method, body.next.path, body.next);
      if (body.configuration) this.configuration(body.configuration);
      if (body.behave) this.behave(body.behave);
      if (body.clock) this.clock(body.clock);
      if (body.settle) this.settle(body.settle);
      if (body.reprice) this.reprice(body.reprice);
      if (body.drift) this.drift();
      if (body.emit) this.emit(body.emit.name, body.emit.data ?? {});
      if (body.streams) this.streams(body.streams);
      if (body.latency !== undefined) this.latency(body.latency);
      return {};
    },
  };
}
