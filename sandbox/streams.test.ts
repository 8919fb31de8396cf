import {get, type IncomingMessage} from 'node:http';

import {prepareSandbox} from './testing';
import {createToken} from './tokens';

const {call, logIn, sandbox} = prepareSandbox();

type Event = {name: string; data: string};

/** Everything that a stream has said so far, and whether it has ended. */
async function listen(path: string, token = createToken({anonymous: true})) {
  const response = await new Promise<IncomingMessage>((resolve, reject) => {
    get(sandbox().url + path, {headers: {authorization: `Bearer ${token}`}}, resolve).on('error', reject);
  });
  const heard: Event[] = [];
  const stream = {status: response.statusCode, heard, hasEnded: false};
  response.on('data', chunk => {
    for (const [, name, data] of String(chunk).matchAll(/event: (.+)\ndata: (.+)\n\n/g)) {
      heard.push({name: name!, data: data!});
    }
  });
  response.on('end', () => (stream.hasEnded = true));
  response.on('error', () => (stream.hasEnded = true));
  return stream;
}

/** Long enough for a busy machine to carry it. */
const pause = () => new Promise(resolve => setTimeout(resolve, 250));
const namesOf = (events: Event[]) => [...new Set(events.map(({name}) => name))];

test('what happens in the games is told on the stream that it belongs to', async () => {
  const [contest, clientBackend, uninterested] = [
    await listen('/streams/contest'),
    await listen('/streams/client-backend?interests=contestUpdates'),
    await listen('/streams/client-backend'),
  ];
  await pause();
  expect(contest.heard).toEqual([{name: 'config', data: '[{"heartbeat":30000}]'}]);

  sandbox().control.advanceClock({hours: 3});
  await pause();
  expect(namesOf(contest.heard)).toEqual(
    expect.arrayContaining(['bulkQuestionsUpdated', 'entriesStatusesUpdated']),
  );
  expect(namesOf(clientBackend.heard)).toEqual(['cbeContestUpdated']);
  expect(uninterested.heard).toEqual([]);
});

test('streams can be told to say something, to garble it, to fall silent and to break', async () => {
  const stream = await listen('/streams/contest');
  const steer = (body: unknown) => call('POST', '/__control', {body});

  await steer({emit: {name: 'contestStatusUpdated', data: {contestId: 'c1'}}});
  await steer({streams: 'garble'});
  await steer({streams: 'silence'});
  await steer({emit: {name: 'contestUpdated'}});
  await pause();
  expect(stream.heard.slice(1)).toEqual([
    {name: 'contestStatusUpdated', data: '{"contestId":"c1"}'},
    {name: 'contestUpdated', data: '{"contestId": '},
  ]);

  await steer({streams: 'drop'});
  await pause();
  expect(stream.hasEnded).toBe(true);
});

test('messages of the notification service reach the player whom they are for, and news for all every player', async () => {
  const [ann, ben] = [await logIn('ann'), await logIn('ben')];
  const path = '/streams/client-backend';
  const streams = [
    await listen(path, ann.accessToken),
    await listen(path, ben.accessToken),
    await listen(path),
  ];
  const {events} = sandbox().world;
  events.emitPush('loyaltyUserChanged', {hasEarnedRewards: true}, ann.userId);
  events.emitPush('contestPromotionsUpdated', {});
  await pause();
  expect(streams.map(({heard}) => heard.map(({data}) => JSON.parse(data)))).toEqual([
    [
      {eventType: 'loyaltyUserChanged', data: '{"hasEarnedRewards":true}'},
      {eventType: 'contestPromotionsUpdated', data: '{}'},
    ],
    [{eventType: 'contestPromotionsUpdated', data: '{}'}],
    [],
  ]);
});

test('an ended session opens no stream', async () => {
  sandbox().control.setBehavior({accessTokenLifetime: 0});
  const {accessToken} = await logIn('ann');
  expect((await listen('/streams/contest', accessToken)).status).toBe(401);
});
