import {resetAllStateAction, store} from '@/store';
import {setAnonToken, setTokens, setUserId} from '@/store/authentication';
import {setDeviceLocation} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {NoResponseError} from '@/utils/errors';
import {isDefiniteFailure} from '@/utils/requestOutcome';
import {sleep} from '@/utils/timing';

import {NetworkingService} from './NetworkingService';

const sessionPath = '/api/v1/sessions';
const newTokens = {accessToken: 'new access', refreshToken: 'new refresh'};

const backend = prepareBackend();
let service: NetworkingService;
const logout = jest.fn();

const getAuthorization = (request: {headers: {authorization?: string}} | undefined) =>
  request?.headers.authorization;

beforeEach(() => {
  logout.mockReset();
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setTokens({accessToken: 'old access', refreshToken: 'old refresh'}));
  store.dispatch(setUserId({userId: 'player'}));
  service = new NetworkingService({logout, productId: 'zarn_dfs'});
  service.setBaseURL({url: `${backend.url}/`});
});

const nextPlayerTokens = {accessToken: 'their access', refreshToken: 'their refresh'};

/** Logs another player in as soon as the backend has received the request. The response must be delayed. */
async function logInNextPlayerDuring(method: string, path: string) {
  while (!backend.control.getRequests(method, path).length) await sleep(5);
  store.dispatch(setTokens(nextPlayerTokens));
  store.dispatch(setUserId({userId: 'next player'}));
}

/** Makes the backend reject the first request because of an expired token, and accept the ones after it. */
function mockExpiredToken(path: string, {method = 'GET', delay = 0} = {}) {
  backend.control.mockNextResponse(method, path, {
    status: 401,
    body: {code: 'core.1', message: 'expired'},
    delay,
  });
  backend.control.mockNextResponse(method, path, {status: 200, body: {ok: true}, times: 9});
}

test('requests with an expired token share one token refresh and are retried with the new token', async () => {
  for (const path of ['/a', '/b', '/c']) mockExpiredToken(path);
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens, delay: 50});

  const responses = await Promise.all(['/a', 'b', '/c'].map(url => service.get({url})));

  expect(responses).toEqual(Array(3).fill({ok: true, _metaData: {hasMoreResults: false}}));
  const [refresh, ...otherRefreshes] = backend.control.getRequests('POST', sessionPath);
  expect(otherRefreshes).toEqual([]);
  expect(getAuthorization(refresh)).toBe('Bearer anonymous');
  expect(refresh?.headers['access-control-allow-origin']).toBeUndefined();
  expect(refresh?.headers['x-product-id']).toBe('zarn_dfs');
  expect(refresh?.body).toEqual({
    authentication: {type: 'refresh', credentials: {refreshToken: 'old refresh', accessToken: 'old access'}},
    eventInfo: {},
  });
  expect(getAuthorization(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer new access');
  expect(store.getState().authentication).toMatchObject(newTokens);
});

test('a payment that fails with a server or network error during a token refresh is not retried', async () => {
  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens, delay: 100});
  backend.control.mockNextResponse('POST', '/pay', {
    status: 500,
    body: {code: 'payments.0', message: 'late'},
    delay: 30,
  });
  backend.control.mockNextResponse('POST', '/charge', {drop: true, delay: 30});

  const getRequest = service.get({url: '/a'});
  await expect(service.post({url: '/pay', data: {amount: '1000'}})).rejects.toMatchObject({
    errorCode: 'payments.0',
  });
  await expect(service.post({url: '/charge'})).rejects.toMatchObject({errorCode: 2});
  await getRequest;

  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(1);
  expect(backend.control.getRequests('POST', '/charge')).toHaveLength(1);
});

test('a payment that is rejected because of an expired token is retried after the token refresh', async () => {
  mockExpiredToken('/pay', {method: 'POST'});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens});

  await expect(service.post({url: '/pay'})).resolves.toMatchObject({ok: true});
  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(2);
});

test('a payment is not retried if another player logs in during the token refresh', async () => {
  mockExpiredToken('/pay', {method: 'POST'});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens, delay: 100});

  const [payment] = await Promise.allSettled([
    service.post({url: '/pay'}),
    logInNextPlayerDuring('POST', sessionPath),
  ]);
  expect(payment).toMatchObject({status: 'rejected', reason: {errorCode: 'core.1'}});
  expect(backend.control.getRequests('POST', '/pay')).toHaveLength(1);
});

test('requests without a response fail after their timeout, and a payment that timed out is not retried', async () => {
  const timeout = jest.replaceProperty(NetworkingService, 'requestTimeout', 200);
  const longTimeout = jest.replaceProperty(NetworkingService, 'longRequestTimeout', 2000);
  backend.control.mockNextResponse('GET', '/a', {silent: true});
  backend.control.mockNextResponse('POST', '/silent', {silent: true});
  backend.control.mockNextResponse('POST', '/slow', {status: 200, body: {paid: true}, delay: 500});

  const requests = [
    service.get({url: '/a'}),
    service.post({url: '/silent'}),
    service.post({url: '/slow', hasLongTimeout: true}),
  ];
  const timeoutError = {status: 'rejected', reason: {errorCode: 2, statusCode: undefined}};
  expect(await Promise.allSettled(requests)).toMatchObject([
    timeoutError,
    timeoutError,
    {value: {paid: true}},
  ]);
  expect(backend.control.getRequests('POST', '/silent')).toHaveLength(1);
  timeout.restore();
  longTimeout.restore();
});

test('only GET requests are retried after a network error, and none are retried while the server is unreachable', async () => {
  const getRequestCount = (method: string, path: string) => backend.control.getRequests(method, path).length;
  backend.control.mockNextResponse('GET', '/lost', {drop: true});
  backend.control.mockNextResponse('GET', '/lost', {status: 200, body: {ok: true}});
  await expect(service.get({url: '/lost'})).resolves.toMatchObject({ok: true});

  backend.control.mockNextResponse('POST', '/change', {drop: true});
  await expect(service.post({url: '/change'})).rejects.toMatchObject({errorCode: 2});
  expect(getRequestCount('POST', '/change')).toBe(1);

  for (const path of ['/a', '/b', '/c'])
    backend.control.mockNextResponse('GET', path, {drop: true, times: 9});
  await Promise.allSettled(['/a', '/b'].map(url => service.get({url})));
  await expect(service.get({url: '/c'})).rejects.toMatchObject({errorCode: 2});
  expect(['/a', '/b', '/c'].map(path => getRequestCount('GET', path))).toEqual([2, 2, 1]);
});

test('a request that is rejected again after a token refresh fails without a second refresh', async () => {
  backend.control.mockNextResponse('GET', '/a', {
    status: 401,
    body: {code: 'core.1', message: 'expired'},
    times: 2,
  });
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens});

  await expect(service.get({url: '/a'})).rejects.toMatchObject({
    name: 'Server Error',
    errorCode: 'core.1',
    statusCode: 401,
  });
  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);
});

test.each([400, 401, 403])(
  'a token refresh that is rejected with %i logs the player out and retries the request with the anonymous token',
  async status => {
    mockExpiredToken('/a');
    backend.control.mockNextResponse('POST', sessionPath, {status, body: {code: 'auth.3', message: 'over'}});
    logout.mockImplementationOnce(() => store.dispatch(resetAllStateAction()));

    await service.get({url: '/a'});

    expect(logout.mock.calls).toEqual([[`Failed to refresh token code: [${status}]`]]);
    expect(getAuthorization(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer anonymous');
  },
);

test.each([
  ['returns only one token', {status: 200, body: {accessToken: 'half'}}],
  ['loses its connection', {drop: true}],
  ['gets no response', {silent: true}],
  ['returns invalid JSON', {status: 200, body: 'Sign in to the hotel'}],
  ['is blocked by a firewall', {status: 403, body: '<html>Access denied</html>'}],
  ...[408, 429, 500, 502, 503, 504].map(status => [
    `fails with status ${status}`,
    {status, body: {code: 'core.500', message: 'busy'}},
  ]),
] as [string, object][])('the old session is kept if the token refresh %s', async (_, response) => {
  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, response);
  const timeout = jest.replaceProperty(NetworkingService, 'longRequestTimeout', 1000);

  await service.get({url: '/a'});
  timeout.restore();

  expect(logout).not.toHaveBeenCalled();
  expect(getAuthorization(backend.control.getRequests('GET', '/a')[1])).toBe('Bearer old access');
});

test("a payment is reported as not charged if its expired token can't be refreshed", async () => {
  const rejection = {status: 401, body: {code: 'core.1', message: 'expired'}, times: 2};
  backend.control.mockNextResponse('POST', '/pay', rejection);
  backend.control.mockNextResponse('POST', sessionPath, {status: 503});

  const failure = await service.post({url: '/pay'}).catch((cause: unknown) => cause);
  expect(failure).toBeInstanceOf(NoResponseError);
  expect(isDefiniteFailure(failure)).toBe(true);
  expect(logout).not.toHaveBeenCalled();
});

test("rejected requests don't start another token refresh within a second after a failed one", async () => {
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
  const sendAll = () => Promise.allSettled(Object.keys(delays).map(url => service.get({url})));
  await sendAll();
  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);

  await sleep(1000);
  backend.control.clearResponseMocks();
  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens});
  await service.get({url: '/a'});
  expect(store.getState().authentication).toMatchObject(newTokens);
});

test.each([
  ['restore the previous session', {status: 200, body: newTokens}],
  ['end the new session', {status: 400, body: {}}],
])("a token refresh that finishes after another player has logged in doesn't %s", async (_, response) => {
  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, {...response, delay: 100});

  await Promise.all([service.get({url: '/a'}), logInNextPlayerDuring('POST', sessionPath)]);

  expect(store.getState().authentication).toMatchObject(nextPlayerTokens);
  expect(logout).not.toHaveBeenCalled();
});

test('a request that is rejected after its token was refreshed is retried without another token refresh', async () => {
  mockExpiredToken('/a');
  mockExpiredToken('/late', {method: 'POST', delay: 200});
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens});

  await Promise.all([service.get({url: '/a'}), service.post({url: '/late'})]);

  expect(backend.control.getRequests('POST', sessionPath)).toHaveLength(1);
  expect(getAuthorization(backend.control.getRequests('POST', '/late')[1])).toBe('Bearer new access');
});

test('a rejected token refresh logs the player out once, even if other requests are rejected later', async () => {
  const delays = {'/a': 0, '/b': 20, '/c': 200};
  for (const [path, delay] of Object.entries(delays)) mockExpiredToken(path, {delay});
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

test("requests of the next player don't wait for the token refresh of the previous player", async () => {
  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, {status: 400, body: {}, delay: 1000});
  const previousPlayerRequest = service.get({url: '/a'});
  await logInNextPlayerDuring('POST', sessionPath);

  backend.control.mockNextResponse('GET', '/broken', {status: 500, body: {code: 'core.500'}, times: 9});
  mockExpiredToken('/b');
  backend.control.mockNextResponse('POST', sessionPath, {status: 200, body: newTokens});
  await expect(service.get({url: '/broken'})).rejects.toMatchObject({errorCode: 'core.500'});
  await service.get({url: '/b'});

  expect(backend.control.getRequests('GET', '/broken')).toHaveLength(1);
  expect(backend.control.getRequests('POST', sessionPath)[1]?.body).toMatchObject({
    authentication: {credentials: nextPlayerTokens},
  });
  await previousPlayerRequest;
  expect(store.getState().authentication).toMatchObject(newTokens);
  expect(logout).not.toHaveBeenCalled();
});

test.each([
  ['core.1', 401],
  ['core.9', 403],
])(
  'the error %s causes neither a token refresh nor a logout if the user is signed out',
  async (code, status) => {
    store.dispatch(resetAllStateAction());
    backend.control.mockNextResponse('GET', '/a', {status, body: {code, message: 'no'}});

    await expect(service.get({url: '/a'})).rejects.toMatchObject({errorCode: code});

    expect(backend.control.getRequests('POST', sessionPath)).toEqual([]);
    expect(logout).not.toHaveBeenCalled();
  },
);

const html = {'content-type': 'text/html; charset=utf-8'};

test.each([
  ['<!doctype html><title>Welcome to the hotel</title>', html],
  ['<script>location = "/log-in"</script>', html],
  ['\uFEFF \n<!-- WISPr -->\n<HTML><body>Log in</body></HTML>', {}],
  ['<?xml version="1.0"?>\n<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Strict//EN">', {}],
])('requests fail and the session is kept if the response is an HTML page: %j', async (body, headers) => {
  const page = {status: 200, body, headers};
  const failure = {errorCode: 2, message: 'Something went wrong. Please try again later.'};
  for (const status of [200, 201, 403, 500]) {
    backend.control.mockNextResponse('POST', '/withdraw', {...page, status});
    await expect(service.post({url: '/withdraw'})).rejects.toMatchObject(failure);
  }
  backend.control.mockNextResponse('POST', '/graphql', page);
  const data = {query: 'query Contest { contest }', operationName: 'Contest'};
  await expect(service.graphQL({url: `${backend.url}/graphql`, data})).rejects.toMatchObject(failure);

  mockExpiredToken('/a');
  backend.control.mockNextResponse('POST', sessionPath, page);
  await service.get({url: '/a'});
  expect(store.getState().authentication.accessToken).toBe('old access');
  expect(logout).not.toHaveBeenCalled();
});

test.each([
  [200, 'OK', html],
  [200, '1 < 2, and <3', {}],
  [200, '', html],
  [204, undefined, {}],
])('a %i response with the text %j is not mistaken for an HTML page', async (status, body, headers) => {
  backend.control.mockNextResponse('POST', '/a', {status, body, headers});
  await expect(service.post({url: '/a'})).resolves.toBe(body ?? '');
});

test('null values are removed from response bodies, except for fields in which null has a meaning', async () => {
  const body = {
    text: null,
    rows: [null, {id: 1, values: null}, null],
    verification: {attemptsRemaining: null},
  };
  backend.control.mockNextResponse('GET', '/a', {status: 200, body});
  const response = await service.get<object>({url: '/a'});
  expect(response).toStrictEqual({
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
  [429, {message: 'Too many requests'}, {errorCode: 2, wasNeverExecuted: true}],
  [499, {message: 'context canceled'}, {errorCode: 2, wasNeverExecuted: false}],
  [202, {code: 'usr.6'}, {name: 'Error', errorCode: 2}],
  [200, {code: 'payments.7', message: 'no', status: 400}, {errorCode: 'payments.7', statusCode: 400}],
  [200, {code: 'core.500', message: 'down', status: 503}, {name: 'Error', errorCode: 2}],
  [200, {error: {code: 'payments.7', message: 'no', status: 400}}, {errorCode: 'payments.7', message: 'no'}],
  [400, {code: 'payments.7', message: 'no', error: {}}, {errorCode: 'payments.7', message: 'no'}],
  [200, {error: 'Bad gateway'}, {name: 'Error', errorCode: 2, statusCode: undefined}],
  [200, {success: false, message: 'down'}, {name: 'Error', errorCode: 2, statusCode: undefined}],
  [200, '{"entries": [{"_id"', {name: 'Error', errorCode: 2}],
  [500, undefined, {name: 'Error', message: 'Something went wrong. Please try again later.', errorCode: 2}],
])('a %i response with the body %j fails with the error %j', async (status, body, failure) => {
  backend.control.mockNextResponse('GET', '/a', {status, body});
  await expect(service.get({url: '/a'})).rejects.toMatchObject(failure);
});

test.each([
  ['core.9', 1],
  ['core.1', 0],
])('a 403 response with the error code %s logs the player out %i times', async (code, times) => {
  backend.control.mockNextResponse('GET', '/a', {status: 403, body: {code, message: 'no'}});
  await expect(service.get({url: '/a'})).rejects.toMatchObject({errorCode: code});
  expect(logout).toHaveBeenCalledTimes(times);
});

test("an invalid token of the previous player doesn't log the next player out", async () => {
  backend.control.mockNextResponse('GET', '/a', {
    status: 403,
    body: {code: 'core.9', message: 'no'},
    delay: 100,
  });
  const [request] = await Promise.allSettled([service.get({url: '/a'}), logInNextPlayerDuring('GET', '/a')]);
  expect(request).toMatchObject({status: 'rejected'});
  expect(logout).not.toHaveBeenCalled();
});

test('arrays in response bodies are wrapped in an object with the pagination from the headers', async () => {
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

test('every request contains the device location until the location header is cleared', async () => {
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

test('graphQL rejects a query without its operation name, and throws the first error in a response', async () => {
  const url = `${backend.url}/api/v1/graphql`;
  const query = 'query Leaderboard { leaderboard }';
  await expect(service.graphQL({url, data: {query, operationName: 'Contest'}})).rejects.toMatchObject({
    message: 'graphQL: A query is required.',
    errorCode: 'clientBackend.2',
  });
  expect(backend.control.requests).toEqual([]);

  const graphQLHeaders = {'is-graphql': 'true'};
  const data = {query, operationName: 'Leaderboard'};
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {
    status: 500,
    body: {errors: [{}]},
    headers: graphQLHeaders,
  });
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {
    status: 200,
    body: {data: {leaderboard: 1}, errors: []},
    headers: graphQLHeaders,
  });
  await expect(service.graphQL({url, data})).rejects.toMatchObject({
    name: 'GraphQL Server Error',
    message: 'Client Backend Error',
    errorCode: 'clientBackend.1',
    statusCode: 500,
  });
  await expect(service.graphQL({url, data})).resolves.toEqual({leaderboard: 1});
});
