/*
 * Runs a sandbox server for tests and provides an HTTP client and a way to look inside nested
 * objects. The hooks own the sandbox through one shared variable, so prepareSandbox must be called
 * where a test file can register hooks, and the functions it returns work only once the first hook
 * has run. A request passes from a logged-in player's function through call, which adds the
 * server's URL, to sendRequest. visitAll and listValues don't need the server.
 */
import {request as startRequest} from 'node:http';

import {createLocationToken} from './location';
import {startSandbox, type Sandbox} from './server';
import {sharedPassword} from './world/players';

type HttpResponse = {status: number; headers: Record<string, string>; body: any};

type Options = {token?: string; headers?: Record<string, string>; body?: unknown};

/** Sends the body as JSON unless it's a string or a buffer. */
export const sendRequest = (
  url: string,
  method: string,
  path: string,
  {token, headers, body}: Options = {},
) =>
  new Promise<HttpResponse>((resolve, reject) => {
    // Raw bodies are sent unchanged and get no content type, so a test that sends JSON text as a
    // string has to pass that header itself.
    const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
    // The caller's headers are spread last, so they override the token and the content type if
    // their names are also in lower case.
    const request = startRequest(
      url + path,
      {
        method,
        headers: {
          ...(token && {authorization: `Bearer ${token}`}),
          ...(body !== undefined && !isRaw && {'content-type': 'application/json'}),
          ...headers,
        },
      },
      response => {
        // Chunks are joined before decoding because a character of several bytes can be split
        // between two chunks.
        const chunks: Buffer[] = [];
        response.on('data', chunk => chunks.push(chunk));
        response.on('end', () => {
          const text = Buffer.concat(chunks).toString();
          // An empty body stays an empty string even if its type is JSON, since JSON.parse would
          // throw on it.
          const isJSON = response.headers['content-type']?.includes('json') && text;
          resolve({
            status: response.statusCode!,
            headers: response.headers as Record<string, string>,
            body: isJSON ? JSON.parse(text) : text,
          });
        });
      },
    );
    // Only failures of the request itself reject. Responses such as 404 resolve, so that tests can
    // check their status.
    request.on('error', reject);
    request.end(isRaw || body === undefined ? body : JSON.stringify(body));
  });

type VisitValue = (path: string, value: unknown, parent: object, key: PropertyKey) => void;

/** Visits all properties of an object and its nested objects, maps, and sets. Handles circular references. */
export function visitAll(root: object, visit: VisitValue) {
  // The root counts as visited from the start, so a reference back to it is reported but not
  // walked again.
  const visited = new Set<object>([root]);
  const queue: [string, object][] = [['', root]];
  // The loop also reaches items that are pushed while it runs, which makes this a breadth-first
  // walk.
  for (const [path, item] of queue) {
    // Members of a map or set get paths such as ".players.members.0". Map keys are not reported,
    // and the visitor receives a temporary parent instead of the collection.
    const parent = item instanceof Map || item instanceof Set ? {members: [...item.values()]} : item;
    for (const key of Reflect.ownKeys(parent)) {
      const value = Reflect.get(parent, key);
      const valuePath = `${path}.${String(key)}`;
      visit(valuePath, value, parent, key);
      // The visitor has already seen this reference. Only the walk into the object is skipped, so
      // an object's contents appear once, under the first path found.
      if (typeof value !== 'object' || value === null || visited.has(value)) continue;
      visited.add(value);
      queue.push([valuePath, value]);
    }
  }
}

/** Returns a line such as ".players.0.username: Ann" for each nested value. Useful for comparing objects. */
export function listValues(root: object) {
  const lines: string[] = [];
  visitAll(root, (path, value) => {
    // Objects and null give a line with the path alone.
    lines.push(typeof value === 'object' ? path : `${path}: ${String(value)}`);
  });
  return lines;
}

/** Starts a sandbox for a test file and resets it before each test. Checks all balances after each test. */
export function prepareSandbox() {
  let sandbox: Sandbox;
  beforeAll(async () => {
    sandbox = await startSandbox();
  });
  afterAll(() => sandbox.close());
  beforeEach(() => sandbox.control.reset());
  afterEach(() => expect(sandbox.control.readOnlyWorld.findWrongBalances()).toEqual([]));

  const call = (method: string, path: string, options?: Options) =>
    sendRequest(sandbox.url, method, path, options);

  /** Logs in a seeded player, such as "ann", and returns functions that send requests as this player. */
  async function logIn(name: string) {
    const {status, body} = await call('POST', '/api/v1/sessions', {
      body: {
        authentication: {
          type: 'password',
          credentials: {email: `${name}@example.test`, password: sharedPassword},
        },
        eventInfo: {},
      },
    });
    expect(status).toBe(200);
    const session = body as {accessToken: string; refreshToken: string; userId: string};
    // The location token is only a default: a test that passes its own headers replaces it and
    // must add "xpoint" again if the request needs it.
    const createRequestFunction =
      (method: string) =>
      async (
        path: string,
        requestBody?: unknown,
        headers: Record<string, string> = {xpoint: createLocationToken('NJ')},
      ) =>
        call(method, path, {token: session.accessToken, body: requestBody, headers});
    const get = createRequestFunction('GET');
    return {
      ...session,
      get,
      post: createRequestFunction('POST'),
      patch: createRequestFunction('PATCH'),
      put: createRequestFunction('PUT'),
      delete: createRequestFunction('DELETE'),
      balance: async () =>
        (await get(`/api/v1/wallet/user/${session.userId}/balance`)).body.currentBalance as number,
    };
  }

  // The sandbox is returned through a function because the variable is still unset when
  // prepareSandbox returns.
  return {call, logIn, sandbox: () => sandbox};
}

export type LoggedInPlayer = Awaited<ReturnType<ReturnType<typeof prepareSandbox>['logIn']>>;
