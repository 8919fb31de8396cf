import type {IncomingHttpHeaders} from 'node:http';

import type {Routes} from './routing';
import type {World} from './world';

export type SeenRequest = {
  method: string;
  path: string;
  environment?: string;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
};

/** What a route does instead of its own answer; without a status it answers as usual, after the delay. */
export type StagedAnswer = {
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  delay?: number;
  /** Breaks the connection off. */
  drop?: boolean;
  /** Accepts the request and never answers. */
  silent?: boolean;
  /** How many requests it holds for; 1 when left out. */
  times?: number;
};

/** How tests steer the sandbox: in the same process by these methods, from elsewhere by `POST /__control`. */
export class Control {
  requests: SeenRequest[] = [];
  private staged: {method: string; path: string; answer: StagedAnswer; left: number}[] = [];

  constructor(private world: World) {}

  next(method: string, path: string, answer: StagedAnswer) {
    this.staged.push({method, path, answer, left: answer.times ?? 1});
  }

  seen(method: string, path: string) {
    return this.requests.filter(request => request.method === method && request.path === path);
  }

  take(request: SeenRequest) {
    if (request.path === '/__control') return undefined;
    this.requests.push(request);
    const staged = this.staged.find(
      ({method, path, left}) => left > 0 && method === request.method && path === request.path,
    );
    if (staged) staged.left -= 1;
    return staged?.answer;
  }

  reset() {
    this.requests = [];
    this.staged = [];
    this.world.reset();
  }

  routes: Routes = {
    'GET /__control': () => ({requests: this.requests}),
    'POST /__control': ({body}) => {
      if (body.reset) this.reset();
      if (body.next) this.next(body.next.method, body.next.path, body.next);
      if (body.configuration) this.world.changeConfiguration(body.configuration);
      return {};
    },
  };
}
