/*
 * Runs a table of service calls against a local sandbox server and compares the requests that
 * arrived there with the ones each case describes. The server starts once for the whole table, and
 * its request log is emptied before each test, so a test sees just its own traffic. If
 * `getHostedService` is given, that service talks to the root of the sandbox, and its requests are
 * expected to carry no environment.
 */
import {startSandbox, type Sandbox} from '../../sandbox/server';

import type {HostedService} from '@/services/HostedService';
import {networkingService} from '@/services/networking';
import {store} from '@/store';
import {setUserId} from '@/store/authentication';

type ExpectedRequest = {query?: Record<string, string | string[]>; body?: unknown; xpoint?: string};
type RequestCase = [call: () => Promise<unknown>, methodAndPath: string, expectedRequest?: ExpectedRequest];

/**
 * Response to all requests. Contains `answer` twice, because GraphQL services return only `data`, and other services
 * return the whole body.
 */
const responseBody = {answer: 42, data: {answer: 42}};

/**
 * Tests which HTTP request each service call sends. The signed-in player has the ID `me/1`, so paths contain `me%2F1`.
 */
export function testRequests(
  cases: Record<string, RequestCase>,
  {getHostedService}: {getHostedService?: () => HostedService} = {},
) {
  let sandbox: Sandbox;
  beforeAll(async () => {
    sandbox = await startSandbox();
    networkingService.setBaseURL({url: `${sandbox.url}/production`});
    getHostedService?.().setBaseURL({url: sandbox.url});
    store.dispatch(setUserId({userId: 'me/1'}));
  });
  beforeEach(() => {
    sandbox.control.requests = [];
  });
  afterAll(() => sandbox.close());

  test.each(Object.entries(cases))(
    '%s sends the expected request',
    async (_, [call, methodAndPath, expectedRequest = {}]) => {
      const [method = '', path = ''] = methodAndPath.split(' ');
      sandbox.control.mockNextResponse(method, path, {status: 200, body: responseBody});

      // A rejected call does not end the test here, so a wrong request shows up as a readable
      // difference below before the result is checked.
      const [result] = await Promise.allSettled([call()]);

      // An empty body becomes `undefined`, and `toEqual` ignores undefined properties, so cases
      // can leave out `body` and `xpoint`.
      const receivedRequests = sandbox.control.requests.map(({headers, body, ...received}) => ({
        request: `${received.method} ${received.path}`,
        environment: received.environment,
        query: received.query,
        body: body || undefined,
        xpoint: headers.xpoint,
      }));
      // Comparing the whole list also fails calls that send nothing or send a request twice.
      expect(receivedRequests).toEqual([
        {
          request: methodAndPath,
          environment: getHostedService ? undefined : 'production',
          query: {},
          ...expectedRequest,
        },
      ]);
      expect(result).toMatchObject({status: 'fulfilled', value: {answer: 42}});
    },
  );
}
