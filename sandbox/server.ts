import {readFile} from 'node:fs/promises';
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import type {AddressInfo, Socket} from 'node:net';
import {extname, join, normalize} from 'node:path';

import {Control, type ReceivedRequest} from './control';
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

/** How often the world looks whether something is due, in milliseconds. */
const pulse = 100;

const environments = ['production', 'staging', 'demo', 'devDeployed', 'qa1', 'qa2'];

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

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  if (type.includes('multipart')) return bytes;
  if (!type.includes('json')) return bytes.toString();
  return bytes.length ? JSON.parse(bytes.toString()) : undefined;
}

/** A name that is given more than once has a list of values. */
const readQuery = (query: URLSearchParams) =>
  Object.fromEntries(
    [...query.keys()].map(name => {
      const values = query.getAll(name);
      return [name, values.length > 1 ? values : values[0]!];
    }),
  );

/** The same reply with other members in its body; the world behind it stays as it is. */
function changed(reply: RouteResponse, change: Change): RouteResponse {
  const body = JSON.parse(toJSON(reply.body));
  patch(body, change);
  return {...reply, body};
}

/** Splits the environment off that the API host's address begins with. */
function splitEnvironment(path: string) {
  const [, first = ''] = path.split('/');
  if (!environments.includes(first)) return {environment: undefined, path};
  return {environment: first, path: path.slice(first.length + 1)};
}

const portOf = (server: Server) => (server.address() as AddressInfo).port;

const listen = (server: Server, port: number, host: string) =>
  new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>;

/**
 * Every host that the client talks to, on one port and with one world behind them, and the browser client itself
 * when its folder is given.
 */
export async function startSandbox({port = 0, host = '127.0.0.1', clientFolder = '', latency = 0} = {}) {
  const streams = new Streams();
  const control = new Control(streams, latency);
  const findRoute = createRouter([...hosts, control.routes, streams.routes]);
  const sockets = new Set<Socket>();
  const heart = setInterval(() => control.runDueEvents(), pulse);

  /** Half of the way between a player and the servers. */
  const travel = () =>
    control.networkDelay ? new Promise(resolve => setTimeout(resolve, control.networkDelay / 2)) : undefined;

  async function send(response: ServerResponse, {status, body, headers, stream}: RouteResponse) {
    // A gateway has answered in its place.
    if (response.headersSent) return;
    const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
    response.writeHead(status, {
      ...corsHeaders,
      'content-type': isRaw ? 'text/plain; charset=utf-8' : 'application/json',
      'cache-control': 'no-store',
      // Node.js has one of its own, by which tests would never skip time.
      date: new Date().toUTCString(),
      ...headers,
    });
    const content = isRaw || body === undefined ? body : toJSON(body);
    await travel();
    if (!stream) return void response.end(content);
    const close = stream({write: text => response.write(text), end: () => response.end()});
    response.on('close', close);
  }

  async function sendClientFile(response: ServerResponse, path: string) {
    const file = normalize(decodeURIComponent(path === '/' ? '/index.html' : path));
    try {
      const content = await readFile(join(clientFolder, file));
      response.writeHead(200, {
        'content-type': contentTypes[extname(file)] ?? 'application/octet-stream',
        'cache-control': file.startsWith('/_expo/') ? 'max-age=31536000, immutable' : 'no-cache',
      });
      response.end(content);
    } catch {
      send(response, {status: 404, body: 'No such page'});
    }
  }

  async function handle(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://sandbox');
    const {environment, path} = splitEnvironment(url.pathname);
    const method = request.method ?? 'GET';
    // What is on its way arrives, though whoever sent it may be gone by then.
    const body = await readBody(request);
    if (!path.startsWith('/__control')) await travel();
    if (method === 'OPTIONS') return send(response, {status: 204});

    const route = findRoute(method, path);
    if (!route && method === 'GET' && clientFolder && !environment && !path.startsWith('/api/')) {
      return sendClientFile(response, path);
    }

    const seen: ReceivedRequest = {
      method,
      path,
      environment,
      query: readQuery(url.searchParams),
      headers: request.headers,
      body,
    };
    const staged = control.receiveRequest(seen);
    if (staged?.delay) await control.delayRequest(new Promise(resolve => setTimeout(resolve, staged.delay)));
    if (staged?.drop) return void response.destroy();
    const untilClosed = () => control.delayRequest(new Promise(resolve => response.on('close', resolve)));
    if (staged?.silent) return untilClosed();
    // What goes on after its answer does so here, though another test may have begun.
    const world = method === 'GET' ? control.worldToRead : control.world;
    if (staged?.status) {
      send(response, {...staged, status: staged.status});
      if (!staged.processAfter) return;
      await new Promise(resolve => setTimeout(resolve, staged.processAfter));
    }
    if (!route)
      return send(response, {status: 404, body: {code: 'core.404', message: 'No such route', status: 404}});

    world.clock.runDueEvents();
    const {host: address = ''} = request.headers;
    const result = await handleRequest(
      route.handler,
      {
        method,
        path,
        query: url.searchParams,
        headers: request.headers,
        body: seen.body,
        params: route.params,
        origin: `http://${address}`,
        approvalOrigin: `http://${new URL(`http://${address}`).hostname}:${approvalPort}`,
        environment,
      },
      world,
    );
    if (staged?.dropAfter) return void response.destroy();
    if (staged?.silentAfter) return untilClosed();
    send(response, staged?.change ? changed(result, staged.change) : result);
  }

  const listener = (request: IncomingMessage, response: ServerResponse) => {
    handle(request, response).catch(failure => {
      console.error(failure);
      send(response, {status: 500, body: {code: 'core.500', message: String(failure), status: 500}});
    });
  };
  // The payment provider's approval page has an origin of its own: the client waits for the player to leave it.
  const [server, approvalServer] = [createServer(listener), createServer(listener)] as const;
  for (const each of [server, approvalServer]) {
    // On a used connection that breaks, browsers send a request again by themselves: a payment would seem made twice.
    each.maxRequestsPerSocket = 1;
    each.on('connection', socket => {
      sockets.add(socket);
      socket.on('close', () => sockets.delete(socket));
    });
  }
  await listen(server, port, host);
  await listen(approvalServer, 0, host);
  const approvalPort = portOf(approvalServer);

  return {
    url: `http://${host}:${portOf(server)}`,
    control,
    /** As it is now: a reset of the control begins another one. */
    get world() {
      return control.world;
    },
    close: async () => {
      clearInterval(heart);
      const closed = [server, approvalServer].map(each => new Promise(resolve => each.close(resolve)));
      sockets.forEach(socket => socket.destroy());
      await Promise.all(closed);
    },
  };
}
