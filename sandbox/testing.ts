import {request as send} from 'node:http';

import {createLocationToken} from './location';
import {startSandbox, type Sandbox} from './server';
import {sharedPassword} from './world/players';

export type HttpReply = {status: number; headers: Record<string, string>; body: any};

type Options = {token?: string; headers?: Record<string, string>; body?: unknown};

/** One request over the wire; bodies that are no text travel as JSON. */
export const sendRequest = (
  url: string,
  method: string,
  path: string,
  {token, headers, body}: Options = {},
) =>
  new Promise<HttpReply>((resolve, reject) => {
    const isText = typeof body === 'string' || Buffer.isBuffer(body);
    const request = send(
      url + path,
      {
        method,
        headers: {
          ...(token && {authorization: `Bearer ${token}`}),
          ...(body !== undefined && !isText && {'content-type': 'application/json'}),
          ...headers,
        },
      },
      response => {
        const chunks: Buffer[] = [];
        response.on('data', chunk => chunks.push(chunk));
        response.on('end', () => {
          const text = Buffer.concat(chunks).toString();
          const isJSON = response.headers['content-type']?.includes('json') && text;
          resolve({
            status: response.statusCode!,
            headers: response.headers as Record<string, string>,
            body: isJSON ? JSON.parse(text) : text,
          });
        });
      },
    );
    request.on('error', reject);
    request.end(isText || body === undefined ? body : JSON.stringify(body));
  });

type Visit = (path: string, value: unknown, holder: object, key: PropertyKey) => void;

/** Tells of every value that can be reached, the members of maps and sets included, each record once. */
export function visitAll(root: object, visit: Visit) {
  const known = new Set<object>([root]);
  const waiting: [string, object][] = [['', root]];
  for (const [path, holder] of waiting) {
    const members = holder instanceof Map || holder instanceof Set ? {members: [...holder.values()]} : holder;
    for (const key of Reflect.ownKeys(members)) {
      const value = Reflect.get(members, key);
      const place = `${path}.${String(key)}`;
      visit(place, value, members, key);
      if (typeof value !== 'object' || value === null || known.has(value)) continue;
      known.add(value);
      waiting.push([place, value]);
    }
  }
}

/** Everything that a world holds, line by line. */
export function listValues(root: object) {
  const content: string[] = [];
  visitAll(root, (path, value) => {
    content.push(typeof value === 'object' ? path : `${path}: ${String(value)}`);
  });
  return content;
}

/** A sandbox for a test file, as new before each test; whatever a test does, no cent may go missing. */
export function prepareSandbox() {
  let sandbox: Sandbox;
  beforeAll(async () => {
    sandbox = await startSandbox();
  });
  afterAll(() => sandbox.close());
  beforeEach(() => sandbox.control.reset());
  afterEach(() => expect(sandbox.control.worldToRead.auditMoney()).toEqual([]));

  const call = (method: string, path: string, options?: Options) =>
    sendRequest(sandbox.url, method, path, options);

  /** A seeded player with a session, by the name that their e-mail address begins with. */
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
    const as =
      (method: string) =>
      async (
        path: string,
        body?: unknown,
        headers: Record<string, string> = {xpoint: createLocationToken('NJ')},
      ) =>
        call(method, path, {token: session.accessToken, body, headers});
    const session = body as {accessToken: string; refreshToken: string; userId: string};
    const get = as('GET');
    return {
      ...session,
      get,
      post: as('POST'),
      patch: as('PATCH'),
      put: as('PUT'),
      delete: as('DELETE'),
      balance: async () =>
        (await get(`/api/v1/wallet/user/${session.userId}/balance`)).body.currentBalance as number,
    };
  }

  return {call, logIn, sandbox: () => sandbox};
}

export type LoggedInPlayer = Awaited<ReturnType<ReturnType<typeof prepareSandbox>['logIn']>>;
