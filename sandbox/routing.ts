import type {IncomingHttpHeaders} from 'node:http';

import type {World} from './world';

export type SandboxRequest = {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** JSON bodies arrive parsed, all others as text. */
  body: any;
  /** The values of the route's `:names`, decoded. */
  params: Record<string, string>;
  /** The environment whose API host was asked; other hosts have none. */
  environment?: string;
  /** Address under which the client reached the sandbox; every host that the client is told about is here. */
  origin: string;
};

export type Reply = {status: number; body?: unknown; headers?: Record<string, string>};

/** What a route gives back is the body of a 200; `reply` says more, a thrown `Refusal` says no. */
export type Handler = (request: SandboxRequest, world: World) => unknown;
export type Routes = Record<`${'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'} /${string}`, Handler>;

class StatedReply {
  constructor(readonly reply: Reply) {}
}

export const reply = (status: number, body?: unknown, headers?: Record<string, string>) =>
  new StatedReply({status, body, headers});

/** The backend's way to refuse: a code that the client looks texts up by. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = 'Refused',
  ) {
    super(message);
  }
}

type Route = {method: string; segments: string[]; handler: Handler};

const segmentsOf = (path: string) => path.split('/').filter(Boolean);
const isParameter = (segment: string) => segment.startsWith(':');
const shapeOf = ({segments}: Route) => segments.map(segment => Number(isParameter(segment))).join('');

export function createRouter(tables: Routes[]) {
  const routes: Route[] = tables
    .flatMap(table => Object.entries(table))
    .map(([name, handler]) => {
      const [method = '', path = ''] = name.split(' ');
      return {method, segments: segmentsOf(path), handler};
    })
    // "/users/emails" stands before "/users/:id": a literal segment wins over a parameter at the same place.
    .sort((a, b) => (shapeOf(a) < shapeOf(b) ? -1 : 1));

  return function findRoute(method: string, path: string) {
    const asked = segmentsOf(path);
    const route = routes.find(
      ({method: routeMethod, segments}) =>
        routeMethod === method &&
        segments.length === asked.length &&
        segments.every((segment, i) => isParameter(segment) || segment === asked[i]),
    );
    if (!route) return undefined;
    const params = Object.fromEntries(
      route.segments.flatMap((segment, i) =>
        isParameter(segment) ? [[segment.slice(1), decodeURIComponent(asked[i]!)]] : [],
      ),
    );
    return {handler: route.handler, params};
  };
}

export async function answer(handler: Handler, request: SandboxRequest, world: World): Promise<Reply> {
  try {
    const result = await handler(request, world);
    return result instanceof StatedReply
      ? result.reply
      : {status: result === undefined ? 204 : 200, body: result};
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    const {status, code, message} = failure;
    return {status, body: {code, message, status}};
  }
}
