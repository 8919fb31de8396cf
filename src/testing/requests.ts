import {startSandbox, type Sandbox} from '../../sandbox/server';

import type {HostedService} from '@/services/HostedService';
import {networkingService} from '@/services/networking';
import {store} from '@/store';
import {setUserId} from '@/store/authentication';

type Sent = {query?: Record<string, string | string[]>; body?: unknown; xpoint?: string};
type Case = [call: () => Promise<unknown>, request: string, sent?: Sent];

/** Answers any request: GraphQL calls take `data`, all others the whole. */
const answer = {answer: 42, data: {answer: 42}};

/**
 * Drives each call over real HTTP and compares what arrives with the contract of the hosts. The signed-in player is
 * "me/1".
 */
export function testRequests(
  cases: Record<string, Case>,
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

  test.each(Object.entries(cases))('%s', async (_, [call, request, expected = {}]) => {
    const [method = '', path = ''] = request.split(' ');
    sandbox.control.mockNextResponse(method, path, {status: 200, body: answer});

    const [outcome] = await Promise.allSettled([call()]);

    const sent = sandbox.control.requests.map(({headers, body, ...seen}) => ({
      request: `${seen.method} ${seen.path}`,
      environment: seen.environment,
      query: seen.query,
      body: body || undefined,
      xpoint: headers.xpoint,
    }));
    expect(sent).toEqual([
      {request, environment: getHostedService ? undefined : 'production', query: {}, ...expected},
    ]);
    expect(outcome).toMatchObject({status: 'fulfilled', value: {answer: 42}});
  });
}
