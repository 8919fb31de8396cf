/*
 * Tests event streams against a real HTTP server on this machine, with `expo/fetch` replaced by
 * Node's HTTP client. For each request, the server stores the request and response in shared
 * variables and calls `notifyRequest`, and the test then writes the response itself. Because a new
 * request overwrites these variables, `openStream` returns only after its own request has arrived.
 */
import {createServer, get, type IncomingMessage, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {Readable} from 'node:stream';

import {EventSourceUtil, EventStreamSource} from './index';

/** Replaces `expo/fetch`, which needs a native module. Also streams the response body. */
function mockFetch(url: string, {headers, signal}: {headers: Record<string, string>; signal: AbortSignal}) {
  return new Promise((resolve, reject) => {
    get(url, {headers, signal}, incoming => {
      const {statusCode: status} = incoming;
      // Resolves as soon as the headers arrive, so the test can keep writing to the body
      // afterwards.
      resolve({ok: status === 200, status, body: Readable.toWeb(incoming)});
    }).on('error', reject);
  });
}
jest.mock('expo/fetch', () => ({fetch: mockFetch}));

let request: IncomingMessage;
let response: ServerResponse;
let notifyRequest: () => void;
const server = createServer((newRequest, newResponse) => {
  request = newRequest;
  response = newResponse;
  notifyRequest();
});
const waitForRequest = () => new Promise<void>(resolve => (notifyRequest = resolve));

beforeAll(() => new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve)));
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

/**
 * Opens an event stream. `received` lists its events and errors, and `waitForNext` resolves when the next one arrives.
 */
async function openStream(path = '/stream', interests = '') {
  // Must come before the source is created, so that `notifyRequest` is already in place when the
  // request arrives.
  const requestReceived = waitForRequest();
  const {port} = server.address() as AddressInfo;
  const source = EventSourceUtil.create(`http://127.0.0.1:${port}${path}`, {
    bearerToken: 'Bearer me',
    interests,
  })!;
  const received: string[] = [];
  let notifyNext = () => {};
  // Reports only what arrives after the call, so tests call it before they trigger an event or
  // error.
  const waitForNext = () => new Promise<void>(resolve => (notifyNext = resolve));
  source.addEventListener('contestUpdated', ({data}) => {
    received.push(data);
    notifyNext();
  });
  source.onerror = error => {
    received.push(String(error));
    notifyNext();
  };
  await requestReceived;
  return {source, received, waitForNext};
}

test('an event stream parses events that are split across chunks', async () => {
  const {source, received, waitForNext} = await openStream('/stream?v=1', 'a,b');
  // The address already has a query, so the interests are appended with `&`, and their comma is
  // encoded.
  expect(request.url).toBe('/stream?v=1&interests=a%2Cb');
  expect(request.headers).toMatchObject({
    authorization: 'Bearer me',
    accept: 'text/event-stream',
    'accept-encoding': 'identity',
  });

  // Covers a comment, an event without a listener, a missing space after the colon, both kinds of
  // line ending, and two `data` lines, which are joined with a line break.
  const text = Buffer.from(
    ': hello\n\nevent: other\ndata: no\n\nevent:contestUpdated\r\ndata: {"name":\r\ndata: "Zoë"}\r\n\r\n' +
      'event: contestUpdated\ndata: last\n\n',
  );
  const eventReceived = waitForNext();
  // `ë` takes two bytes in UTF-8 and `indexOf` returns the offset of the first, so adding 1 cuts
  // the character in half.
  const middleOfCharacter = text.indexOf('ë') + 1;
  response.write(text.subarray(0, middleOfCharacter));
  // Without this pause, both parts could arrive as one chunk.
  await new Promise(resolve => setTimeout(resolve, 20));
  response.write(text.subarray(middleOfCharacter));
  await eventReceived;
  expect(received).toEqual(['{"name":\n"Zoë"}', 'last']);
  EventSourceUtil.kill(source);
});

test('an event stream reports an error if the server never responds', async () => {
  // Nothing writes to `response` in this test, so the error can come only from the time limit, set
  // to 200 here.
  const timeLimit = jest.replaceProperty(EventStreamSource, 'timeLimit', 200);
  const {received, waitForNext} = await openStream();
  await waitForNext();
  expect(received).toEqual(['Error: The event stream timed out']);
  timeLimit.restore();
});

test('an event stream reports an error if the server rejects or closes the connection, but not if the app closes it', async () => {
  const rejected = await openStream();
  const rejection = rejected.waitForNext();
  response.writeHead(401).end();
  await rejection;
  expect(rejected.received).toEqual(['Error: The event stream was rejected with status 401']);

  const closedByServer = await openStream();
  const closing = closedByServer.waitForNext();
  // `response` now belongs to the second stream. Ending it without a status sends 200, so the
  // stream is accepted first and then closed.
  response.end();
  await closing;
  expect(closedByServer.received).toEqual(['Error: The server closed the event stream']);

  const closedByApp = await openStream();
  response.write('event: contestUpdated\ndata: 1\n\n');
  // Runs in the same tick as the write above, before the client can receive that event. Neither
  // event may reach the listener, and closing may not raise an error.
  expect(EventSourceUtil.kill(closedByApp.source)).toBeUndefined();
  response.end('event: contestUpdated\ndata: 2\n\n');
  // Nothing signals that an event did not arrive, so the test waits a moment before checking.
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(closedByApp.received).toEqual([]);
  expect(EventSourceUtil.create(undefined, {bearerToken: '', interests: ''})).toBeUndefined();
});
