import {prepareBackend} from '@/testing/backend';
import {ConfigService} from './ConfigService';
import {testRequests} from '@/testing/requests';

const backend = prepareBackend();

const path = '/api/v3/configuration/t/p';
const query = {tenantId: 't', productId: 'p'};

async function holding(body: unknown) {
  const service = new ConfigService();
  backend.control.mockNextResponse('GET', path, {status: 200, body});
  await service.getRemoteConfig(backend.url, 'token', query);
  return service;
}

test('a member that has a value wins over the default; null is none, however deep it stands', async () => {
  const service = await holding({
    defaults: {settings: {a: null, b: 0, fees: '500', codes: {default: null, known: ['x']}}},
  });
  expect(service.getValue('defaults.settings.fees', [1000])).toEqual([1000]);
  expect(service.getValue('defaults.settings.a', 1)).toBe(1);
  expect(service.getValue('defaults.settings.codes', {})).toStrictEqual({known: ['x']});
  expect(service.getValue('defaults.settings.b', 1)).toBe(0);
  expect(service.getValue('defaults.settings.c', 1)).toBe(1);
  expect(service.getValue('defaults.other.c.d', 1)).toBe(1);
  expect(service.getUrl('sportsbook')).toBeUndefined();
  expect(service.getResponsibleGamingUrls()).toEqual({});
  expect(new ConfigService().getUrl('sportsbook')).toBe('');
});

test.each([
  ['is no JSON', {status: 200, body: 'Sign in to the hotel'}],
  ['never comes', {silent: true}],
  ['tells of an error', {status: 500, body: {code: 'core.500'}}],
])('an answer that %s leaves the document as it was', async (_, answer) => {
  const service = await holding({_id: 'old'});
  const limit = jest.replaceProperty(ConfigService, 'requestTimeout', 100);
  backend.control.mockNextResponse('GET', path, answer);

  await expect(service.getRemoteConfig(backend.url, 'token', query)).resolves.toBeUndefined();
  expect(service.getCurrentConfig()).toEqual({_id: 'old'});
  limit.restore();
});

test('a document that arrives after one that was asked for later is not held', async () => {
  const service = await holding({_id: 'old'});
  const urls = {api: 'https://a.test'};
  backend.control.mockNextResponse('GET', path, {
    status: 200,
    body: {_id: 'late', defaults: {urls}},
    delay: 200,
  });
  backend.control.mockNextResponse('GET', path, {status: 200, body: {_id: 'new', defaults: {urls}}});

  const late = service.getRemoteConfig(backend.url, 'token', query);
  await service.getRemoteConfig(backend.url, 'token', query);
  await late;
  expect(service.getCurrentConfig()).toMatchObject({_id: 'new'});
});

test('a document that is only looked at is not held', async () => {
  const service = await holding({_id: 'old'});
  backend.control.mockNextResponse('GET', path, {status: 200, body: {_id: 'new'}});
  const found = await service.getRemoteConfig(backend.url, 'token', {...query, validator: () => true});
  expect(found).toEqual({_id: 'new'});
  expect(service.getCurrentConfig()).toEqual({_id: 'old'});
});

test('without an address nothing is asked for', async () => {
  await expect(new ConfigService().getRemoteConfig(backend.url, 'token', {})).rejects.toThrow(
    'ConfigService.getRemoteConfig: Unable to build proper config URL',
  );
});

describe('operators', () => {
  const data = {config: {heroes: {welcome: '/hero.png'}}, reason: 'update lobby heroes'};
  const service = new ConfigService();
  testRequests({
    'store a document': [() => service.putConfig({...query, data}), `PUT ${path}`, {body: data}],
    'make a stored one count': [
      () => service.makeConfigActive({...query, configId: 'c/1'}),
      `PATCH ${path}/c%2F1`,
      {query: {makeActive: 'true'}},
    ],
  });
});
