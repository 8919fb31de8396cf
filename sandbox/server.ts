/*
 * Answers the app's requests from simulated data, using one listener for two servers that differ
 * only in their port. A request passes through body parsing, simulated latency, route lookup, an
 * optional mock from `Control` and the route's handler before `sendResponse` writes the result.
 * All requests share the same `Control`, `Streams` and router, so state changed by one request is
 * visible to later ones. A timer also runs the simulated events that fall due between requests.
 * Callers have to await `startSandbox` before using its URL, and call `close` to stop the timer
 * and release the ports.
 */
import {readFile} from 'node:fs/promises';
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import type {AddressInfo, Socket} from 'node:net';
import {extname, join, normalize} from 'node:path';

import {sleep} from '@/utils/timing';

import {Control} from './control';
import {clientBackend} from './hosts/clientBackend';
import {communication} from './hosts/communication';
import {configuration} from './hosts/configuration';
import {contests} from './hosts/contests';
import {graphQL} from './hosts/graphQL';
import {media} from './hosts/media';
import {pages} from './hosts/pages';
import {payments} from './hosts/payments';
import {providers} from './hosts/providers';
import {sessions} from './hosts/sessions';
import {sportsbook} from './hosts/sportsbook';
import {translations} from './hosts/translations';
import {users} from './hosts/users';
import {toJSON} from './json';
import {patch, type Change} from './patch';
import {handleRequest, createRouter, type RouteResponse} from './routing';
import {Streams} from './streams';

/**
 * These tables are merged into a single router that doesn't look at the host name, so a
 * combination of method and path has to be unique across all of them.
 */
const hosts = [
  clientBackend,
  communication,
  configuration,
  contests,
  graphQL,
  media,
  pages,
  payments,
  providers,
  sessions,
  sportsbook,
  translations,
  users,
];

/** Interval in milliseconds. */
const dueEventsInterval = 100;

/**
 * Names recognized as the first path segment. Any other name stays in the path, so the request
 * wouldn't match a route that starts with "/api".
 */
const environments = ['production', 'staging', 'demo', 'devDeployed', 'qa1', 'qa2'];

/**
 * Browsers check these lists before a request from another origin. A new request header must be
 * added to the allowed ones, or the preflight fails, and scripts can't read a custom response
 * header unless it's exposed. The preflight result may be cached for 86400 seconds, which is one
 * day.
 */
const corsHeaders = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
  'access-control-allow-headers':
    'authorization, content-type, accept, cache-control, access-control-allow-origin, xpoint, x-app-name, ' +
    'x-app-version, x-app-build, x-product-id, x-device-id, x-platform, x-device-country, x-device-region',
  'access-control-expose-headers':
    'date, is-graphql, pagination-hasmoreresults, pagination-page, pagination-count, pagination-totalpages',
  'access-control-max-age': '86400',
};

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.css': 'text/css',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
};

/**
 * Parses the body by its content type. Multipart forms stay a buffer because decoding them as text
 * would damage binary files. An empty JSON body becomes undefined, while an empty body of another
 * type becomes an empty string. Malformed JSON throws, which the listener turns into a 500
 * response.
 */
async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  if (type.includes('multipart')) return bytes;
  if (!type.includes('json')) return bytes.toString();
  return bytes.length ? JSON.parse(bytes.toString()) : undefined;
}

/** If a parameter is repeated, its value is an array. */
const parseQuery = (query: URLSearchParams) =>
  Object.fromEntries(
    [...query.keys()].map(name => {
      const values = query.getAll(name);
      return [name, values.length > 1 ? values : values[0]!];
    }),
  );

/** Applies the change to a copy of the response body so that the simulated data isn't modified. */
function changeResponseBody(response: RouteResponse, change: Change): RouteResponse {
  const body = JSON.parse(toJSON(response.body));
  patch(body, change);
  return {...response, body};
}

/** Splits a path such as "/staging/api/v1/entries" into "staging" and "/api/v1/entries". */
function splitEnvironment(path: string) {
  // The path starts with a slash, so the first element is empty and the second is the candidate.
  // For "/staging/api", the slice removes 7 + 1 characters and leaves "/api".
  const [, first = ''] = path.split('/');
  if (!environments.includes(first)) return {environment: undefined, path};
  return {environment: first, path: path.slice(first.length + 1)};
}

/**
 * Call this only once the server is listening, because `address()` returns null before that.
 */
const getPort = (server: Server) => (server.address() as AddressInfo).port;

const listen = (server: Server, port: number, host: string) =>
  new Promise<void>((resolve, reject) => {
    // Rejects if the server can't start, for example because the port is in use. Without this
    // listener, the error would be thrown as an uncaught exception.
    server.once('error', reject);
    server.listen(port, host, resolve);
  });

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>;

/** Starts a server that simulates all backend hosts. Also serves the app's browser build from `clientFolder`. */
export async function startSandbox({port = 0, host = '127.0.0.1', clientFolder = '', latency = 0} = {}) {
  const streams = new Streams();
  const control = new Control(streams, latency);
  const findRoute = createRouter([...hosts, control.routes, streams.routes]);
  // Open connections of both servers, which `close` has to destroy because event streams don't end
  // by themselves.
  const sockets = new Set<Socket>();
  const dueEventsTimer = setInterval(() => control.runDueEvents(), dueEventsInterval);

  /** Simulates one-way latency, for either a request or a response. */
  const waitForNetwork = () => (control.latency ? sleep(control.latency / 2) : undefined);

  async function sendResponse(response: ServerResponse, {status, body, headers, stream}: RouteResponse) {
    // A mock with `processAfter` has already sent its own response.
    if (response.headersSent) return;
    // Strings and buffers are sent unchanged, and everything else as JSON. The route's own headers
    // are spread last, so an HTML page can replace the default content type.
    const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
    response.writeHead(status, {
      ...corsHeaders,
      'content-type': isRaw ? 'text/plain; charset=utf-8' : 'application/json',
      'cache-control': 'no-store',
      // The default `Date` header contains the real time, even if a test mocks the clock.
      date: new Date().toUTCString(),
      ...headers,
    });
    const content = isRaw || body === undefined ? body : toJSON(body);
    // The headers are already written at this point, so `headersSent` is true during the wait and
    // a second call for the same response does nothing.
    await waitForNetwork();
    if (!stream) {
      response.end(content);
      return;
    }
    // Opening the stream registers the connection and returns its cleanup function. The "close"
    // event fires both when the app disconnects and when the stream is ended here.
    const closeStream = stream({write: text => response.write(text), end: () => response.end()});
    response.on('close', closeStream);
  }

  async function sendClientFile(response: ServerResponse, path: string) {
    // Decoding comes before normalizing so that encoded separators are resolved too. In an
    // absolute path, leading ".." segments disappear: "/../a.js" becomes "/a.js" before it's
    // joined to `clientFolder`.
    const file = normalize(decodeURIComponent(path === '/' ? '/index.html' : path));
    try {
      const content = await readFile(join(clientFolder, file));
      // Browsers keep files under "/_expo/" for a year without asking again, which requires that
      // their content doesn't change under the same URL. Other files, such as index.html, are
      // revalidated on each use.
      response.writeHead(200, {
        'content-type': contentTypes[extname(file)] ?? 'application/octet-stream',
        'cache-control': file.startsWith('/_expo/') ? 'max-age=31536000, immutable' : 'no-cache',
      });
      response.end(content);
    } catch {
      sendResponse(response, {status: 404, body: 'No such page'});
    }
  }

  async function processRequest(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://sandbox');
    const {environment, path} = splitEnvironment(url.pathname);
    const method = request.method ?? 'GET';
    // Read the body first so that the request is processed even if the app disconnects during the simulated latency.
    const body = await readBody(request);
    // Control commands skip the latency on the way in, but their responses still wait in
    // `sendResponse`.
    if (!path.startsWith('/__control')) await waitForNetwork();
    // Preflight requests are answered before `control` sees them, so they don't count as requests
    // of the app.
    if (method === 'OPTIONS') return sendResponse(response, {status: 204});

    const route = findRoute(method, path);
    // An unknown API path must get the JSON error below instead of a client file.
    const isApiPath = environment !== undefined || path.startsWith('/api/');
    if (!route && method === 'GET' && clientFolder && !isApiPath) return sendClientFile(response, path);

    // The mock's options take effect in two phases. `drop`, `silent` and a `status` without
    // `processAfter` end the request before its handler runs, so the handler changes no data.
    // `dropAfter`, `silentAfter` and `change` come after the handler, so its changes to the world
    // remain even if the app never gets the answer.
    const mock = control.receiveRequest({
      method,
      path,
      environment,
      query: parseQuery(url.searchParams),
      headers: request.headers,
      body,
    });
    const waitUntilClosed = () =>
      control.delayRequest(new Promise(resolve => response.on('close', () => resolve())));

    if (mock?.delay) await control.delayRequest(sleep(mock.delay));
    if (mock?.drop) {
      response.destroy();
      return;
    }
    if (mock?.silent) return waitUntilClosed();

    // Get the world before waiting for `processAfter`, because the next test may reset the sandbox in the meantime.
    const world = method === 'GET' ? control.readOnlyWorld : control.world;
    // With `processAfter`, the app gets the mocked response first and the handler runs later. Its
    // result is then discarded, because the headers have already been sent.
    if (mock?.status) {
      sendResponse(response, {...mock, status: mock.status});
      if (!mock.processAfter) return;
      await sleep(mock.processAfter);
    }
    if (!route) {
      return sendResponse(response, {
        status: 404,
        body: {code: 'core.404', message: 'No such route', status: 404},
      });
    }

    // Catches up on events that became due since the timer's last run, so the handler doesn't see
    // data that is up to 100 ms old.
    world.clock.runDueEvents();
    const {host: hostHeader = ''} = request.headers;
    const result = await handleRequest(
      route.handler,
      {
        method,
        path,
        query: url.searchParams,
        headers: request.headers,
        body,
        params: route.params,
        origin: `http://${hostHeader}`,
        approvalOrigin: `http://${new URL(`http://${hostHeader}`).hostname}:${approvalPort}`,
        environment,
      },
      world,
    );
    if (mock?.dropAfter) {
      response.destroy();
      return;
    }
    if (mock?.silentAfter) return waitUntilClosed();
    sendResponse(response, mock?.change ? changeResponseBody(result, mock.change) : result);
  }

  const listener = (request: IncomingMessage, response: ServerResponse) => {
    // `handleRequest` already converts each `ApiError`, so this handles unexpected failures. If a
    // response has already started, the failure is only logged.
    processRequest(request, response).catch(failure => {
      console.error(failure);
      sendResponse(response, {status: 500, body: {code: 'core.500', message: String(failure), status: 500}});
    });
  };
  const server = createServer(listener);
  // PayPal's approval page needs its own origin. The app ignores redirects within the same origin, so it would miss the
  // approval.
  const approvalServer = createServer(listener);
  for (const each of [server, approvalServer]) {
    // Don't let browsers reuse connections. They resend a request if a reused connection breaks, which would duplicate
    // payments.
    each.maxRequestsPerSocket = 1;
    each.on('connection', socket => {
      sockets.add(socket);
      socket.on('close', () => sockets.delete(socket));
    });
  }
  // Port 0 lets the operating system pick a free port, so the actual ports can be read only after
  // listening.
  await listen(server, port, host);
  await listen(approvalServer, 0, host);
  const approvalPort = getPort(approvalServer);

  return {
    url: `http://${host}:${getPort(server)}`,
    control,
    /** The simulated data. Don't keep a reference to it, because `control.reset` replaces it. */
    get world() {
      return control.world;
    },
    close: async () => {
      clearInterval(dueEventsTimer);
      // `close` stops accepting connections, but its callback waits for the open ones. The sockets
      // are therefore destroyed before the promises are awaited, or an open event stream would
      // block the shutdown.
      const closed = [server, approvalServer].map(each => new Promise(resolve => each.close(resolve)));
      sockets.forEach(socket => socket.destroy());
      await Promise.all(closed);
    },
  };
}
