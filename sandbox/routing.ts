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
  /** Parsed JSON, a buffer for multipart forms, or a string for other content types. */
  body: any;
  /** Decoded values of the route's `:parameters`. */
  params: Record<string, string>;
  /** Environment from the URL, such as "production". Only requests to the API host have one. */
  environment?: string;
  /** Origin of the sandbox, for URLs in responses. */
  origin: string;
  /**
   * Origin of PayPal's approval page. Must differ from `origin`, because the app ignores redirects within the same
   * origin.
   */
  approvalOrigin: string;
  signedInPlayer?: Player;
  /** Like `signedInPlayer`, but throws a 401 error if no one is signed in. */
  readonly player: Player;
  /** The player from the route's `:userId` parameter. Only operators can access other players. */
  readonly owner: Player;
};

/** Starts writing to an open connection. Returns a function that stops it. */
export type Stream = (connection: {write: (text: string) => void; end: () => void}) => () => void;

export type RouteResponse = {
  status: number;
  body?: unknown;
  headers?: Record<string, string>;
  stream?: Stream;
};

export type Handler = (request: SandboxRequest, world: World) => unknown;

/**
 * Maps the routes of a host to their handlers:
 *
 *     'GET /api/v1/cups/:cupId': ({params, player}, {cups}) => ({cup: cups.find(params.cupId, player)}),
 *
 * The returned value becomes the body of a 200 response, and undefined becomes a 204 response. Use `createResponse` for
 * other statuses or headers, and throw an `ApiError` for errors.
 */
export type Routes = Record<`${'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'} /${string}`, Handler>;

/** Distinguishes complete responses from plain response bodies. Handlers can return either. */
class ExplicitResponse {
  constructor(readonly response: RouteResponse) {}
}

export const createResponse = (status: number, body?: unknown, headers?: Record<string, string>) =>
  new ExplicitResponse({status, body, headers});

export const createHtmlResponse = (html: string) =>
  createResponse(200, html, {'content-type': 'text/html; charset=utf-8'});

export const createStreamResponse = (stream: Stream) =>
  new ExplicitResponse({status: 200, headers: {'content-type': 'text/event-stream'}, stream});

const createSessionEndedError = () => new ApiError(401, 'core.1', 'The session has ended');

/** Returns undefined if no one is signed in. The app then sends an anonymous token. */
function findSignedInPlayer(authorization: string | undefined, world: World) {
  const token = parseToken(authorization?.replace(/^Bearer /, '') ?? '');
  if (typeof token?.exp === 'number' && token.exp * 1000 <= Date.now()) throw createSessionEndedError();
  if (token?.type !== 'access') return undefined;
  const player = world.accounts.find(String(token.userId));
  if (!player) throw createSessionEndedError();
  return player;
}

export function checkOperator({player}: Pick<SandboxRequest, 'player'>, code = 'core.4') {
  if (!player.roles.includes('admin')) throw new ApiError(403, code, 'For operators');
}

/** Returns the app's edition, such as "zarn_dfs". */
export const getEdition = (headers: IncomingHttpHeaders) => headers['x-product-id']?.toString();

/** Parses `name[]=a&name[]=b` and `name=a&name=b`. */
export function getListParameter(query: URLSearchParams, name: string) {
  const list = query.getAll(`${name}[]`);
  return list.length ? list : query.getAll(name);
}

/** Parses `name=a,b`. */
export const getIdsParameter = (query: URLSearchParams, name: string) =>
  (query.get(name) ?? '').split(',').filter(Boolean);

const splitPath = (path: string) => path.split('/');
const isParameter = (segment: string) => segment.startsWith(':');

/** Returns the values of the pattern's `:parameters`, or undefined if the path doesn't match the pattern. */
export function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const patternSegments = splitPath(pattern);
  const pathSegments = splitPath(path);
  if (patternSegments.length !== pathSegments.length) return undefined;
  const isMatch = patternSegments.every((segment, i) =>
    isParameter(segment) ? pathSegments[i] !== '' : segment === pathSegments[i],
  );
  if (!isMatch) return undefined;
  return Object.fromEntries(
    patternSegments.flatMap((segment, i) =>
      isParameter(segment) ? [[segment.slice(1), decodeURIComponent(pathSegments[i]!)]] : [],
    ),
  );
}

/** Returns a string with a 1 for each parameter and a 0 for each literal segment, such as "01" for "/users/:id". */
const getSortKey = (pattern: string) =>
  splitPath(pattern)
    .map(segment => Number(isParameter(segment)))
    .join('');

export function createRouter(tables: Routes[]) {
  const routes = tables
    .flatMap(table => Object.entries(table))
    .map(([name, handler]) => {
      const [method = '', pattern = ''] = name.split(' ');
      return {method, pattern, handler, sortKey: getSortKey(pattern)};
    })
    // Match literal segments before parameters: "/users/emails" comes before "/users/:id".
    .sort((a, b) => (a.sortKey < b.sortKey ? -1 : 1));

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
  request: Omit<SandboxRequest, 'signedInPlayer' | 'player' | 'owner'>,
  world: World,
): Promise<RouteResponse> {
  try {
    const signedInPlayer = findSignedInPlayer(request.headers.authorization, world);
    const session = {
      signedInPlayer,
      get player() {
        if (!signedInPlayer) throw createSessionEndedError();
        return signedInPlayer;
      },
      get owner() {
        const {userId} = request.params;
        if (userId === session.player.id) return session.player;
        checkOperator(session);
        const otherPlayer = world.accounts.find(userId);
        if (!otherPlayer) throw new ApiError(404, 'core.6', 'No such player');
        return otherPlayer;
      },
    };
    const result = await handler(Object.assign(session, request), world);
    if (result instanceof ExplicitResponse) return result.response;
    return {status: result === undefined ? 204 : 200, body: result};
  } catch (failure) {
    if (!(failure instanceof ApiError)) throw failure;
    const {status, code, message} = failure;
    return {status, body: {code, message, status}};
  }
}
