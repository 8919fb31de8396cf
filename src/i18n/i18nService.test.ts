/*
 * Runs `i18nService` against a real HTTP server on this machine, so that requests, timeouts and
 * broken connections behave as in the app. A test fills `responses` by path, creates a service,
 * calls `initI18n` and then checks the texts, the saved version or the recorded `requests`. Each
 * service comes from a newly loaded module, so translations loaded in one test don't reach the
 * next. The server itself is shared by all tests.
 */
import {createServer} from 'node:http';
import type {RequestListener, Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import type {ProductKey} from '@/constants/edition';

/**
 * `onlyBundled` is absent from the downloads, so it reveals whether the bundled translations are
 * still in use.
 */
const bundled = {en: {hello: 'Bundled', onlyBundled: 'Here'}};
/**
 * Has to equal the key that `downloadTranslations` uses for storage.
 */
const VERSION_KEY = 'localization_lastKnownVersion';

let server: Server;
let baseUrl: string;
let requests: {url?: string; authorization?: string}[];
/**
 * The paths contain the version, such as "/texts/8/en/en-US.json", so a test can answer
 * differently for each version.
 */
let responses: {[path: string]: RequestListener};

const respondWithJson =
  (body: unknown, status = 200): RequestListener =>
  (_, response) =>
    response.writeHead(status, {'Content-Type': 'application/json'}).end(JSON.stringify(body));

beforeAll(done => {
  // Port 0 lets the system choose a free port. `done` runs once the server is listening.
  server = createServer((request, response) => {
    // Recorded before answering, so that requests that never get a response count too.
    requests.push({url: request.url, authorization: request.headers.authorization});
    // Looked up for each request, so a test can change `responses` after creating the service.
    // Unknown paths get a 404.
    (responses[request.url ?? ''] ?? respondWithJson({code: 'core.404'}, 404))(request, response);
  }).listen(0, '127.0.0.1', done);
});

beforeEach(() => {
  // The port is known only once the server listens, so this can't be computed when the module
  // loads.
  baseUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/texts`;
  requests = [];
  responses = {};
});

afterAll(done => {
  delete process.env.EXPO_PUBLIC_EDITION;
  // `close` waits for open connections, and the timeout test leaves a request unanswered.
  server.closeAllConnections();
  server.close(done);
});

/** Loads the module again, to simulate an app start. */
function createService(edition: ProductKey = 'zarn_dfs') {
  // Set before the `require` below, so that the edition is already in place while the module
  // loads.
  process.env.EXPO_PUBLIC_EDITION = edition;
  let serviceModule!: typeof import('./i18nService');
  // The callback runs synchronously, so `serviceModule` is assigned before the return.
  jest.isolateModules(() => (serviceModule = require('./i18nService')));
  return serviceModule.i18nService;
}

test('initI18n replaces all bundled translations with the configured version, and saves the version number', async () => {
  responses['/texts/1.10/en/en-US.json'] = respondWithJson({hello: 'Downloaded'});
  const service = createService();

  await service.initI18n({i18nVersion: '1.10', i18nUrl: baseUrl, local: bundled});

  expect(service.t('hello')).toBe('Downloaded');
  // A key without a translation is returned as it is, which shows that the bundled texts were
  // replaced and not merged.
  expect(service.t('onlyBundled')).toBe('onlyBundled');
  expect(await service.storage.getItem({key: VERSION_KEY})).toBe('1.10');
  // There is exactly one request, and it carries no authorization header.
  expect(requests).toEqual([{url: '/texts/1.10/en/en-US.json', authorization: undefined}]);
});

// The responses fail at different points: the HTML page is a string and not an object, the list is
// an array, and the object with only a null is empty after `dropNulls`.
test.each<[string, RequestListener]>([
  ['is missing', respondWithJson({code: 'core.404'}, 404)],
  ['is the login page of a Wi-Fi', (_, response) => response.end('<html>Welcome to our hotspot</html>')],
  ['is empty', respondWithJson({hello: null})],
  ['is a list', respondWithJson(['hello'])],
  ['is interrupted', (_, response) => response.destroy()],
])(
  'initI18n loads the previously downloaded version if the response for the configured version %s',
  async (_, response) => {
    responses['/texts/8/en/en-US.json'] = response;
    responses['/texts/7/en/en-US.json'] = respondWithJson({hello: 'Last time'});
    const service = createService();
    // Differs from the configured version 8, so the fallback has something else to request.
    await service.storage.setItem({key: VERSION_KEY, value: '7'});

    await service.initI18n({i18nVersion: '8', i18nUrl: baseUrl, local: bundled});

    expect(service.t('hello')).toBe('Last time');
    // The failed version 8 must not be saved, or the next start would have no working version to
    // fall back to.
    expect(await service.storage.getItem({key: VERSION_KEY})).toBe('7');
  },
);

test('after a timeout, initI18n uses the bundled translations instead of requesting the same version again', async () => {
  // Accepts the request but never answers, so only the client's timeout can end it.
  responses['/texts/8/en/en-US.json'] = () => {};
  const service = createService();
  // The saved version equals the configured one, so `downloadTranslations` skips its second
  // attempt.
  await service.storage.setItem({key: VERSION_KEY, value: '8'});
  // Checks the real timeout before shortening it, so that the test stays fast without hiding a
  // changed default.
  expect(service.api.defaults.timeout).toBe(10_000);
  service.api.defaults.timeout = 50;

  await service.initI18n({i18nVersion: '8', i18nUrl: baseUrl, local: bundled});

  expect(service.t('hello')).toBe('Bundled');
  // Also shows that a timeout isn't retried.
  expect(requests).toHaveLength(1);
});

test('initI18n resolves even if the device storage never responds', async () => {
  responses['/texts/8/en/en-US.json'] = respondWithJson({hello: 'Downloaded'});
  const service = createService();
  const neverResolve = () => new Promise<never>(() => {});
  // `downloadTranslations` starts this write without awaiting it. If it did await it, `initI18n`
  // would hang here.
  jest.spyOn(service.storage, 'setItem').mockImplementation(neverResolve);

  await service.initI18n({i18nVersion: '8', i18nUrl: baseUrl, local: bundled});

  expect(service.t('hello')).toBe('Downloaded');
});

test('initI18n sends no request if `useLocal` is set or the URL is missing', async () => {
  const service = createService();
  await service.initI18n({i18nVersion: '8', i18nUrl: baseUrl, useLocal: true, local: bundled});
  // Without a URL, the download returns before it builds a request.
  await service.initI18n({local: bundled});

  expect(service.t('hello')).toBe('Bundled');
  expect(requests).toEqual([]);
});

test('the translations of new texts in unpublished.json are used until the downloaded translations contain them', async () => {
  responses['/texts/1/en/en-US.json'] = respondWithJson({
    screenFailure: {title: 'Published since'},
  });
  const service = createService();
  await service.initI18n({i18nVersion: '1', i18nUrl: baseUrl, local: bundled});

  expect(service.t('screenFailure.title')).toBe('Published since');
  // The download has `screenFailure` but not its `close` text, so the two sources are merged key
  // by key inside nested objects.
  expect(service.t('screenFailure.close')).toBe('CLOSE');
});

test('initI18n keeps current translations that a new version lacks', async () => {
  responses['/texts/1/en/en-US.json'] = respondWithJson({hello: 'One', onlyInOne: 'Kept'});
  // The null is dropped, which makes the key missing in version 2. Unlike bundled texts,
  // downloaded ones survive the next version.
  responses['/texts/2/en/en-US.json'] = respondWithJson({hello: 'Two', onlyInOne: null});
  const service = createService();

  await service.initI18n({i18nVersion: '1', i18nUrl: baseUrl, local: bundled});
  await service.initI18n({i18nVersion: '2', i18nUrl: baseUrl, local: bundled});

  expect(service.t('hello')).toBe('Two');
  expect(service.t('onlyInOne')).toBe('Kept');
});

describe('after translations have been loaded', () => {
  // Leaves one request in `requests`, which the counts in the tests below include.
  async function createServiceWithVersion1() {
    responses['/texts/1/en/en-US.json'] = respondWithJson({hello: 'One'});
    const service = createService();
    await service.initI18n({i18nVersion: '1', i18nUrl: baseUrl, local: bundled});
    return service;
  }

  test('initI18n keeps the current translations if the download fails', async () => {
    const service = await createServiceWithVersion1();
    // Both version 2 and the saved version 1 now get a 404, so the fallback fails as well.
    responses = {};

    await service.initI18n({i18nVersion: '2', i18nUrl: baseUrl, local: bundled});

    expect(service.t('hello')).toBe('One');
    // The failure must not bring back the bundled translations that version 1 replaced.
    expect(service.exists({key: 'onlyBundled'})).toBe(false);
  });

  test('initI18n keeps the current version without downloading it again, even if an earlier load finishes later', async () => {
    const service = await createServiceWithVersion1();
    let sendLateResponse = () => {};
    // Keeps the request and response so that the test can answer at a moment of its choice.
    responses['/texts/2/en/en-US.json'] = (...exchange) => {
      sendLateResponse = () => respondWithJson({hello: 'Two'})(...exchange);
    };
    const earlierLoad = service.initI18n({i18nVersion: '2', i18nUrl: baseUrl, local: bundled});
    // Waits until the request for version 2 has arrived. Before that, `sendLateResponse` still
    // does nothing.
    while (requests.length < 2) await new Promise(resolve => setTimeout(resolve, 5));
    await service.initI18n({i18nVersion: '1', i18nUrl: baseUrl, local: bundled});
    // Version 1 is current, so it needs no third request, yet asking for it still outdates the
    // load of version 2.
    expect(requests).toHaveLength(2);
    sendLateResponse();
    await earlierLoad;
    expect(service.t('hello')).toBe('One');

    // Loading the local translations ends the validity of version 1, so the next call downloads it
    // again as the third request.
    await service.initI18n({useLocal: true, local: bundled});
    await service.initI18n({i18nVersion: '1', i18nUrl: baseUrl, local: bundled});
    expect(requests).toHaveLength(3);
  });

  test('initI18n ignores the response to an earlier load if a later load has already finished', async () => {
    const service = await createServiceWithVersion1();
    let sendLateResponse = () => {};
    // Resolves once version 2 is requested. Here the later load downloads a version of its own and
    // finishes before the earlier one gets its answer.
    const isRequested = new Promise<void>(resolve => {
      responses['/texts/2/en/en-US.json'] = (request, response) => {
        sendLateResponse = () => respondWithJson({hello: 'Two'})(request, response);
        resolve();
      };
    });
    responses['/texts/3/en/en-US.json'] = respondWithJson({hello: 'Three'});

    const earlierLoad = service.initI18n({i18nVersion: '2', i18nUrl: baseUrl, local: bundled});
    await isRequested;
    await service.initI18n({i18nVersion: '3', i18nUrl: baseUrl, local: bundled});
    sendLateResponse();
    await earlierLoad;

    expect(service.t('hello')).toBe('Three');
  });
});

describe('translations of an edition', () => {
  // The texts of an edition sit under a key with the edition's name. `nested` has no counterpart
  // there.
  const local = {
    en: {
      title: 'Base title',
      content: 'Base content',
      nested: '$t(title)',
      sports_tessel: {content: 'Tessel content', title: 'Tessel title'},
    },
  };

  async function createServiceWithTranslations(edition?: ProductKey) {
    const service = createService(edition);
    await service.initI18n({useLocal: true, local});
    return service;
  }

  test('take precedence if the app translates a key with `t`', async () => {
    // `t` is taken off the service, so it has to work without `this`.
    const {t} = await createServiceWithTranslations('sports_tessel');
    expect(t('title')).toBe('Tessel title');
    // The first key with a translation wins, so `none` is skipped and `content` isn't reached.
    expect(t(['none', 'title', 'content'])).toBe('Tessel title');
    expect(t(['title', 'none'])).toBe('Tessel title');
    // If no key has a translation, the last one is returned.
    expect(t(['none', 'nothing.here'])).toBe('nothing.here');
    // An empty default counts as a default and doesn't fall back to the key.
    expect(t('none', '')).toBe('');
  });

  test('are ignored for keys from the server and for nested translations', async () => {
    const service = await createServiceWithTranslations('sports_tessel');
    expect(service.tSSR({i18nKey: ['none', 'title']})).toBe('Base title');
    // `t` finds no edition text for `nested` and uses the base text, whose reference to `title`
    // then resolves to the base title.
    expect(service.t('nested')).toBe('Base title');
    expect(service.exists({key: 'sports_tessel.nested'})).toBe(false);
  });

  test('are ignored in other editions', async () => {
    for (const edition of ['zarn_dfs', 'quillmark'] as const) {
      const {t} = await createServiceWithTranslations(edition);
      expect(t('title')).toBe('Base title');
      // The edition's texts are still loaded and can be reached by their full key; they just don't
      // take precedence.
      expect(t('sports_tessel.title')).toBe('Tessel title');
    }
  });
});

test('tSSR returns an empty string if the server sends no key', () => {
  // `initI18n` isn't called, so this has to work before translations are loaded.
  const {tSSR} = createService();
  expect([tSSR(), tSSR(null), tSSR({})]).toEqual(['', '', '']);
});
