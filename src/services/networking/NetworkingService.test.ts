import {resetAllStateAction, store} from '@/store';
import {setAnonToken, setTokens, setUserId} from '@/store/authentication';
import {setDeviceLocation} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {NoResponseError, isDefiniteFailure} from '@/utils/errors';
import {sleep} from '@/utils/timing';

import {NetworkingService} from './NetworkingService';

const sessionPath = '/api/v1/sessions';
const renewed = {accessToken: 'new access', refreshToken: 'new refresh'};

const backend = prepareBackend();
let service: NetworkingService;
const logout = jest.fn();

const bearerOf = (request: {headers: {authorization?: string}} | undefined) => request?.headers.authorization;

beforeEach(() => {
  logout.mockReset();
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setTokens({accessToken: 'old access', refreshToken: 'old refresh'}));
  store.dispatch(setUserId({userId: 'player'}));
  service = new NetworkingService({logout, productId: 'zarn_dfs'});
  service.setBaseURL({url: backend.url});
});

const nextSession = {accessToken: 'their access', refreshToken: 'their refresh'};

/** Another player logs in as soon as the backend has this request; its answer must come later. */
async function logInDuring(method: string, path: string) {
  while (!backend.control.getRequests(method, path).length) await sleep(5);
  store.dispatch(setTokens(nextSession));
  store.dispatch(setUserId({userId: 'next player'}));
}

/** A route that refuses the old session and takes the new one. */
function expired(path: string, {method = 'GET', delay = 0} = {}) {
  backend.control.mockNextResponse(method, path, {
    status: 401,
    body: {code: 'core.1', message: 'expired'},
    delay,
  });
  backend.control.mockNextResponse(method, path, {status: 200, body: {ok: true}, times: 9});
}

test('many requests that meet an expired session share one refresh and are sent again with the new one', async () => {
  for (const path of ['/a', '/b', '/c']) expired(path);
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed, delay: 50});

  const replies = await Promise.all(['/a', 'b', '/c'].map(url => service.get({url})));

  expect(replies).toEqual(Array(3).fill({ok: true, _metaData: {hasMoreResults: false}}));
  const [refresh, ...others] = backend.control.getRequests('POST', sessionPath);
  expect(others).toEqual([]);
  expect(bearerOf(refresh)).toBe('Bearer anonymous');
  expect(refresh?.headers['access-control-allow-origin']).toBeUndefined();
  expect(refresh?.headers['x-product-id']).toBe('zarn_dfs');
  expect(refresh?.body).toEqual({
    authentication: {type: 'refresh', credentials: {refreshToken: 'old refresh', accessToken: 'old access'}},
    eventInfo: {},
  });
  expect(bearerOf(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer new access');
  expect(store.getState().authentication).toMatchObject(renewed);
});

test('a payment that failed during a refresh is never sent a second time', async () => {
  expired('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed, delay: 100});
  backend.control.mockNextResponse('POST', '/pay', {
    status: 500,
    body: {code: 'payments.0', message: 'late'},
    delay: 30,
  });
  backend.control.mockNextResponse('POST', '/charge', {drop: true, delay: 30});

  const read = service.get({url: '/a'});
  await expect(service.post({url: '/pay', data: {amount: '1000'}})).rejects.toMatchObject({
    errorCode: 'payments.0',
  });
  await expect(service.post({url: '/charge'})).rejects.toMatchObject({errorCode: 2});
  await read;

  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(1);
  expect(backend.control.getRequests('POST', '/charge')).toHaveLength(1);
});

test('a payment refused for an expired session was not carried out, so it is sent again', async () => {
  expired('/pay', {method: 'POST'});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed});

  await expect(service.post({url: '/pay'})).resolves.toMatchObject({ok: true});
  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(2);
});

test('a payment that waits for a refresh is never made by the player who logs in meanwhile', async () => {
  expired('/pay', {method: 'POST'});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed, delay: 100});

  const [payment] = await Promise.allSettled([service.post({url: '/pay'}), logInDuring('POST', sessionPath)]);
  expect(payment).toMatchObject({status: 'rejected', reason: {errorCode: 'core.1'}});
  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(1);
});

test('a request that is never answered fails like one whose answer got lost, and a payment is not sent again', async () => {
  const limit = jest.replaceProperty(NetworkingService, 'timeLimit', 200);
  const longLimit = jest.replaceProperty(NetworkingService, 'longTimeLimit', 2000);
  backend.control.mockNextResponse('GET', '/a', {silent: true});
  backend.control.mockNextResponse('POST', '/silent', {silent: true});
  backend.control.mockNextResponse('POST', '/slow', {status: 200, body: {paid: true}, delay: 500});

  const requests = [
    service.get({url: '/a'}),
    service.post({url: '/silent'}),
    service.post({url: '/slow', hasLongTimeout: true}),
  ];
  const lost = {status: 'rejected', reason: {errorCode: 2, statusCode: undefined}};
  expect(await Promise.allSettled(requests)).toMatchObject([lost, lost, {value: {paid: true}}]);
  expect(backend.control.getRequests('POST', '/silent')).toHaveLength(1);
  limit.restore();
  longLimit.restore();
});

test('a read that gets lost is sent once more, but not in an outage, and what changes something never', async () => {
  const sent = (method: string, path: string) => backend.control.getRequests(method, path).length;
  backend.control.mockNextResponse('GET', '/lost', {drop: true});
  backend.control.mockNextResponse('GET', '/lost', {status: 200, body: {ok: true}});
  await expect(service.get({url: '/lost'})).resolves.toMatchObject({ok: true});

  backend.control.mockNextResponse('POST', '/change', {drop: true});
  await expect(service.post({url: '/change'})).rejects.toMatchObject({errorCode: 2});
  expect(sent('POST', '/change')).toBe(1);

  for (const path of ['/a', '/b', '/c'])
    backend.control.mockNextResponse('GET', path, {drop: true, times: 9});
  await Promise.allSettled(['/a', '/b'].map(url => service.get({url})));
  await expect(service.get({url: '/c'})).rejects.toMatchObject({errorCode: 2});
  expect(['/a', '/b', '/c'].map(path => sent('GET', path))).toEqual([2, 2, 1]);
});

test('a request refused again after the refresh fails without another one', async () => {
  backend.control.mockNextResponse('GET', '/a', {
    status: 401,
    body: {code: 'core.1', message: 'expired'},
    times: 2,
  });
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed});

  await expect(service.get({url: '/a'})).rejects.toMatchObject({
    name: 'Server Error',
    errorCode: 'core.1',
    statusCode: 401,
  });
  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);
});

test.each([400, 401, 403])(
  'a refresh refused with %i logs out and sends the request as a visitor',
  async status => {
    expired('/a');
    backend.control.mockNextResponse('POST', sessionPath, {status, body: {code: 'auth.3', message: 'over'}});
    logout.mockImplementationOnce(() => store.dispatch(resetAllStateAction()));

    await service.get({url: '/a'});

    expect(logout.mock.calls).toEqual([[`Failed to refresh token code: [${status}]`]]);
    expect(bearerOf(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer anonymous');
  },
);

test.each([
  ['without both tokens', {status: 200, body: {accessToken: 'half'}}],
  ['without a connection', {drop: true}],
  ['without an answer', {silent: true}],
  ['without JSON', {status: 200, body: 'Sign in to the hotel'}],
  ['refused by a firewall', {status: 403, body: '<html>Access denied</html>'}],
  ...[408, 429, 500, 502, 503, 504].map(status => [
    `answered with ${status}`,
    {status, body: {code: 'core.500', message: 'busy'}},
  ]),
] as [string, object][])('a refresh %s changes nothing and logs nobody out', async (_, answer) => {
  expired('/a');
  backend.control.mockNextResponse('POST', sessionPath, answer);
  const limit = jest.replaceProperty(NetworkingService, 'longTimeLimit', 1000);

  await service.get({url: '/a'});
  limit.restore();

  expect(logout).not.toHaveBeenCalled();
  expect(bearerOf(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer old access');
});

test('while a session can not be renewed, a refusal only says that nothing was done', async () => {
  const over = {status: 401, body: {code: 'core.1', message: 'expired'}, times: 2};
  backend.control.mockNextResponse('POST', '/pay', over);
  backend.control.mockNextResponse('POST', sessionPath, {status: 503});

  const failure = await service.post({url: '/pay'}).catch((cause: unknown) => cause);
  expect(failure).toBeInstanceOf(NoResponseError);
  expect(isDefiniteFailure(failure)).toBe(true);
  expect(logout).not.toHaveBeenCalled();
});

test('requests that are refused one after the other ask once while no session can be had', async () => {
  const delays = {'/a': 0, '/b': 100, '/c': 200};
  for (const [path, delay] of Object.entries(delays)) {
    backend.control.mockNextResponse('GET', path, {
      status: 401,
      body: {code: 'core.1', message: 'expired'},
      delay,
      times: 2,
    });
  }
  backend.control.mockNextResponse('POST', sessionPath, {status: 503, times: 9});
  const readAll = () => Promise.allSettled(Object.keys(delays).map(url => service.get({url})));
  await readAll();
  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);

  await sleep(1000);
  backend.control.clearResponseMocks();
  expired('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed});
  await service.get({url: '/a'});
  expect(store.getState().authentication).toMatchObject(renewed);
});

test.each([
  ['brings an old session back', {status: 200, body: renewed}],
  ['ends the next one', {status: 400, body: {}}],
])('a refresh that is answered after another player logged in never %s', async (_, answer) => {
  expired('/a');
  backend.control.mockNextResponse('POST', sessionPath, {...answer, delay: 100});

  await Promise.all([service.get({url: '/a'}), logInDuring('POST', sessionPath)]);

  expect(store.getState().authentication).toMatchObject(nextSession);
  expect(logout).not.toHaveBeenCalled();
});

test('a late refusal of a session that was renewed since only sends the request again', async () => {
  expired('/a');
  expired('/late', {method: 'POST', delay: 200});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed});

  await Promise.all([service.get({url: '/a'}), service.post({url: '/late'})]);

  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);
  expect(bearerOf(backend.control.getRequests('POST', '/late')[1])).toBe('Bearer new access');
});

test('a session that could not be renewed ends once, however late its other requests are refused', async () => {
  const delays = {'/a': 0, '/b': 20, '/c': 200};
  for (const [path, delay] of Object.entries(delays)) expired(path, {delay});
  backend.control.mockNextResponse('POST', sessionPath, {
    status: 400,
    body: {code: 'auth.3'},
    delay: 50,
    times: 3,
  });
  logout.mockImplementation(() => store.dispatch(resetAllStateAction()));

  await Promise.all(Object.keys(delays).map(url => service.get({url})));

  expect(logout.mock.calls).toEqual([['Failed to refresh token code: [400]']]);
  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);
});

test('the next player has a refresh of their own and waits for no other', async () => {
  expired('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 400, body: {}, delay: 1000});
  const last = service.get({url: '/a'});
  await logInDuring('POST', sessionPath);

  backend.control.mockNextResponse('GET', '/broken', {status: 500, body: {code: 'core.500'}, times: 9});
  expired('/b');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: renewed});
  await expect(service.get({url: '/broken'})).rejects.toMatchObject({errorCode: 'core.500'});
  await service.get({url: '/b'});

  expect(backend.control.getRequests('GET', '/broken')).toHaveLength(1);
  expect(backend.control.getRequests('POST', sessionPath)[1]?.body).toMatchObject({
    authentication: {credentials: nextSession},
  });
  await last;
  expect(store.getState().authentication).toMatchObject(renewed);
  expect(logout).not.toHaveBeenCalled();
});

test.each([
  ['core.1', 401],
  ['core.9', 403],
])('a visitor who is refused with %s has no session to renew or to end', async (code, status) => {
  store.dispatch(resetAllStateAction());
  backend.control.mockNextResponse('GET', '/a', {status, body: {code, message: 'no'}});

  await expect(service.get({url: '/a'})).rejects.toMatchObject({errorCode: code});

  expect(backend.control.getRequests('POST', sessionPath)).toEqual([]);
  expect(logout).not.toHaveBeenCalled();
});

const html = {'content-type': 'text/html; charset=utf-8'};

test.each([
  ['<!doctype html><title>Welcome to the hotel</title>', html],
  ['<script>location = "/log-in"</script>', html],
  ['\uFEFF \n<!-- WISPr -->\n<HTML><body>Log in</body></HTML>', {}],
  ['<?xml version="1.0"?>\n<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Strict//EN">', {}],
])(
  'a page in place of an answer is a failure for every call and renews no session: %j',
  async (body, headers) => {
    const page = {status: 200, body, headers};
    const failure = {errorCode: 2, message: 'Something went wrong. Please try again later.'};
    for (const status of [200, 201, 403, 500]) {
      backend.control.mockNextResponse('POST', '/withdraw', {...page, status});
      await expect(service.post({url: '/withdraw'})).rejects.toMatchObject(failure);
    }
    backend.control.mockNextResponse('POST', '/graphql', page);
    const data = {query: 'query Contest { contest }', operationName: 'Contest'};
    await expect(service.graphQL({url: `${backend.url}/graphql`, data})).rejects.toMatchObject(failure);

    expired('/a');
    backend.control.mockNextResponse('POST', sessionPath, page);
    await service.get({url: '/a'});
    expect(store.getState().authentication.accessToken).toBe('old access');
    expect(logout).not.toHaveBeenCalled();
  },
);

test.each([
  [200, 'OK', html],
  [200, '1 < 2, and <3', {}],
  [200, '', html],
  [204, undefined, {}],
])('a %i with the text %j is no page', async (status, body, headers) => {
  backend.control.mockNextResponse('POST', '/a', {status, body, headers});
  await expect(service.post({url: '/a'})).resolves.toBe(body ?? '');
});

test('members and records that a server has no value for are missing, unless null says something', async () => {
  const body = {
    text: null,
    rows: [null, {id: 1, values: null}, null],
    verification: {attemptsRemaining: null},
  };
  backend.control.mockNextResponse('GET', '/a', {status: 200, body});
  const reply = await service.get<object>({url: '/a'});
  expect(reply).toStrictEqual({
    rows: [{id: 1}],
    verification: {attemptsRemaining: null},
    _metaData: {hasMoreResults: false},
  });

  backend.control.mockNextResponse('GET', '/a', {
    status: 400,
    body: {code: null, message: null, status: null},
  });
  await expect(service.get({url: '/a'})).rejects.toMatchObject({message: '', errorCode: 2, statusCode: 400});
});

test.each([
  [
    404,
    {code: 'usr.6', message: 'gone'},
    {name: 'Server Error', message: 'gone', errorCode: 'usr.6', statusCode: 404},
  ],
  [404, {code: 'usr.6', message: 'gone', status: 410}, {errorCode: 'usr.6', statusCode: 410}],
  [400, {message: 'no code'}, {name: 'Server Error', errorCode: 2}],
  [400, {code: 'usr.6', message: 'no', status: 'error'}, {errorCode: 'usr.6', statusCode: 400}],
  [409, {code: 'usr.6', message: 'taken'}, {name: 'Error', errorCode: 2, statusCode: undefined}],
  [429, {message: 'Too many requests'}, {errorCode: 2, isUndone: true}],
  [499, {message: 'context canceled'}, {errorCode: 2, isUndone: false}],
  [202, {code: 'usr.6'}, {name: 'Error', errorCode: 2}],
  [200, {code: 'payments.7', message: 'no', status: 400}, {errorCode: 'payments.7', statusCode: 400}],
  [200, {code: 'core.500', message: 'down', status: 503}, {name: 'Error', errorCode: 2}],
  [200, {error: {code: 'payments.7', message: 'no', status: 400}}, {errorCode: 'payments.7', message: 'no'}],
  [400, {code: 'payments.7', message: 'no', error: {}}, {errorCode: 'payments.7', message: 'no'}],
  [200, {error: 'Bad gateway'}, {name: 'Error', errorCode: 2, statusCode: undefined}],
  [200, {success: false, message: 'down'}, {name: 'Error', errorCode: 2, statusCode: undefined}],
  [200, '{"entries": [{"_id"', {name: 'Error', errorCode: 2}],
  [500, undefined, {name: 'Error', message: 'Something went wrong. Please try again later.', errorCode: 2}],
])('a %i with %j fails as %j', async (status, body, failure) => {
  backend.control.mockNextResponse('GET', '/a', {status, body});
  await expect(service.get({url: '/a'})).rejects.toMatchObject(failure);
});

test.each([
  ['core.9', 1],
  ['core.1', 0],
])('a refusal with %s logs out %i times', async (code, times) => {
  backend.control.mockNextResponse('GET', '/a', {status: 403, body: {code, message: 'no'}});
  await expect(service.get({url: '/a'})).rejects.toMatchObject({errorCode: code});
  expect(logout).toHaveBeenCalledTimes(times);
});

test('a refusal that arrives when another player has logged in leaves them signed in', async () => {
  backend.control.mockNextResponse('GET', '/a', {
    status: 403,
    body: {code: 'core.9', message: 'no'},
    delay: 100,
  });
  const [read] = await Promise.allSettled([service.get({url: '/a'}), logInDuring('GET', '/a')]);
  expect(read).toMatchObject({status: 'rejected'});
  expect(logout).not.toHaveBeenCalled();
});

test('lists arrive wrapped, with what the headers say about further pages', async () => {
  const headers = {'pagination-hasmoreresults': 'true', 'pagination-totalpages': '3', 'pagination-page': ''};
  backend.control.mockNextResponse('GET', '/a', {status: 200, body: [1, 2], headers});
  backend.control.mockNextResponse('GET', '/a', {
    status: 200,
    body: [],
    headers: {'pagination-hasmoreresults': 'TRUE'},
  });

  await expect(service.get({url: '/a'})).resolves.toEqual({
    data: [1, 2],
    _metaData: {hasMoreResults: true, totalPages: '3'},
  });
  await expect(service.get({url: '/a'})).resolves.toEqual({data: [], _metaData: {hasMoreResults: false}});
});

test('the location of the device goes with every request until it is cleared', async () => {
  backend.control.mockNextResponse('GET', '/a', {status: 200, body: {}, times: 3});
  const location = {country: 'US', region: 'NJ', timestamp: ''};
  store.dispatch(setDeviceLocation({location}));

  await service.get({url: '/a'});
  store.dispatch(resetAllStateAction());
  await service.get({url: '/a'});
  service.clearLocationHeader();
  await service.get({url: '/a'});

  const regions = backend.control.getRequests('GET', '/a').map(({headers}) => headers['x-device-region']);
  expect(regions).toEqual(['NJ', 'NJ', undefined]);
});

test('a query is refused before sending when it lacks its operation; failures carry the first error', async () => {
  const url = `${backend.url}/api/v1/graphql`;
  const query = 'query Leaderboard { leaderboard }';
  await expect(service.graphQL({url, data: {query, operationName: 'Contest'}})).rejects.toMatchObject({
    message: 'graphQL: A query is required.',
    errorCode: 'clientBackend.2',
  });
  expect(backend.control.requests).toEqual([]);

  const marked = {'is-graphql': 'true'};
  const data = {query, operationName: 'Leaderboard'};
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {
    status: 500,
    body: {errors: [{}]},
    headers: marked,
  });
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {
    status: 200,
    body: {data: {leaderboard: 1}, errors: []},
    headers: marked,
  });
  await expect(service.graphQL({url, data})).rejects.toMatchObject({
    name: 'GraphQL Server Error',
    message: 'Client Backend Error',
    errorCode: 'clientBackend.1',
    statusCode: 500,
  });
  await expect(service.graphQL({url, data})).resolves.toEqual({leaderboard: 1});
});
