import {readFile} from 'node:fs/promises';
import {createServer, type IncomingMessage, type ServerResponse} from 'node:http';
import type {AddressInfo, Socket} from 'node:net';
import {extname, join, normalize} from 'node:path';

import {Control, type SeenRequest} from './control';
import {configuration} from './hosts/configuration';
import {sessions} from './hosts/sessions';
import {texts} from './hosts/texts';
import {answer, createRouter, type Reply} from './routing';
import {World} from './world';

const environments = ['production', 'staging', 'demo', 'devDeployed', 'qa1', 'qa2'];

const corsHeaders = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
  'access-control-allow-headers':
    'authorization, content-type, accept, cache-control, access-control-allow-origin, xpoint, x-app-name, ' +
    'x-app-version, x-app-build, x-product-id, x-device-id, x-platform, x-device-country, x-device-region',
  'access-control-expose-headers':
    'is-graphql, pagination-hasmoreresults, pagination-page, pagination-count, pagination-totalpages',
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
  const text = Buffer.concat(chunks).toString();
  if (!request.headers['content-type']?.includes('json')) return text;
  return text ? JSON.parse(text) : undefined;
}

/** Splits the environment off that the API host's address begins with. */
function splitEnvironment(path: string) {
  const [, first = ''] = path.split('/');
  if (!environments.includes(first)) return {environment: undefined, path};
  return {environment: first, path: path.slice(first.length + 1)};
}

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>;

/**
 * Every host that the client talks to, on one port and with one world behind them, and the browser client itself
 * when its folder is given.
 */
export async function startSandbox({port = 0, host = '127.0.0.1', clientFolder = ''} = {}) {
  const world = new World();
  const control = new Control(world);
  const findRoute = createRouter([configuration, sessions, texts, control.routes]);
  const sockets = new Set<Socket>();

  function send(response: ServerResponse, {status, body, headers}: Reply) {
    const isText = typeof body === 'string';
    response.writeHead(status, {
      ...corsHeaders,
      'content-type': isText ? 'text/plain; charset=utf-8' : 'application/json',
      'cache-control': 'no-store',
      ...headers,
    });
    response.end(isText || body === undefined ? body : JSON.stringify(body));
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
    if (method === 'OPTIONS') return send(response, {status: 204});

    const route = findRoute(method, path);
    if (!route && method === 'GET' && clientFolder && !environment && !path.startsWith('/api/')) {
      return sendClientFile(response, path);
    }

    const seen: SeenRequest = {
      method,
      path,
      environment,
      query: Object.fromEntries(url.searchParams),
      headers: request.headers,
      body: await readBody(request),
    };
    const staged = control.take(seen);
    if (staged?.delay) await new Promise(resolve => setTimeout(resolve, staged.delay));
    if (staged?.drop) return void response.destroy();
    if (staged?.silent) return;
    if (staged?.status) return send(response, {...staged, status: staged.status});
    if (!route)
      return send(response, {status: 404, body: {code: 'core.404', message: 'No such route', status: 404}});

    const origin = `http://${request.headers.host}`;
    const result = await answer(
      route.handler,
      {
        method,
        path,
        query: url.searchParams,
        headers: request.headers,
        body: seen.body,
        params: route.params,
        origin,
        environment,
      },
      world,
    );
    send(response, result);
  }

  const server = createServer((request, response) => {
    handle(request, response).catch(failure => {
      console.error(failure);
      send(response, {status: 500, body: {code: 'core.500', message: String(failure), status: 500}});
    });
  });
  server.on('connection', socket => {
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });

  return {
    url: `http://${host}:${(server.address() as AddressInfo).port}`,
    world,
    control,
    close: () =>
      new Promise<void>(resolve => {
        server.close(() => resolve());
        sockets.forEach(socket => socket.destroy());
      }),
  };
}
