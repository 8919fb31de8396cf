/*
 * Runs `ConfigService` against a fake backend to check which responses replace the stored
 * configuration and how values are read from it. Tests that need a stored configuration get a
 * fresh service from `createServiceWithConfig`, so nothing carries over between them. Responses
 * are queued before the requests that consume them, and in the overlapping cases the queue order
 * decides which request gets the slow one.
 */
import {prepareBackend} from '@/testing/backend';
import {ConfigService} from './ConfigService';
import {testRequests} from '@/testing/requests';

const backend = prepareBackend();

const path = '/api/v3/configuration/t/p';
const query = {tenantId: 't', productId: 'p'};

/**
 * The first response is stored even without an API URL, because there's no earlier configuration
 * to protect. That's why `{_id: 'old'}` is enough as a starting point.
 */
async function createServiceWithConfig(config: unknown) {
  const service = new ConfigService();
  backend.control.mockNextResponse('GET', path, {status: 200, body: config});
  await service.getRemoteConfig(backend.url, 'token', query);
  return service;
}

test('getValue returns the default for missing values and treats null as missing at any depth', async () => {
  const service = await createServiceWithConfig({
    defaults: {settings: {a: null, b: 0, fees: '500', codes: {default: null, known: ['x']}}},
  });
  // `fees` is present, but it's a string where the default is an array, so the default wins.
  expect(service.getValue('defaults.settings.fees', [1000])).toEqual([1000]);
  expect(service.getValue('defaults.settings.a', 1)).toBe(1);
  // The null is removed before storing. `toStrictEqual` would also reject a leftover `default:
  // undefined`.
  expect(service.getValue('defaults.settings.codes', {})).toStrictEqual({known: ['x']});
  // Only undefined triggers the default, so 0 survives.
  expect(service.getValue('defaults.settings.b', 1)).toBe(0);
  expect(service.getValue('defaults.settings.c', 1)).toBe(1);
  expect(service.getValue('defaults.other.c.d', 1)).toBe(1);
  expect(service.getUrl('sportsbook')).toBeUndefined();
  expect(service.getResponsibleGamingUrls()).toEqual({});
  expect(new ConfigService().getUrl('sportsbook')).toBe('');
});

test.each([
  ['is not valid JSON', {status: 200, body: 'Sign in to the hotel'}],
  ['never arrives', {silent: true}],
  ['is an error', {status: 500, body: {code: 'core.500'}}],
])('the current configuration is kept if the next response %s', async (_, response) => {
  const service = await createServiceWithConfig({_id: 'old'});
  // Shortens the 30-second limit so that the silent case ends quickly.
  const timeout = jest.replaceProperty(ConfigService, 'requestTimeout', 100);
  backend.control.mockNextResponse('GET', path, response);

  await expect(service.getRemoteConfig(backend.url, 'token', query)).resolves.toBeUndefined();
  expect(service.getCurrentConfig()).toEqual({_id: 'old'});
  timeout.restore();
});

test('a configuration is ignored if it arrives after the response to a later request', async () => {
  const service = await createServiceWithConfig({_id: 'old'});
  // Both responses need an API URL. Without it, the late one would be dropped as unusable and the
  // test wouldn't exercise the ordering.
  const urls = {api: 'https://a.test'};
  backend.control.mockNextResponse('GET', path, {
    status: 200,
    body: {_id: 'late', defaults: {urls}},
    delay: 200,
  });
  backend.control.mockNextResponse('GET', path, {status: 200, body: {_id: 'new', defaults: {urls}}});

  // Not awaited yet, so that the two requests overlap. It's awaited before the assertion to make
  // sure the late response has been handled.
  const staleRequest = service.getRemoteConfig(backend.url, 'token', query);
  await service.getRemoteConfig(backend.url, 'token', query);
  await staleRequest;
  expect(service.getCurrentConfig()).toMatchObject({_id: 'new'});
});

// A failed request returns before it calls `accept`, so it doesn't outdate the slower one.
test('a configuration is used even if a later request has already failed', async () => {
  const service = await createServiceWithConfig({_id: 'old'});
  const lateConfig = {_id: 'late', defaults: {urls: {api: 'https://a.test'}}};
  backend.control.mockNextResponse('GET', path, {status: 200, body: lateConfig, delay: 200});
  backend.control.mockNextResponse('GET', path, {status: 500});

  const slowRequest = service.getRemoteConfig(backend.url, 'token', query);
  await service.getRemoteConfig(backend.url, 'token', query);
  await slowRequest;
  expect(service.getCurrentConfig()).toEqual(lateConfig);
});

test('getRemoteConfig with a validator returns the configuration without storing it', async () => {
  const service = await createServiceWithConfig({_id: 'old'});
  // This body has no API URL, yet it's returned: with a validator, only the validator decides.
  backend.control.mockNextResponse('GET', path, {status: 200, body: {_id: 'new'}});
  const config = await service.getRemoteConfig(backend.url, 'token', {...query, validator: () => true});
  expect(config).toEqual({_id: 'new'});
  expect(service.getCurrentConfig()).toEqual({_id: 'old'});
});

test('getRemoteConfig throws if neither a configuration ID nor a tenant ID is given', async () => {
  await expect(new ConfigService().getRemoteConfig(backend.url, 'token', {})).rejects.toThrow(
    'ConfigService.getRemoteConfig: Unable to build proper config URL',
  );
});

describe('admin requests', () => {
  const data = {config: {heroes: {welcome: '/hero.png'}}, reason: 'update lobby heroes'};
  const service = new ConfigService();
  testRequests({
    putConfig: [() => service.putConfig({...query, data}), `PUT ${path}`, {body: data}],
    makeConfigActive: [
      () => service.makeConfigActive({...query, configId: 'c/1'}),
      `PATCH ${path}/c%2F1`,
      {query: {makeActive: 'true'}},
    ],
  });
});
