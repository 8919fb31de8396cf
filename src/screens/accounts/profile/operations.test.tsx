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
const serverError = {status: 500, body: {code: 'core.500', message: 'down'}};
const rejectWithError = () => Promise.reject(new Error('broken'));

const getBannerKeys = () => showOverlay.mock.calls.map(([{inputs}]) => Object(inputs).i18nKey);
const getUserId = () => store.getState().authentication.userId!;
const getReferralPath = () => `/api/v1/users/${getUserId()}/referral`;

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

describe('useShareFriendReferral', () => {
  const invite = () => backend.runHook(useShareFriendReferral, operation => operation.shareFriendReferral());
  const getSharedContents = () => vendors.getCalls('shareSheet.open').flat();

  test('fetches the referral link once, and again after the username changes', async () => {
    vendors.setResult('shareSheet.open', undefined);
    expect(await invite()).toBeUndefined();
    expect(await invite()).toEqual({error: null});
    expect(backend.getRequestBodies('GET', getReferralPath())).toHaveLength(1);
    expect(getSharedContents()).toHaveLength(2);
    expect(getSharedContents()[1]).toEqual({message: expect.stringMatching(/like it\.\nhttp.*from=Ann$/)});

    await backend.runHook(useUpdateUsername, operation => operation.updateUsername('Ann_ie'));
    await invite();
    expect(getSharedContents()[2]).toEqual({message: expect.stringMatching(/from=Ann_ie$/)});
  });

  test('opens only one share sheet when the player taps twice', async () => {
    vendors.setResult('shareSheet.open', () => new Promise(resolve => setTimeout(resolve, 50)));
    for (const _ of ['with a new link', 'with the stored link']) {
      vendors.calls = [];
      await backend.runHook(useShareFriendReferral, operation =>
        Promise.all([operation.shareFriendReferral(), operation.shareFriendReferral()]),
      );
      expect(getSharedContents()).toHaveLength(1);
    }
  });

  test.each([
    ['the link request fails', serverError],
    ['the response contains no link', {status: 200, body: {link: null}}],
  ])('shows an error if %s, and fetches the link again on the next tap', async (_, response) => {
    vendors.setResult('shareSheet.open', undefined);
    backend.control.mockNextResponse('GET', getReferralPath(), response);
    await invite();
    expect(getBannerKeys()).toEqual(['profile.refer.error']);
    await invite();
    expect(getSharedContents()).toHaveLength(1);
  });

  test('shows a banner if the share sheet fails for a new link, and returns the error for a stored link', async () => {
    vendors.setResult('shareSheet.open', rejectWithError);
    await invite();
    expect(getBannerKeys()).toEqual(['profile.refer.error']);
    expect(await invite()).toMatchObject({error: {message: 'broken'}});
    expect(getBannerKeys()).toHaveLength(1);
  });
});

describe('useSharePick', () => {
  const entryRef = {current: {} as View};

  test.each([
    ['none', /latest entry at .+ next big winner/],
    ['tied', /latest entry at Zarn Dizezez!\n/],
    ['win', /latest win/],
    ['lose', /near winning/],
    ['canceled', /^Maybe next time/],
  ] as const)(
    'shares the image, the referral link, and the message for an entry with the indicator "%s"',
    async (indicator, message) => {
      vendors.setResult('viewCapture.capture', 'data:image/png;base64,AA==');
      vendors.setResult('shareSheet.open', undefined);
      await backend.runHook(useSharePick, operation => operation.sharePickMessage({indicator, entryRef}));
      const [[content]] = vendors.getCalls('shareSheet.open') as [[{message: string}]];
      expect(content).toEqual({
        message: expect.stringMatching(message),
        image: 'data:image/png;base64,AA==',
      });
      expect(content.message).toMatch(/from=Ann$/);
    },
  );

  test('shares nothing if the link request fails, and only the message if the image capture fails', async () => {
    const share = () =>
      backend.runHook(useSharePick, operation => operation.sharePickMessage({indicator: 'win', entryRef}));
    backend.control.mockNextResponse('GET', getReferralPath(), serverError);
    await share();
    expect(getBannerKeys()).toEqual(['profile.refer.error']);

    vendors.setResult('viewCapture.capture', rejectWithError);
    await share();
    expect(vendors.getCalls('shareSheet.open')).toEqual([[{message: expect.stringMatching(/from=Ann$/)}]]);
    expect(getBannerKeys()).toHaveLength(1);
  });
});

describe('useReviewApp', () => {
  const getReviewRequests = () => vendors.getCalls('storeReview.request').flat();
  const storeFirstEntry = () => store.dispatch(setHasPlayed({hasPlayed: '2026-01-01T00:00:00Z'}));
  const askForAppReview = () => backend.runHook(useReviewApp, operation => operation.askForAppReview());
  const mockReviewSettings = (settings: Record<string, unknown>) =>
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

  test('askForAppReview prompts only players with an entry, at most every four months', async () => {
    await askForAppReview();
    expect(getReviewRequests()).toEqual([]);

    storeFirstEntry();
    await askForAppReview();
    expect(getReviewRequests()).toEqual([
      expect.objectContaining({preferInApp: true, appleAppId: '1500000001'}),
    ]);
    jest.setSystemTime(new Date('2026-05-31T11:00:00Z'));
    await askForAppReview();
    expect(getReviewRequests()).toHaveLength(1);
    jest.setSystemTime(new Date('2026-05-31T13:00:00Z'));
    await askForAppReview();
    expect(getReviewRequests()).toHaveLength(2);
  });

  test('askForAppReview does not prompt players in the first week after sign-up or while prompts are disabled', async () => {
    storeFirstEntry();
    const signUp = {timestamp: '2026-01-25T00:00:00Z'};
    store.dispatch(setUser({_id: 'u1', events: {signUp}}));
    await askForAppReview();
    mockReviewSettings({inAppReviewPromptEnabled: false, newUserRequestDelayDays: 0});
    await askForAppReview();
    expect(getReviewRequests()).toEqual([]);

    mockReviewSettings({newUserRequestDelayDays: 0});
    await askForAppReview();
    expect(getReviewRequests()).toHaveLength(1);
  });

  test('reviewApp stores the date of the prompt even if the app store request fails', async () => {
    vendors.setResult('storeReview.request', rejectWithError);
    await backend.runHook(useReviewApp, operation => operation.reviewApp({inAppReview: false}));
    expect(store.getState().settings.askedAppReview).toBeTruthy();
  });

  test('firstEntryAppReview prompts the player three seconds after the first entry, but not after later ones', async () => {
    const runFirstEntryReview = () =>
      backend.runHook(useReviewApp, async operation => {
        void operation.firstEntryAppReview();
        await jest.advanceTimersByTimeAsync(2_999);
        expect(getReviewRequests()).toEqual([]);
        await jest.advanceTimersByTimeAsync(1);
      });
    await runFirstEntryReview();
    expect(getReviewRequests()).toHaveLength(1);

    vendors.calls = [];
    store.dispatch(setAskedAppReview());
    storeFirstEntry();
    await runFirstEntryReview();
    expect(getReviewRequests()).toEqual([]);
  });
});

test('updateUsername updates the live chat only after the server accepts the name, and ignores chat errors', async () => {
  store.dispatch(setUser({_id: getUserId(), profile: {username: 'Ann'}}));
  const rename = (name: string) =>
    backend.runHook(useUpdateUsername, operation => operation.updateUsername(name));
  const getStoredName = () => store.getState().user.profile?.username;

  expect(await rename('Cleo')).toMatchObject({error: {errorCode: 'usr.64'}});
  expect(getStoredName()).toBe('Ann');
  expect(vendors.getCalls('liveChat.updateUser')).toEqual([]);

  vendors.setResult('liveChat.updateUser', rejectWithError);
  expect(await rename('Ann_2')).toEqual({success: true, error: null});
  expect(getStoredName()).toBe('Ann_2');
  expect(vendors.getCalls('liveChat.updateUser')).toEqual([[{name: 'Ann_2'}]]);
});

test('verifyPhoneCode succeeds after a rejection only if the number is already verified', async () => {
  const codePath = '/api/v1/phones/:number/verification/:code';
  const userPath = `/api/v1/users/${getUserId()}`;
  const verifyCode = () =>
    backend.runHook(useVerifyPhoneCode, operation =>
      operation.verifyPhoneCode({phoneNumber: '2025550177', code: '123456'}),
    );
  backend.control.mockNextResponse('PATCH', codePath, {dropAfter: true});
  backend.control.mockNextResponse('GET', userPath, serverError);
  expect((await verifyCode()).error).toBeTruthy();
  // The server rejects the second request because the first one already used the code.
  backend.control.mockNextResponse('PATCH', codePath, {status: 400});
  expect(await verifyCode()).toEqual({success: true, error: null});

  for (const verified of [false, null]) {
    backend.control.mockNextResponse('PATCH', codePath, {status: 400});
    backend.control.mockNextResponse('GET', userPath, {change: {user: {profile: {phone: {verified}}}}});
    expect((await verifyCode()).error).toBeTruthy();
  }
});

describe('fetchUser', () => {
  const fetchUser = () => backend.runHook(useFetchUser, operation => operation.fetchUser());
  const getUserPath = () => `/api/v1/users/${getUserId()}`;
  const getStatsPath = () => `/api/v1/user/${getUserId()}/stats`;

  beforeEach(() => clientBackendService.setBaseURL({url: new URL(networkingService.baseURL).origin}));

  test('stores the profile and the payment dates, and identifies the player to external services', async () => {
    const [lastDepositDate, lastEntryDate] = ['2026-01-01T00:00:00Z', '2026-01-02T00:00:00Z'];
    const body = {deposits: {lastDepositDate}, paidEntries: {lastEntryDate}};
    backend.control.mockNextResponse('GET', getStatsPath(), {status: 200, body});
    expect(await fetchUser()).toEqual({error: null});
    const {settings, user: stored} = store.getState();
    expect(stored.profile?.username).toBe('Ann');
    expect(settings).toMatchObject({hasDeposited: lastDepositDate, hasPlayed: lastEntryDate});
    expect(vendors.getCalls('liveChat.updateUser')).toEqual([
      [{email: 'ann@example.test', name: 'Ann', customAttributes: {app: 'ZarnDazuzar'}}],
    ]);
    expect(vendors.getCalls('marketingLinks.setIdentity')).toEqual([[getUserId()]]);
    expect(vendors.getCalls('crashReports.setUserId')).toEqual([[getUserId()]]);
  });

  test('stores `false` if the player has never deposited or entered a contest', async () => {
    backend.control.mockNextResponse('GET', getStatsPath(), {status: 200, body: {}});
    await fetchUser();
    expect(store.getState().settings).toMatchObject({hasDeposited: false, hasPlayed: false});
  });

  test('stores nothing and leaves the notification consent unchanged if the stats request fails', async () => {
    vendors.setResult('notificationPermission.check', 'blocked');
    backend.control.mockNextResponse('GET', getStatsPath(), serverError);
    expect(await fetchUser()).toMatchObject({error: {errorCode: 'core.500'}});
    expect(store.getState().user.profile).toBeNull();
    expect(vendors.getCalls('liveChat.updateUser')).toEqual([]);
    expect(vendors.getCalls('notificationPermission.check')).toHaveLength(1);
    expect(backend.getRequestBodies('PATCH', getUserPath())).toEqual([]);
  });

  test('ignores the response if another player has signed in since the request', async () => {
    backend.control.mockNextResponse('GET', getUserPath(), {delay: 50});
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
