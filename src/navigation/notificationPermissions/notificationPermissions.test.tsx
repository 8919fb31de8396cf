import {act, renderHook} from '@testing-library/react-native';
import {Platform} from 'react-native';

import {images} from '@/platform/images';
import {navigation} from '@/platform/navigation';
import type {PermissionStatus} from '@/platform/permissions';
import {configService} from '@/services/ConfigService';
import {userService} from '@/services/UserService';
import {resetAllStateAction, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {resetSettings, setAskedNotifications} from '@/store/settings';
import {setUser} from '@/store/user';
import {wrapper} from '@/testing/providers';
import {sleep} from '@/utils/timing';

import {getActionForNotificationStatus} from './notificationConsent';
import {useNotificationConsent} from './useNotificationConsent';
import {useNotificationPrompt} from './useNotificationPrompt';
import {useNotificationSettings} from './useNotificationSettings';

const vendors = globalThis.__sandbox!;
const screen = '@helpCenter/requestPushNotificationPermissions';
const day = 24 * 60 * 60 * 1000;

const saveConsent = jest.spyOn(userService, 'updateConsent');
const showModal = jest.spyOn(navigation, 'showModal');
const showOverlay = jest.spyOn(navigation, 'showOverlay');

const sentConsents = () => saveConsent.mock.calls.map(([{marketingPush}]) => marketingPush);
const useAll = () => ({
  ...useNotificationConsent(),
  ...useNotificationPrompt(),
  ...useNotificationSettings(),
});
type Operations = ReturnType<typeof useAll>;
/** Runs one call as a screen would. */
function run<Result>(call: (operations: Operations) => Result) {
  const {result} = renderHook(useAll, {wrapper});
  return act(async () => call(result.current));
}
const opened = () => showModal.mock.calls.map(([{children}]) => children[0]);

/** What the system says before and after its question. */
function permission(before: PermissionStatus, after = before) {
  vendors.setResult('notificationPermission.check', before);
  vendors.setResult('notificationPermission.request', after);
}
const consentTo = (marketingPush?: boolean) =>
  store.dispatch(setUser({_id: 'u1', profile: {consent: {marketingPush}}}));
const isAsked = () => vendors.getCalls('notificationPermission.request').length > 0;

beforeEach(() => {
  jest.useFakeTimers({now: Date.now(), doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  jest.clearAllMocks();
  vendors.reset();
  saveConsent.mockResolvedValue(undefined);
  showModal.mockResolvedValue(undefined);
  showOverlay.mockResolvedValue('');
  store.dispatch(resetAllStateAction());
  store.dispatch(resetSettings());
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId: 'u1'}));
});
afterEach(() => jest.useRealTimers());

test.each([
  ['blocked', true, 'request'],
  ['blocked', false, 'dismiss'],
  ['blocked', undefined, 'dismiss'],
  ['limited', true, 'dismiss'],
  ['limited', false, 'request'],
  ['granted', true, 'dismiss'],
  ['granted', undefined, 'request'],
  ['denied', true, 'dismiss'],
  ['unavailable', true, 'dismiss'],
  ['unavailable', false, 'dismiss'],
] as const)('%s on the device and %s on the server: %s', (status, consent, action) => {
  expect(getActionForNotificationStatus(status, consent)).toBe(action);
});

describe('a tap that leads somewhere', () => {
  const tap = async (milliseconds = 0) => {
    const goOn = jest.fn();
    await run(async ({handleInAppNotificationRequest}) => {
      void handleInAppNotificationRequest(goOn);
      await jest.advanceTimersByTimeAsync(milliseconds);
    });
    return goOn;
  };

  test.each([
    {who: 'a visitor', before: 'denied', isSignedIn: false, asks: false, saves: []},
    {who: 'a new player who agrees', before: 'denied', after: 'granted', asks: true, saves: [true]},
    {who: 'a new player who refuses', before: 'denied', after: 'blocked', asks: true, saves: [false]},
    {who: 'a player who has agreed', before: 'granted', consent: true, asks: false, saves: []},
    {who: 'a player who has refused', before: 'blocked', consent: false, asks: false, saves: []},
    {who: 'a player of a device without notifications', before: 'unavailable', asks: false, saves: []},
  ] satisfies {
    who: string;
    before: PermissionStatus;
    after?: PermissionStatus;
    consent?: boolean;
    isSignedIn?: boolean;
    asks: boolean;
    saves: boolean[];
  }[])('takes $who there', async ({before, after, consent, isSignedIn = true, asks, saves}) => {
    if (!isSignedIn) store.dispatch(resetAllStateAction());
    consentTo(consent);
    permission(before, after);
    expect(await tap()).toHaveBeenCalledTimes(1);
    expect(isAsked()).toBe(asks);
    expect(sentConsents()).toEqual(saves);
    expect(opened()).toEqual([]);
  });

  test.each([
    ['granted', false],
    ['blocked', true],
  ] as const)('waits for our own question when %s and consent %s contradict', async (status, consent) => {
    permission(status);
    consentTo(consent);
    const goOn = await tap();
    expect(goOn).not.toHaveBeenCalled();
    const [question] = opened();
    expect(question?.name).toBe(screen);

    (question!.inputs as {onDismiss: () => void}).onDismiss();
    expect(goOn).toHaveBeenCalledTimes(1);
  });

  test('meets one question when it comes twice', async () => {
    permission('granted');
    await run(async ({handleInAppNotificationRequest}) => {
      void handleInAppNotificationRequest();
      await jest.advanceTimersByTimeAsync(200);
      void handleInAppNotificationRequest();
    });
    expect(opened()).toHaveLength(1);
  });

  test('is not interrupted again within the configured days', async () => {
    permission('granted');
    store.dispatch(setAskedNotifications());
    jest.setSystemTime(Date.now() + 8 * day - 1000);
    expect(await tap()).toHaveBeenCalledTimes(1);
    jest.setSystemTime(Date.now() + 1000);
    expect(await tap()).not.toHaveBeenCalled();
    expect(opened()).toHaveLength(1);
  });

  const broken = () => Promise.reject(new Error('busy'));
  const silent = () => new Promise(() => {});
  test.each([
    ['check', broken, 0],
    ['check', silent, 2_000],
    ['request', broken, 0],
    ['request', silent, 60_000],
  ] as const)('gets there although the permission service fails at the %s', async (method, answer, wait) => {
    permission('denied');
    vendors.setResult(`notificationPermission.${method}`, answer);
    expect(await tap(wait)).toHaveBeenCalledTimes(1);
  });

  test('gets there although the server is slow to save the answer', async () => {
    permission('denied', 'granted');
    saveConsent.mockReturnValue(sleep(30_000));
    expect(await tap()).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['does not wait for', silent, undefined],
    ['does without', broken, undefined],
    ['shows', async () => true, 'https://media.example/shows.png'],
  ])('%s the configured picture', async (what, load, imageUri) => {
    permission('granted');
    jest
      .spyOn(configService, 'getValue')
      .mockImplementation((path, fallback?: unknown) =>
        path === 'defaults.callsToAction.pushNotificationImage' ? `/${what}.png` : fallback,
      );
    jest.spyOn(configService, 'getUrl').mockReturnValue('https://media.example');
    jest.spyOn(images, 'prefetch').mockImplementation(load as typeof images.prefetch);
    await run(async ({prepareInAppNotificationRequest}) => void prepareInAppNotificationRequest());
    await tap();
    expect(opened()[0]?.inputs).toMatchObject({imageUri});
    jest.mocked(configService.getValue).mockRestore();
  });
});

/** The server's answer, as a fetch of the player brings it. */
const fetched = (consent?: boolean) => {
  if (consent !== undefined) consentTo(consent);
  return run(({handleUserNotificationStatus}) => handleUserNotificationStatus(consent));
};

describe('after the player was fetched', () => {
  const onAndroid = (version: number) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    Object.defineProperty(Platform, 'Version', {configurable: true, value: version});
  };
  afterEach(() => {
    Object.defineProperty(Platform, 'Version', {configurable: true, value: undefined});
    jest.replaceProperty(Platform, 'OS', 'ios');
  });

  test.each([
    {status: 'granted', consent: true, saves: []},
    {status: 'granted', consent: undefined, saves: [true]},
    {status: 'granted', consent: false, saves: []},
    {status: 'blocked', consent: true, saves: [false]},
    {status: 'blocked', consent: undefined, saves: [false]},
    {status: 'unavailable', consent: true, saves: []},
    {android: 33, status: 'granted', consent: false, saves: []},
    {android: 32, status: 'granted', consent: false, saves: []},
    {android: 32, status: 'blocked', consent: undefined, saves: [true]},
    {android: 32, status: 'granted', consent: true, saves: [true]},
  ] satisfies {status: PermissionStatus; consent?: boolean; saves: boolean[]; android?: number}[])(
    'the server hears of the device, and a refusal stays one: %j',
    async ({status, consent, saves, android}) => {
      if (android) onAndroid(android);
      consentTo(consent);
      permission(status);
      expect(await run(({handleUserNotificationStatus}) => handleUserNotificationStatus(consent))).toEqual({
        error: null,
      });
      expect(sentConsents()).toEqual(saves);
    },
  );

  test('what was known before counts when the fetch failed', async () => {
    consentTo(true);
    permission('blocked');
    await fetched(undefined);
    expect(sentConsents()).toEqual([false]);
  });

  test('nothing is made of an answer that could never be fetched', async () => {
    permission('granted');
    await fetched(undefined);
    expect(sentConsents()).toEqual([]);
  });
});

describe('who turns notifications on in the device settings', () => {
  const accept = () => run(({handlePushNotificationPermissions}) => handlePushNotificationPermissions());
  const refuse = () =>
    run(({updateUserNotificationsConsent}) =>
      updateUserNotificationsConsent({pushNotificationsConsentStatus: false}),
    );
  const tapRow = () => run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());

  test.each([
    {story: 'after ALLOW', consent: true, steps: [accept], isOn: true},
    {story: "through the profile's row", consent: false, steps: [refuse, tapRow], isOn: true},
    {story: 'after they had agreed earlier', consent: true, steps: [], isOn: true},
    {story: 'after a refusal of their own', consent: false, steps: [accept, refuse], isOn: false},
  ])('$story gets them: $isOn', async ({consent, steps, isOn}) => {
    vendors.setResult('links.openSettings', Promise.resolve());
    permission('blocked');
    await fetched(consent);
    for (const step of steps) await step();
    await fetched(false);

    permission('granted');
    saveConsent.mockClear();
    saveConsent.mockRejectedValueOnce(new Error('offline'));
    await fetched(false);
    await fetched(false);
    expect(sentConsents()).toEqual(isOn ? [true, true] : []);

    // From here on, a refusal comes from the player, be it on another device.
    saveConsent.mockClear();
    await fetched(false);
    expect(sentConsents()).toEqual([]);
  });

  test.each([
    ['', () => undefined],
    [' although the first reply was lost', () => saveConsent.mockRejectedValueOnce(new Error('offline'))],
  ])("a player's old yes holds on a new phone once its system is told yes, too%s", async (_, prepare) => {
    permission('denied', 'granted');
    prepare();
    await fetched(true);
    await tapRow();
    expect(sentConsents()).toEqual([false, true]);
  });

  test('says nothing about the next player of the device', async () => {
    permission('blocked');
    await fetched(true);
    store.dispatch(setUserId({userId: 'u2'}));
    permission('granted');
    saveConsent.mockClear();
    await fetched(false);
    expect(sentConsents()).toEqual([]);
  });
});

describe('in the settings', () => {
  const settings = () => vendors.getCalls('links.openSettings').length;

  test.each([
    ['denied', 1, 0],
    ['blocked', 0, 1],
    ['granted', 0, 1],
    ['unavailable', 0, 0],
  ] as const)('%s: asks %i, opens the device settings %i times', async (status, asked, openings) => {
    permission(status);
    vendors.setResult('links.openSettings', Promise.resolve());
    await run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());
    expect(vendors.getCalls('notificationPermission.request')).toHaveLength(asked);
    expect(settings()).toBe(openings);
    expect(showOverlay).not.toHaveBeenCalled();
  });

  test('says so when the device settings stay closed', async () => {
    permission('blocked');
    vendors.setResult('links.openSettings', () => Promise.reject(new Error('none')));
    await run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());
    expect(vendors.getCalls('analytics.logEvent').flat()).toContain(
      'open_native_notification_setting_failure',
    );
    expect(showOverlay.mock.calls[0]?.[0].inputs).toMatchObject({
      type: 'error',
      i18nKey: 'profile.pushNotification.openSettingsError',
    });
  });
});

test('accepting although the device refuses opens its settings, and saves what it then says', async () => {
  permission('blocked');
  consentTo(true);
  vendors.setResult('links.openSettings', () => Promise.reject(new Error('none')));
  expect(await run(({handlePushNotificationPermissions}) => handlePushNotificationPermissions())).toEqual({
    error: null,
  });
  expect(sentConsents()).toEqual([true, false]);
});

test('a consent that could not be saved is told to nobody', async () => {
  saveConsent.mockRejectedValue(new Error('down'));
  const update = {pushNotificationsConsentStatus: true};
  expect(
    await run(({updateUserNotificationsConsent}) => updateUserNotificationsConsent(update)),
  ).toMatchObject({error: {message: 'down'}});
  expect(vendors.getCalls('analytics.setUserProperties')).toEqual([]);
});
