import type {IncomingHttpHeaders} from 'node:http';

import {ApiError} from './apiError';
import {parseToken} from './tokens';
import type {World} from './world';
import type {Player} from './world/players';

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
  /** The same for the one page that must lie on another origin than the rest. */
  approvalOrigin: string;
  /** Who asks; nobody on requests of visitors. */
  visitor?: Player;
  /** Who asks, on routes for players alone: reading it refuses everybody else. */
  readonly player: Player;
  /** Whose account the route's `:userId` names: one's own, or anybody's for operators. */
  readonly owner: Player;
};

/** Writes to an open connection until the returned function is called. */
export type Stream = (connection: {write: (text: string) => void; end: () => void}) => () => void;

export type RouteResponse = {
  status: number;
  body?: unknown;
  headers?: Record<string, string>;
  stream?: Stream;
};

export type Handler = (request: SandboxRequest, world: World) => unknown;

/**
 * The routes of a host, each in one place:
 *
 *     'GET /api/v1/cups/:cupId': ({params, player}, {cups}) => ({cup: cups.find(params.cupId, player)}),
 *
 * What a handler gives back is the body of a 200, nothing a 204; `reply` says more, and a thrown `Refusal` says no.
 */
export type Routes = Record<`${'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'} /${string}`, Handler>;

class StatedReply {
  constructor(readonly reply: RouteResponse) {}
}

export const createResponse = (status: number, body?: unknown, headers?: Record<string, string>) =>
  new StatedReply({status, body, headers});

export const createHtmlResponse = (html: string) =>
  createResponse(200, html, {'content-type': 'text/html; charset=utf-8'});

export const createStreamResponse = (stream: Stream) =>
  new StatedReply({status: 200, headers: {'content-type': 'text/event-stream'}, stream});

const sessionEnded = () => new ApiError(401, 'core.1', 'The session has ended');

/** The player whom the bearer token names. Visitors carry a token that names nobody. */
function findVisitor(authorization: string | undefined, world: World) {
  const token = parseToken(authorization?.replace(/^Bearer /, '') ?? '');
  if (typeof token?.exp === 'number' && token.exp * 1000 <= Date.now()) throw sessionEnded();
  if (token?.type !== 'access') return undefined;
  const player = world.accounts.find(String(token.userId));
  if (!player) throw sessionEnded();
  return player;
}

/** Stops everybody but operators. */
export function checkOperator({player}: Pick<SandboxRequest, 'player'>, code = 'core.4') {
  if (!player.roles.includes('admin')) throw new ApiError(403, code, 'For operators');
}

/** The edition of the client that asks. */
export const getEdition = (headers: IncomingHttpHeaders) => headers['x-product-id']?.toString();

/** Lists arrive as `name[]=a&name[]=b`. */
export function getListParameter(query: URLSearchParams, name: string) {
  const list = query.getAll(`${name}[]`);
  return list.length ? list : query.getAll(name);
}

/** Ids arrive as one text with commas. */
export const getIdsParameter = (query: URLSearchParams, name: string) =>
  (query.get(name) ?? '').split(',').filter(Boolean);

const segmentsOf = (path: string) => path.split('/').filter(Boolean);
const isParameter = (segment: string) => segment.startsWith(':');

/** The values of a pattern's `:names` when the path fits it. */
export function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const [expected, given] = [segmentsOf(pattern), segmentsOf(path)];
  const fits =
    expected.length === given.length &&
    expected.every((segment, i) => isParameter(segment) || segment === given[i]);
  if (!fits) return undefined;
  return Object.fromEntries(
    expected.flatMap((segment, i) =>
      isParameter(segment) ? [[segment.slice(1), decodeURIComponent(given[i]!)]] : [],
    ),
  );
}

const shapeOf = (pattern: string) =>
  segmentsOf(pattern)
    .map(segment => Number(isParameter(segment)))
    .join('');

export function createRouter(tables: Routes[]) {
  const routes = tables
    .flatMap(table => Object.entries(table))
    .map(([name, handler]) => {
      const [method = '', pattern = ''] = name.split(' ');
      return {method, pattern, handler, shape: shapeOf(pattern)};
    })
    // "/users/emails" stands before "/users/:id": a literal segment wins over a parameter at the same place.
    .sort((a, b) => (a.shape < b.shape ? -1 : 1));

  return function findRoute(method: string, path: string) {
    for (const {pattern, handler, ...route} of routes) {
      const params = route.method === method ? matchPath(pattern, path) : undefined;
      if (params) return {handler, params};
    }
    return undefined;
  };
}

export async function handleRequest(
  handler: Handler,
  request: Omit<SandboxRequest, 'visitor' | 'player' | 'owner'>,
  world: World,
): Promise<RouteResponse> {
  try {
    const visitor = findVisitor(request.headers.authorization, world);
    const session = {
      visitor,
      get player() {
        if (!visitor) throw sessionEnded();
        return visitor;
      },
      get owner() {
        const {userId} = request.params;
        if (userId === session.player.id) return session.player;
        checkOperator(session);
        const other = world.accounts.find(userId);
        if (!other) throw new ApiError(404, 'core.6', 'No such player');
        return other;
      },
    };
    const result = await handler(Object.assign(session, request), world);
    return result instanceof StatedReply
      ? result.reply
      : {status: result === undefined ? 204 : 200, body: result};
  } catch (failure) {
    if (!(failure instanceof ApiError)) throw failure;
    const {status, code, message} = failure;
    return {status, body: {code, message, status}};
  }
}
