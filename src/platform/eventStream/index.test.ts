import {createServer, get, type IncomingMessage, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {Readable} from 'node:stream';

import {EventSourceUtil, EventStreamSource} from './index';

/** Phones and browsers have a fetch whose body streams; jest has neither. */
function mockFetch(url: string, {headers, signal}: {headers: Record<string, string>; signal: AbortSignal}) {
  return new Promise((resolve, reject) => {
    get(url, {headers, signal}, answer => {
      const {statusCode: status} = answer;
      resolve({ok: status === 200, status, body: Readable.toWeb(answer)});
    }).on('error', reject);
  });
}
jest.mock('expo/fetch', () => ({fetch: mockFetch}));

let request: IncomingMessage;
let reply: ServerResponse;
let answered: () => void;
const server = createServer((received, response) => {
  request = received;
  reply = response;
  answered();
});
const connected = () => new Promise<void>(resolve => (answered = resolve));

beforeAll(() => new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve)));
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

async function open(path = '/stream', interests = '') {
  const arrival = connected();
  const {port} = server.address() as AddressInfo;
  const source = EventSourceUtil.create(`http://127.0.0.1:${port}${path}`, {
    bearerToken: 'Bearer me',
    interests,
  })!;
  const seen: string[] = [];
  const next = () => new Promise<void>(resolve => (note = resolve));
  let note = () => {};
  source.addEventListener('contestUpdated', ({data}) => {
    seen.push(data);
    note();
  });
  source.onerror = error => {
    seen.push(String(error));
    note();
  };
  await arrival;
  return {source, seen, next};
}

test('events arrive whole, whatever pieces the network cuts them into', async () => {
  const {source, seen, next} = await open('/stream?v=1', 'a,b');
  expect(request.url).toBe('/stream?v=1&interests=a%2Cb');
  expect(request.headers).toMatchObject({
    authorization: 'Bearer me',
    accept: 'text/event-stream',
    'accept-encoding': 'identity',
  });

  const text = Buffer.from(
    ': hello\n\nevent: other\ndata: no\n\nevent:contestUpdated\r\ndata: {"name":\r\ndata: "Zoë"}\r\n\r\n' +
      'event: contestUpdated\ndata: last\n\n',
  );
  const second = next();
  const cut = text.indexOf('ë') + 1;
  reply.write(text.subarray(0, cut));
  await new Promise(resolve => setTimeout(resolve, 20));
  reply.write(text.subarray(cut));
  await second;
  expect(seen).toEqual(['{"name":\n"Zoë"}', 'last']);
  EventSourceUtil.kill(source);
});

test('one that is never answered is an error', async () => {
  const limit = jest.replaceProperty(EventStreamSource, 'timeLimit', 200);
  const {seen, next} = await open();
  await next();
  expect(seen).toEqual(['Error: The event stream was never answered']);
  limit.restore();
});

test('a refused stream and one that ends are errors; a closed one is silent', async () => {
  const refused = await open();
  const refusal = refused.next();
  reply.writeHead(401).end();
  await refusal;
  expect(refused.seen).toEqual(['Error: The event stream was refused with 401']);

  const ended = await open();
  const end = ended.next();
  reply.end();
  await end;
  expect(ended.seen).toEqual(['Error: The event stream has ended']);

  const closed = await open();
  reply.write('event: contestUpdated\ndata: 1\n\n');
  expect(EventSourceUtil.kill(closed.source)).toBeUndefined();
  reply.end('event: contestUpdated\ndata: 2\n\n');
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(closed.seen).toEqual([]);
  expect(EventSourceUtil.create(undefined, {bearerToken: '', interests: ''})).toBeUndefined();
});
