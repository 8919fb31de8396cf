/*
 * Checks which events reach which connections by opening real HTTP streams to the sandbox.
 * `openStream` returns as soon as the headers arrive, and its listeners keep adding to the
 * returned object in the background. Each test therefore triggers something, waits a moment and
 * then inspects the collected events.
 */
import {get, type IncomingMessage} from 'node:http';

import {sleep} from '@/utils/timing';

import {prepareSandbox} from './testing';
import {createToken} from './tokens';

const {call, logIn, sandbox} = prepareSandbox();

type Event = {name: string; data: string};

/** Opens a stream. The returned object collects its events. */
async function openStream(path: string, token = createToken({anonymous: true})) {
  // Resolves with the headers, because a stream's body doesn't end until someone disconnects it.
  const response = await new Promise<IncomingMessage>((resolve, reject) => {
    get(sandbox().url + path, {headers: {authorization: `Bearer ${token}`}}, resolve).on('error', reject);
  });
  const events: Event[] = [];
  // The listeners below change this object later, so read `hasEnded` from it instead of
  // destructuring it early.
  const stream = {status: response.statusCode, events, hasEnded: false};
  response.on('data', chunk => {
    // Collects only named events, so comment lines such as ": welcome" are ignored. Each chunk is
    // matched separately, so an event has to arrive in one piece.
    for (const [, name, data] of String(chunk).matchAll(/event: (.+)\ndata: (.+)\n\n/g)) {
      events.push({name: name!, data: data!});
    }
  });
  response.on('end', () => (stream.hasEnded = true));
  response.on('error', () => (stream.hasEnded = true));
  return stream;
}

/** Long enough for events to arrive, even on a busy machine. */
const waitForEvents = () => sleep(250);
/**
 * Removes duplicates, so the expectations don't depend on how often an event is sent.
 */
const getEventNames = (events: Event[]) => [...new Set(events.map(({name}) => name))];

test('game updates are sent to the contest stream, and to the client backend stream only if the app subscribes to them', async () => {
  const [contest, clientBackend, unsubscribed] = [
    await openStream('/streams/contest'),
    await openStream('/streams/client-backend?interests=contestUpdates'),
    await openStream('/streams/client-backend'),
  ];
  await waitForEvents();
  expect(contest.events).toEqual([{name: 'config', data: '[{"heartbeat":30000}]'}]);

  sandbox().control.advanceClock({hours: 3});
  await waitForEvents();
  expect(getEventNames(contest.events)).toEqual(
    expect.arrayContaining(['bulkQuestionsUpdated', 'entriesStatusesUpdated']),
  );
  expect(getEventNames(clientBackend.events)).toEqual(['cbeContestUpdated']);
  expect(unsubscribed.events).toEqual([]);
});

test('POST /__control can send an event, send invalid JSON, silence the streams, and disconnect them', async () => {
  const stream = await openStream('/streams/contest');
  const sendCommand = (body: unknown) => call('POST', '/__control', {body});

  await sendCommand({emit: {name: 'contestStatusUpdated', data: {contestId: 'c1'}}});
  await sendCommand({disruptStreams: 'garble'});
  await sendCommand({disruptStreams: 'silence'});
  await sendCommand({emit: {name: 'contestUpdated'}});
  await waitForEvents();
  // Skips the initial "config" event. The broken "contestUpdated" comes from the garble command,
  // while the one emitted after the silence must not arrive.
  expect(stream.events.slice(1)).toEqual([
    {name: 'contestStatusUpdated', data: '{"contestId":"c1"}'},
    {name: 'contestUpdated', data: '{"contestId": '},
  ]);

  // The streams are still silent here, so disconnecting has to work independently of sending
  // events.
  await sendCommand({disruptStreams: 'drop'});
  await waitForEvents();
  expect(stream.hasEnded).toBe(true);
});

test('push messages are sent to their recipient, or to all signed-in players if they have no recipient', async () => {
  const [ann, ben] = [await logIn('ann'), await logIn('ben')];
  const path = '/streams/client-backend';
  // The third stream uses an anonymous token, so it gets neither the message to Ann nor the one to
  // everybody.
  const streams = [
    await openStream(path, ann.accessToken),
    await openStream(path, ben.accessToken),
    await openStream(path),
  ];
  const {world} = sandbox();
  world.events.emitPush('loyaltyUserChanged', {hasEarnedRewards: true}, ann.userId);
  world.events.emitPush('contestPromotionsUpdated', {});
  await waitForEvents();
  // Parsing once leaves `data` as a string, because push messages contain their data as nested
  // JSON.
  expect(streams.map(({events}) => events.map(({data}) => JSON.parse(data)))).toEqual([
    [
      {eventType: 'loyaltyUserChanged', data: '{"hasEarnedRewards":true}'},
      {eventType: 'contestPromotionsUpdated', data: '{}'},
    ],
    [{eventType: 'contestPromotionsUpdated', data: '{}'}],
    [],
  ]);
});

test('opening a stream with an expired access token returns 401', async () => {
  // The lifetime has to be set before logging in, because the expiry time is part of the token.
  sandbox().control.setBehavior({accessTokenLifetime: 0});
  const {accessToken} = await logIn('ann');
  expect((await openStream('/streams/contest', accessToken)).status).toBe(401);
});
