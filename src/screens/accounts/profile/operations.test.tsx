import type {View} from 'react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {clientBackendService} from '@/services/ClientBackendService';
import {configService} from '@/services/ConfigService';
import {networkingService} from '@/services/networking';
import {store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {resetSettings, setAskedAppReview, setHasPlayed} from '@/store/settings';
import {setUser} from '@/store/user';
import {PlayerChangedError} from '@/utils';

import {useFetchUser} from '../useFetchUser';
import {useLogIn} from '../useLogIn';
import {useVerifyPhoneCode} from '../useVerifyPhoneCode';
import {useReviewApp} from './useReviewApp';
import {useShareFriendReferral} from './useShareFriendReferral';
import {useSharePick} from './useSharePick';
import {useUpdateUsername} from './useUpdateUsername';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
const down = {status: 500, body: {code: 'core.500', message: 'down'}};
const broken = () => Promise.reject(new Error('broken'));

const banners = () => showOverlay.mock.calls.map(([{inputs}]) => Object(inputs).i18nKey);
const userId = () => store.getState().authentication.userId!;
const link = () => `/api/v1/users/${userId()}/referral`;

const logIn = (name: string) =>
  backend.runHook(useLogIn, operation =>
    operation.logIn({method: 'emailPassword', email: `${name}@example.test`, password: 'letmein1'}),
  );

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(async () => {
  showOverlay.mockClear();
  store.dispatch(resetSettings());
  vendors.setResult('notificationPermission.check', 'unavailable');
  await logIn('ann');
  vendors.calls = [];
});

describe('inviting friends', () => {
  const invite = () => backend.runHook(useShareFriendReferral, operation => operation.shareFriendReferral());
  const shared = () => vendors.getCalls('shareSheet.open').flat();

  test('fetches the link once and shares it each time', async () => {
    vendors.setResult('shareSheet.open', undefined);
    expect(await invite()).toBeUndefined();
    expect(await invite()).toEqual({error: null});
    expect(backend.getRequestBodies('GET', link())).toHaveLength(1);
    expect(shared()).toHaveLength(2);
    expect(shared()[1]).toEqual({message: expect.stringMatching(/like it\.\nhttp.*from=Ann$/)});

    await backend.runHook(useUpdateUsername, operation => operation.updateUsername('Ann_ie'));
    await invite();
    expect(shared()[2]).toEqual({message: expect.stringMatching(/from=Ann_ie$/)});
  });

  test('one press more while the sheet is open opens no second one', async () => {
    vendors.setResult('shareSheet.open', () => new Promise(resolve => setTimeout(resolve, 50)));
    for (const _ of ['with a new link', 'with the known one']) {
      vendors.calls = [];
      await backend.runHook(useShareFriendReferral, operation =>
        Promise.all([operation.shareFriendReferral(), operation.shareFriendReferral()]),
      );
      expect(shared()).toHaveLength(1);
    }
  });

  test.each([
    ['is refused', down],
    ['is empty', {status: 200, body: {link: null}}],
  ])('says when the link %s, and asks for it again next time', async (_, answer) => {
    vendors.setResult('shareSheet.open', undefined);
    backend.control.mockNextResponse('GET', link(), answer);
    await invite();
    expect(banners()).toEqual(['profile.refer.error']);
    await invite();
    expect(shared()).toHaveLength(1);
  });

  test('a sheet that fails is an answer, not an accident', async () => {
    vendors.setResult('shareSheet.open', broken);
    await invite();
    expect(banners()).toEqual(['profile.refer.error']);
    expect(await invite()).toMatchObject({error: {message: 'broken'}});
    expect(banners()).toHaveLength(1);
  });
});

describe('sharing an entry', () => {
  const entryRef = {current: {} as View};

  test.each([
    ['none', /latest entry at .+ next big winner/],
    ['tied', /latest entry at Zarn Dizezez!\n/],
    ['win', /latest win/],
    ['lose', /near winning/],
    ['canceled', /^Maybe next time/],
  ] as const)('%s: has its picture, a fitting message and the link', async (indicator, message) => {
    vendors.setResult('viewCapture.capture', 'data:image/png;base64,AA==');
    vendors.setResult('shareSheet.open', undefined);
    await backend.runHook(useSharePick, operation => operation.sharePickMessage({indicator, entryRef}));
    const [[content]] = vendors.getCalls('shareSheet.open') as [[{message: string}]];
    expect(content).toEqual({
      message: expect.stringMatching(message),
      image: 'data:image/png;base64,AA==',
    });
    expect(content.message).toMatch(/from=Ann$/);
  });

  test('without a link nothing is shared, without a picture all the rest', async () => {
    const share = () =>
      backend.runHook(useSharePick, operation => operation.sharePickMessage({indicator: 'win', entryRef}));
    backend.control.mockNextResponse('GET', link(), down);
    await share();
    expect(banners()).toEqual(['profile.refer.error']);

    vendors.setResult('viewCapture.capture', broken);
    await share();
    expect(vendors.getCalls('shareSheet.open')).toEqual([[{message: expect.stringMatching(/from=Ann$/)}]]);
    expect(banners()).toHaveLength(1);
  });
});

describe('asking for a rating', () => {
  const requests = () => vendors.getCalls('storeReview.request').flat();
  const played = (hasPlayed: string | null = '2026-01-01T00:00:00Z') =>
    store.dispatch(setHasPlayed({hasPlayed}));
  const ask = () => backend.runHook(useReviewApp, operation => operation.askForAppReview());
  const configure = (settings: Record<string, unknown>) =>
    jest
      .spyOn(configService, 'getValue')
      .mockImplementation((path, fallback?: unknown) => settings[path.split('.').at(-1)!] ?? fallback);

  beforeEach(() => {
    jest.useFakeTimers({
      now: new Date('2026-01-31T12:00:00Z'),
      doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'],
    });
    vendors.setResult('storeReview.request', undefined);
  });
  afterEach(() => {
    jest.useRealTimers();
    jest.mocked(configService.getValue).mockRestore?.();
  });

  test('happens in place, only to players, and again after some months', async () => {
    await ask();
    expect(requests()).toEqual([]);

    played();
    await ask();
    expect(requests()).toEqual([expect.objectContaining({preferInApp: true, appleAppId: '1500000001'})]);
    jest.setSystemTime(new Date('2026-05-31T11:00:00Z'));
    await ask();
    expect(requests()).toHaveLength(1);
    jest.setSystemTime(new Date('2026-05-31T13:00:00Z'));
    await ask();
    expect(requests()).toHaveLength(2);
  });

  test('spares newcomers, and everybody when it is switched off', async () => {
    played();
    const signUp = {timestamp: '2026-01-25T00:00:00Z'};
    store.dispatch(setUser({_id: 'u1', events: {signUp}}));
    await ask();
    configure({inAppReviewPromptEnabled: false, newUserRequestDelayDays: 0});
    await ask();
    expect(requests()).toEqual([]);

    configure({newUserRequestDelayDays: 0});
    await ask();
    expect(requests()).toHaveLength(1);
  });

  test('counts as asked whatever the store does', async () => {
    vendors.setResult('storeReview.request', broken);
    await backend.runHook(useReviewApp, operation => operation.reviewApp({inAppReview: false}));
    expect(store.getState().settings.askedAppReview).toBeTruthy();
  });

  test('follows the first paid entry, after a moment', async () => {
    const afterEntry = () =>
      backend.runHook(useReviewApp, async operation => {
        void operation.firstEntryAppReview();
        await jest.advanceTimersByTimeAsync(2_999);
        expect(requests()).toEqual([]);
        await jest.advanceTimersByTimeAsync(1);
      });
    await afterEntry();
    expect(requests()).toHaveLength(1);

    vendors.calls = [];
    store.dispatch(setAskedAppReview());
    played();
    await afterEntry();
    expect(requests()).toEqual([]);
  });
});

test('support learns a new name only once it is accepted, and a chat that fails changes nothing', async () => {
  store.dispatch(setUser({_id: userId(), profile: {username: 'Ann'}}));
  const rename = (name: string) =>
    backend.runHook(useUpdateUsername, operation => operation.updateUsername(name));
  const name = () => store.getState().user.profile?.username;

  expect(await rename('Cleo')).toMatchObject({error: {errorCode: 'usr.64'}});
  expect(name()).toBe('Ann');
  expect(vendors.getCalls('liveChat.updateUser')).toEqual([]);

  vendors.setResult('liveChat.updateUser', broken);
  expect(await rename('Ann_2')).toEqual({success: true, error: null});
  expect(name()).toBe('Ann_2');
  expect(vendors.getCalls('liveChat.updateUser')).toEqual([[{name: 'Ann_2'}]]);
});

test('a code that is refused has only added the number if the record says that it is proven', async () => {
  const code = '/api/v1/phones/:number/verification/:code';
  const user = `/api/v1/users/${userId()}`;
  const add = () =>
    backend.runHook(useVerifyPhoneCode, operation =>
      operation.verifyPhoneCode({phoneNumber: '2025550177', code: '123456'}),
    );
  backend.control.mockNextResponse('PATCH', code, {dropAfter: true});
  backend.control.mockNextResponse('GET', user, down);
  expect((await add()).error).toBeTruthy();
  // Sent again, it is refused because the first one got through.
  backend.control.mockNextResponse('PATCH', code, {status: 400});
  expect(await add()).toEqual({success: true, error: null});

  for (const verified of [false, null]) {
    backend.control.mockNextResponse('PATCH', code, {status: 400});
    backend.control.mockNextResponse('GET', user, {change: {user: {profile: {phone: {verified}}}}});
    expect((await add()).error).toBeTruthy();
  }
});

describe('fetching the player', () => {
  const fetchUser = () => backend.runHook(useFetchUser, operation => operation.fetchUser());
  const user = () => `/api/v1/users/${userId()}`;
  const stats = () => `/api/v1/user/${userId()}/stats`;

  beforeEach(() => clientBackendService.setBaseURL({url: new URL(networkingService.baseURL).origin}));

  test('stores who they are and when they paid, and names them to the services', async () => {
    const [lastDepositDate, lastEntryDate] = ['2026-01-01T00:00:00Z', '2026-01-02T00:00:00Z'];
    const body = {deposits: {lastDepositDate}, paidEntries: {lastEntryDate}};
    backend.control.mockNextResponse('GET', stats(), {status: 200, body});
    expect(await fetchUser()).toEqual({error: null});
    const {settings, user: stored} = store.getState();
    expect(stored.profile?.username).toBe('Ann');
    expect(settings).toMatchObject({hasDeposited: lastDepositDate, hasPlayed: lastEntryDate});
    expect(vendors.getCalls('liveChat.updateUser')).toEqual([
      [{email: 'ann@example.test', name: 'Ann', customAttributes: {app: 'ZarnDazuzar'}}],
    ]);
    expect(vendors.getCalls('marketingLinks.setIdentity')).toEqual([[userId()]]);
    expect(vendors.getCalls('crashReports.setUserId')).toEqual([[userId()]]);
  });

  test('knows that somebody has never deposited', async () => {
    backend.control.mockNextResponse('GET', stats(), {status: 200, body: {}});
    await fetchUser();
    expect(store.getState().settings).toMatchObject({hasDeposited: false, hasPlayed: false});
  });

  test('stores nothing when half of it fails, and leaves a consent alone that nobody knows yet', async () => {
    vendors.setResult('notificationPermission.check', 'blocked');
    backend.control.mockNextResponse('GET', stats(), down);
    expect(await fetchUser()).toMatchObject({error: {errorCode: 'core.500'}});
    expect(store.getState().user.profile).toBeNull();
    expect(vendors.getCalls('liveChat.updateUser')).toEqual([]);
    expect(vendors.getCalls('notificationPermission.check')).toHaveLength(1);
    expect(backend.getRequestBodies('PATCH', user())).toEqual([]);
  });

  test('a reply that comes when somebody else is signed in belongs to nobody', async () => {
    backend.control.mockNextResponse('GET', user(), {delay: 50});
    await backend.runHook(useFetchUser, async operation => {
      const fetched = operation.fetchUser();
      store.dispatch(setTokens({accessToken: 'other', refreshToken: 'other'}));
      store.dispatch(setUserId({userId: 'other'}));
      expect(await fetched).toEqual({error: new PlayerChangedError()});
    });
    expect(store.getState().user.profile).toBeNull();
    expect(vendors.calls).toEqual([]);
  });
});
