import {createServer} from 'node:http';
import type {RequestListener, Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import type {ProductKey} from '@/constants/edition';

const builtIn = {en: {hello: 'Built in', onlyBuiltIn: 'Here'}};
const VERSION_KEY = 'localization_lastKnownVersion';

let server: Server;
let host: string;
let requests: {url?: string; authorization?: string}[];
let answers: {[path: string]: RequestListener};

const json =
  (body: unknown, status = 200): RequestListener =>
  (_, response) =>
    response.writeHead(status, {'Content-Type': 'application/json'}).end(JSON.stringify(body));

beforeAll(done => {
  server = createServer((request, response) => {
    requests.push({url: request.url, authorization: request.headers.authorization});
    (answers[request.url ?? ''] ?? json({code: 'core.404'}, 404))(request, response);
  }).listen(0, '127.0.0.1', done);
});

beforeEach(() => {
  host = `http://127.0.0.1:${(server.address() as AddressInfo).port}/texts`;
  requests = [];
  answers = {};
});

afterAll(done => {
  delete process.env.EXPO_PUBLIC_EDITION;
  server.closeAllConnections();
  server.close(done);
});

/** The service as a newly started client has it. */
function start(edition: ProductKey = 'zarn_dfs') {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let started!: typeof import('./i18nService');
  jest.isolateModules(() => (started = require('./i18nService')));
  return started.i18nService;
}

test('the configured version is downloaded, remembered and replaces the built-in texts whole', async () => {
  answers['/texts/1.10/en/en-US.json'] = json({hello: 'Downloaded'});
  const service = start();

  await service.initI18n({i18nVersion: '1.10', i18nUrl: host, local: builtIn});

  expect(service.t('hello')).toBe('Downloaded');
  expect(service.t('onlyBuiltIn')).toBe('onlyBuiltIn');
  expect(await service.storage.getItem({key: VERSION_KEY})).toBe('1.10');
  expect(requests).toEqual([{url: '/texts/1.10/en/en-US.json', authorization: undefined}]);
});

test.each<[string, RequestListener]>([
  ['is missing', json({code: 'core.404'}, 404)],
  ['is a sign-in page', (_, response) => response.end('<html>Welcome to our hotspot</html>')],
  ['is empty', json({hello: null})],
  ['is a list', json(['hello'])],
  ['breaks off', (_, response) => response.destroy()],
])('the version downloaded last time serves when the configured one %s', async (_, answer) => {
  answers['/texts/8/en/en-US.json'] = answer;
  answers['/texts/7/en/en-US.json'] = json({hello: 'Last time'});
  const service = start();
  await service.storage.setItem({key: VERSION_KEY, value: '7'});

  await service.initI18n({i18nVersion: '8', i18nUrl: host, local: builtIn});

  expect(service.t('hello')).toBe('Last time');
  expect(await service.storage.getItem({key: VERSION_KEY})).toBe('7');
});

test('a host that accepts and never answers is given up on for the built-in texts, and not asked again', async () => {
  answers['/texts/8/en/en-US.json'] = () => {};
  const service = start();
  await service.storage.setItem({key: VERSION_KEY, value: '8'});
  expect(service.api.defaults.timeout).toBe(10_000);
  service.api.defaults.timeout = 50;

  await service.initI18n({i18nVersion: '8', i18nUrl: host, local: builtIn});

  expect(service.t('hello')).toBe('Built in');
  expect(requests).toHaveLength(1);
});

test('a device storage that never answers holds nobody up', async () => {
  answers['/texts/8/en/en-US.json'] = json({hello: 'Downloaded'});
  const service = start();
  const never = () => new Promise<never>(() => {});
  jest.spyOn(service.storage, 'setItem').mockImplementation(never);

  await service.initI18n({i18nVersion: '8', i18nUrl: host, local: builtIn});

  expect(service.t('hello')).toBe('Downloaded');
});

test('nothing is downloaded when only local texts are asked for, or nothing says from where', async () => {
  const service = start();
  await service.initI18n({i18nVersion: '8', i18nUrl: host, useLocal: true, local: builtIn});
  await service.initI18n({local: builtIn});

  expect(service.t('hello')).toBe('Built in');
  expect(requests).toEqual([]);
});

test('a text that the downloaded table lacks because it is newer is shown all the same', async () => {
  answers['/texts/1/en/en-US.json'] = json({screenFailure: {title: 'Published since'}});
  const service = start();
  await service.initI18n({i18nVersion: '1', i18nUrl: host, local: builtIn});

  expect(service.t('screenFailure.title')).toBe('Published since');
  expect(service.t('screenFailure.close')).toBe('CLOSE');
});

test('texts loaded later are laid over those in use', async () => {
  answers['/texts/1/en/en-US.json'] = json({hello: 'One', onlyInOne: 'Kept'});
  answers['/texts/2/en/en-US.json'] = json({hello: 'Two', onlyInOne: null});
  const service = start();

  await service.initI18n({i18nVersion: '1', i18nUrl: host, local: builtIn});
  await service.initI18n({i18nVersion: '2', i18nUrl: host, local: builtIn});

  expect(service.t('hello')).toBe('Two');
  expect(service.t('onlyInOne')).toBe('Kept');
});

describe('once texts are in use', () => {
  async function startWithVersion1() {
    answers['/texts/1/en/en-US.json'] = json({hello: 'One'});
    const service = start();
    await service.initI18n({i18nVersion: '1', i18nUrl: host, local: builtIn});
    return service;
  }

  test('a failed download changes none of them', async () => {
    const service = await startWithVersion1();
    answers = {};

    await service.initI18n({i18nVersion: '2', i18nUrl: host, local: builtIn});

    expect(service.t('hello')).toBe('One');
    expect(service.exists({key: 'onlyBuiltIn'})).toBe(false);
  });

  test('their version is not downloaded again, and a late answer takes nothing from it', async () => {
    const service = await startWithVersion1();
    let answerLate = () => {};
    answers['/texts/2/en/en-US.json'] = (...exchange) => {
      answerLate = () => json({hello: 'Two'})(...exchange);
    };
    const late = service.initI18n({i18nVersion: '2', i18nUrl: host, local: builtIn});
    while (requests.length < 2) await new Promise(resolve => setTimeout(resolve, 5));
    await service.initI18n({i18nVersion: '1', i18nUrl: host, local: builtIn});
    expect(requests).toHaveLength(2);
    answerLate();
    await late;
    expect(service.t('hello')).toBe('One');

    await service.initI18n({useLocal: true, local: builtIn});
    await service.initI18n({i18nVersion: '1', i18nUrl: host, local: builtIn});
    expect(requests).toHaveLength(3);
  });

  test('a download that ends after a later one changes none of them', async () => {
    const service = await startWithVersion1();
    let answerLate = () => {};
    const isAsked = new Promise<void>(resolve => {
      answers['/texts/2/en/en-US.json'] = (request, response) => {
        answerLate = () => json({hello: 'Two'})(request, response);
        resolve();
      };
    });
    answers['/texts/3/en/en-US.json'] = json({hello: 'Three'});

    const late = service.initI18n({i18nVersion: '2', i18nUrl: host, local: builtIn});
    await isAsked;
    await service.initI18n({i18nVersion: '3', i18nUrl: host, local: builtIn});
    answerLate();
    await late;

    expect(service.t('hello')).toBe('Three');
  });
});

describe("an edition's own texts", () => {
  const local = {
    en: {
      title: 'Base title',
      content: 'Base content',
      nested: '$t(title)',
      sports_tessel: {content: 'Tessel content', title: 'Tessel title'},
    },
  };

  async function startWithTexts(edition?: ProductKey) {
    const service = start(edition);
    await service.initI18n({useLocal: true, local});
    return service;
  }

  test('come before all others for what the client looks up', async () => {
    const {t} = await startWithTexts('sports_tessel');
    expect(t('title')).toBe('Tessel title');
    expect(t(['none', 'title', 'content'])).toBe('Tessel title');
    expect(t(['title', 'none'])).toBe('Tessel title');
    expect(t(['none', 'nothing.here'])).toBe('nothing.here');
    expect(t('none', '')).toBe('');
  });

  test('are not used for texts that a server names or that stand inside another', async () => {
    const service = await startWithTexts('sports_tessel');
    expect(service.tSSR({i18nKey: ['none', 'title']})).toBe('Base title');
    expect(service.t('nested')).toBe('Base title');
    expect(service.exists({key: 'sports_tessel.nested'})).toBe(false);
  });

  test('are not seen by other editions', async () => {
    for (const edition of ['zarn_dfs', 'quillmark'] as const) {
      const {t} = await startWithTexts(edition);
      expect(t('title')).toBe('Base title');
      expect(t('sports_tessel.title')).toBe('Tessel title');
    }
  });
});

test('a server that names no text shows nothing', () => {
  const {tSSR} = start();
  expect([tSSR(), tSSR(null), tSSR({})]).toEqual(['', '', '']);
});
