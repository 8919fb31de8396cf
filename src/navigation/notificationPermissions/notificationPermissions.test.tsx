/*
 * Exercises the three notification hooks together, from the permission rules to the prompts and
 * the saved consent. `run` renders the hooks and calls one operation; the tests then look at what
 * reached the server (`saveConsent`), the app's own prompt (`showModal`) and the permission module
 * (`vendors`). The store, the spies and the sandbox are shared, and `beforeEach` resets them and
 * signs in the user u1. Calls to `run` within a test get separate hook instances, so whatever
 * links one step to the next has to live outside the components.
 */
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
const promptScreen = '@helpCenter/requestPushNotificationPermissions';
const DAY = 24 * 60 * 60 * 1000;

const saveConsent = jest.spyOn(userService, 'updateConsent');
const showModal = jest.spyOn(navigation, 'showModal');
const showOverlay = jest.spyOn(navigation, 'showOverlay');

/**
 * Lists the consents sent to the server in order, including those whose save failed. An empty list
 * means that nothing was sent.
 */
const sentConsents = () => saveConsent.mock.calls.map(([{marketingPush}]) => marketingPush);
const useNotificationOperations = () => ({
  ...useNotificationConsent(),
  ...useNotificationPrompt(),
  ...useNotificationSettings(),
});
type Operations = ReturnType<typeof useNotificationOperations>;
function run<Result>(callback: (operations: Operations) => Result) {
  const {result} = renderHook(useNotificationOperations, {wrapper});
  // The async `act` flushes promise callbacks and state updates before it resolves to the
  // operation's result.
  return act(async () => callback(result.current));
}
const getOpenedModals = () => showModal.mock.calls.map(([{children}]) => children[0]);

/** Sets the permission status before and after the system prompt. */
function setPermission(before: PermissionStatus, after = before) {
  vendors.setResult('notificationPermission.check', before);
  // On Android below 33 `readNotificationStatus` calls `request` instead of `check`, so there this
  // is the value that counts as the current status.
  vendors.setResult('notificationPermission.request', after);
}
/**
 * Without an argument this stores a user whose consent is undefined. That differs from having no
 * user in the store, and the two cases have different outcomes below.
 */
const storeConsent = (marketingPush?: boolean) =>
  store.dispatch(setUser({_id: 'u1', profile: {consent: {marketingPush}}}));
const isOsPromptShown = () => vendors.getCalls('notificationPermission.request').length > 0;

beforeEach(() => {
  // Timers and the date are faked, so timeouts and day limits pass at once. The three listed
  // functions stay real because promise-based code and `act` need them to make progress.
  jest.useFakeTimers({now: Date.now(), doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  // Clears the recorded calls but keeps mock implementations. The default results are therefore
  // set again below, which also replaces a rejection left by an earlier test.
  jest.clearAllMocks();
  vendors.reset();
  saveConsent.mockResolvedValue(undefined);
  showModal.mockResolvedValue(undefined);
  showOverlay.mockResolvedValue('');
  store.dispatch(resetAllStateAction());
  store.dispatch(resetSettings());
  // Has to follow the resets, which sign the user out. Without an access token `getDuePrompt`
  // returns `none` and no test would see a prompt.
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId: 'u1'}));
});
afterEach(() => jest.useRealTimers());

// A prompt needs a decided permission that contradicts the consent. `limited` counts as granted,
// and an undefined consent counts as false: `granted` with undefined gives `request`, while
// `blocked` with undefined gives `dismiss`. `denied` and `unavailable` are undecided, so they give
// `dismiss` whatever the consent.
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
] as const)('getActionForNotificationStatus(%s, %s) returns %s', (status, consent, action) => {
  expect(getActionForNotificationStatus(status, consent)).toBe(action);
});

describe('handleInAppNotificationRequest', () => {
  const tap = async (milliseconds = 0) => {
    const action = jest.fn();
    await run(async ({handleInAppNotificationRequest}) => {
      // Not awaited, because the request can stay pending, for example on a permission check that
      // never resolves. Advancing the clock, even by 0 ms, lets the promise callbacks run, and the
      // caller then checks whether the action was called.
      void handleInAppNotificationRequest(action);
      await jest.advanceTimersByTimeAsync(milliseconds);
    });
    return action;
  };

  test.each([
    {
      player: 'a signed-out user, without a prompt',
      before: 'denied',
      isSignedIn: false,
      hasPrompt: false,
      saves: [],
    },
    {
      player: 'a new player who allows notifications in the OS prompt',
      before: 'denied',
      after: 'granted',
      hasPrompt: true,
      saves: [true],
    },
    {
      player: 'a new player who refuses notifications in the OS prompt',
      before: 'denied',
      after: 'blocked',
      hasPrompt: true,
      saves: [false],
    },
    {
      player: 'a player who already gets notifications, without a prompt',
      before: 'granted',
      consent: true,
      hasPrompt: false,
      saves: [],
    },
    {
      player: 'a player who has refused notifications, without a prompt',
      before: 'blocked',
      consent: false,
      hasPrompt: false,
      saves: [],
    },
    {
      player: 'a player whose device has no notifications, without a prompt',
      before: 'unavailable',
      hasPrompt: false,
      saves: [],
    },
  ] satisfies {
    player: string;
    before: PermissionStatus;
    /**
     * Status that the OS prompt leads to. If omitted, it equals `before`.
     */
    after?: PermissionStatus;
    consent?: boolean;
    isSignedIn?: boolean;
    hasPrompt: boolean;
    /**
     * Consents expected to reach the server, in order.
     */
    saves: boolean[];
  }[])(
    'runs the tapped action for $player',
    async ({before, after, consent, isSignedIn = true, hasPrompt, saves}) => {
      // Takes away the access token that `beforeEach` set, so `getDuePrompt` stops before it reads
      // the permission. Otherwise `denied` would lead to the OS prompt.
      if (!isSignedIn) store.dispatch(resetAllStateAction());
      storeConsent(consent);
      setPermission(before, after);
      expect(await tap()).toHaveBeenCalledTimes(1);
      expect(isOsPromptShown()).toBe(hasPrompt);
      expect(sentConsents()).toEqual(saves);
      expect(getOpenedModals()).toEqual([]);
    },
  );

  // Both rows are contradictions: the device allows what the player refused, or blocks what the
  // player accepted. Neither status is `denied`, so the OS prompt is not an option and the app's
  // own prompt is due.
  test.each([
    ['granted', false],
    ['blocked', true],
  ] as const)(
    'shows the app prompt before the tapped action if the permission is %s but the consent is %s',
    async (status, consent) => {
      setPermission(status);
      storeConsent(consent);
      const action = await tap();
      expect(action).not.toHaveBeenCalled();
      const [prompt] = getOpenedModals();
      expect(prompt?.name).toBe(promptScreen);

      // `showModal` is a mock and mounts nothing, so the test dismisses the prompt itself. The
      // tapped action must be held back until then, and not be lost.
      (prompt!.inputs as {onDismiss: () => void}).onDismiss();
      expect(action).toHaveBeenCalledTimes(1);
    },
  );

  test('opens only one prompt after a double tap', async () => {
    setPermission('granted');
    await run(async ({handleInAppNotificationRequest}) => {
      void handleInAppNotificationRequest();
      // Both taps use the same hook instance, 200 ms apart, and the first prompt has not been
      // dismissed when the second tap comes.
      await jest.advanceTimersByTimeAsync(200);
      void handleInAppNotificationRequest();
    });
    expect(getOpenedModals()).toHaveLength(1);
  });

  test('shows no further prompt until the configured number of days has passed', async () => {
    setPermission('granted');
    store.dispatch(setAskedNotifications());
    // One second short of 8 days is 191 full hours, which makes 7 full days. `isPromptDue` needs
    // more than the configured 7, so the action runs at once. One second later it is 192 hours, or
    // 8 days, and the prompt holds the action back.
    jest.setSystemTime(Date.now() + 8 * DAY - 1000);
    expect(await tap()).toHaveBeenCalledTimes(1);
    jest.setSystemTime(Date.now() + 1000);
    expect(await tap()).not.toHaveBeenCalled();
    expect(getOpenedModals()).toHaveLength(1);
  });

  test('shows only one prompt if the configured number of days is invalid', async () => {
    const getValue = jest.spyOn(configService, 'getValue').mockReturnValue('7 days');
    setPermission('granted');
    // With no earlier prompt on record, `isPromptDue` returns true before it looks at the number
    // of days, so even an invalid setting allows this first prompt.
    await tap();
    // From here on the comparison with the configured days decides, and the invalid value must not
    // let a second prompt through.
    store.dispatch(setAskedNotifications());
    await tap(500);
    expect(getOpenedModals()).toHaveLength(1);
    // `clearAllMocks` would keep this implementation, and later tests would read `7 days` for any
    // setting.
    getValue.mockRestore();
  });

  // A function rather than a ready-made promise, so the rejection arises when the code calls it
  // and not earlier, when nothing could handle it.
  const fail = () => Promise.reject(new Error('busy'));
  const neverResolve = () => new Promise(() => {});
  // The last column is how far the clock advances. A failure needs no time. The check is given up
  // after the 2,000 ms of `statusTimeout`, whereas the OS prompt gets 60,000 ms because the player
  // has to answer it.
  test.each([
    ['check', 'fails', fail, 0],
    ['check', 'times out', neverResolve, 2_000],
    ['request', 'fails', fail, 0],
    ['request', 'times out', neverResolve, 60_000],
  ] as const)(
    'runs the tapped action even if the permission %s %s',
    async (method, _, getStatus, timeout) => {
      setPermission('denied');
      // Overrides one of the two results from the line above. In the `request` rows the check
      // still returns `denied`, which is what leads to the OS prompt.
      vendors.setResult(`notificationPermission.${method}`, getStatus);
      expect(await tap(timeout)).toHaveBeenCalledTimes(1);
    },
  );

  test('runs the tapped action without waiting until the server has saved the consent', async () => {
    setPermission('denied', 'granted');
    // This sleep runs on the fake clock, which `tap` advances by 0 ms, so the save is still
    // pending when the action is expected.
    saveConsent.mockReturnValue(sleep(30_000));
    expect(await tap()).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['still loading', 'slow.png', neverResolve, undefined],
    ['failed to load', 'broken.png', fail, undefined],
    ['preloaded', 'loaded.png', async () => true, 'https://media.example/loaded.png'],
  ])(
    'shows an image in the app prompt only if it was preloaded (image %s)',
    async (_, file, prefetch, imageUri) => {
      setPermission('granted');
      // Replaces the image setting alone. Other settings get the fallback that their caller
      // passes.
      jest
        .spyOn(configService, 'getValue')
        .mockImplementation((path, fallback?: unknown) =>
          path === 'defaults.callsToAction.pushNotificationImage' ? `/${file}` : fallback,
        );
      jest.spyOn(configService, 'getUrl').mockReturnValue('https://media.example');
      jest.spyOn(images, 'prefetch').mockImplementation(prefetch as typeof images.prefetch);
      // Starts the preloading without waiting for it, since the slow image never finishes. `run`
      // still flushes promise callbacks, so the image that loads is ready before the tap.
      await run(async ({prepareInAppNotificationRequest}) => void prepareInAppNotificationRequest());
      await tap();
      expect(getOpenedModals()[0]?.inputs).toMatchObject({imageUri});
      jest.mocked(configService.getValue).mockRestore();
    },
  );
});

/** Simulates fetching a user with this consent. Undefined simulates a failed fetch. */
const fetchUser = (consent?: boolean) => {
  // A failed fetch leaves the store as it was, so an earlier consent stays available to the
  // handler.
  if (consent !== undefined) storeConsent(consent);
  return run(({handleUserNotificationStatus}) => handleUserNotificationStatus(consent));
};

describe('handleUserNotificationStatus', () => {
  const mockAndroid = (version: number) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    Object.defineProperty(Platform, 'Version', {configurable: true, value: version});
  };
  // Puts back iOS and removes the version, since `isPromptUnsupported` would otherwise still see
  // an old Android in later tests.
  afterEach(() => {
    Object.defineProperty(Platform, 'Version', {configurable: true, value: undefined});
    jest.replaceProperty(Platform, 'OS', 'ios');
  });

  // An undefined consent takes over the device's state, so `granted` saves true and `blocked`
  // saves false. A consent of false is a refusal and stays, even if the device allows
  // notifications. Android 32 has no prompt to refuse, so its rows save true for any consent other
  // than false, even with `blocked`.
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
    "saves the device's permission as the consent, unless the player has refused in the app: %j",
    async ({status, consent, saves, android}) => {
      if (android) mockAndroid(android);
      storeConsent(consent);
      setPermission(status);
      expect(await run(({handleUserNotificationStatus}) => handleUserNotificationStatus(consent))).toEqual({
        error: null,
      });
      expect(sentConsents()).toEqual(saves);
    },
  );

  test('uses the stored consent if the fetch of the user fails', async () => {
    storeConsent(true);
    setPermission('blocked');
    // The handler receives undefined here, yet false is sent, because the stored consent of true
    // contradicts the blocked device.
    await fetchUser(undefined);
    expect(sentConsents()).toEqual([false]);
  });

  test('saves nothing if the user has never been fetched', async () => {
    // No user is in the store after the reset. With a stored user whose consent is undefined, the
    // same permission would save true, as in the table above.
    setPermission('granted');
    await fetchUser(undefined);
    expect(sentConsents()).toEqual([]);
  });
});

describe('turning on notifications in the device settings', () => {
  const acceptAppPrompt = () =>
    run(({handlePushNotificationPermissions}) => handlePushNotificationPermissions());
  const refuseInApp = () =>
    run(({updateUserNotificationsConsent}) =>
      updateUserNotificationsConsent({pushNotificationsConsentStatus: false}),
    );
  const tapSettingsRow = () => run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());

  test.each([
    {player: 'a player who accepted the app prompt', consent: true, steps: [acceptAppPrompt], isOn: true},
    {
      player: 'a player who refused, but then opened the device settings from the profile',
      consent: false,
      steps: [refuseInApp, tapSettingsRow],
      isOn: true,
    },
    {player: 'a player who had consented before', consent: true, steps: [], isOn: true},
    {
      player: 'a player who refused in the app',
      consent: false,
      steps: [acceptAppPrompt, refuseInApp],
      isOn: false,
    },
  ])(
    'opts in the player, unless their last decision was to refuse: $player',
    async ({consent, steps, isOn}) => {
      vendors.setResult('links.openSettings', Promise.resolve());
      setPermission('blocked');
      // For a consent of true, the blocked device pauses the consent here. For false there is
      // nothing to pause, and the steps decide the outcome.
      await fetchUser(consent);
      for (const step of steps) await step();
      // The server reports false in each row, so this value alone can't tell a pause from a
      // refusal. The difference has to come from what was remembered earlier.
      await fetchUser(false);

      setPermission('granted');
      saveConsent.mockClear();
      // The first attempt to opt in fails. The pause must outlast the failure, so that the second
      // fetch sends true again; hence the two expected values.
      saveConsent.mockRejectedValueOnce(new Error('offline'));
      await fetchUser(false);
      await fetchUser(false);
      expect(sentConsents()).toEqual(isOn ? [true, true] : []);

      // Consent is no longer paused, so `false` now means that the player declined, for example on another device.
      saveConsent.mockClear();
      await fetchUser(false);
      expect(sentConsents()).toEqual([]);
    },
  );

  test.each([
    ['received', () => undefined],
    ['lost', () => saveConsent.mockRejectedValueOnce(new Error('offline'))],
  ])(
    "turns the player's consent on again when they accept the OS prompt on a new phone (first response %s)",
    async (_, mockFirstResponse) => {
      setPermission('denied', 'granted');
      // Has to come before the first fetch, so that the single rejection hits the first save.
      // Later saves succeed again.
      mockFirstResponse();
      await fetchUser(true);
      await tapSettingsRow();
      // False is sent while the device has not granted the permission, and true once the OS prompt
      // returns `granted`. A lost first response must not stop the second save.
      expect(sentConsents()).toEqual([false, true]);
    },
  );

  test("doesn't opt in the next player on the device", async () => {
    setPermission('blocked');
    await fetchUser(true);
    // With u1 still signed in, the steps below would send true, as for the player who had
    // consented before. The pause belongs to u1 and must not apply to u2.
    store.dispatch(setUserId({userId: 'u2'}));
    setPermission('granted');
    saveConsent.mockClear();
    await fetchUser(false);
    expect(sentConsents()).toEqual([]);
  });
});

describe('handleNotificationSettingsTap', () => {
  // The OS can still ask while the status is `denied`. After a decision the device settings are
  // the place to change it, and with `unavailable` there is nothing to show or open.
  test.each([
    ['denied', 1, 0],
    ['blocked', 0, 1],
    ['granted', 0, 1],
    ['unavailable', 0, 0],
  ] as const)(
    'if the permission is %s, shows %i OS prompts and opens the device settings %i times',
    async (status, promptCount, openCount) => {
      setPermission(status);
      vendors.setResult('links.openSettings', Promise.resolve());
      await run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());
      expect(vendors.getCalls('notificationPermission.request')).toHaveLength(promptCount);
      expect(vendors.getCalls('links.openSettings')).toHaveLength(openCount);
      expect(showOverlay).not.toHaveBeenCalled();
    },
  );

  test("shows a failure banner if the device settings can't be opened", async () => {
    setPermission('blocked');
    vendors.setResult('links.openSettings', () => Promise.reject(new Error('none')));
    await run(({handleNotificationSettingsTap}) => handleNotificationSettingsTap());
    // `flat` merges the arguments of the logged calls into one list, so the event name is found
    // among them whichever call it belongs to.
    expect(vendors.getCalls('analytics.logEvent').flat()).toContain(
      'open_native_notification_setting_failure',
    );
    expect(showOverlay.mock.calls[0]?.[0].inputs).toMatchObject({
      type: 'error',
      i18nKey: 'profile.pushNotification.openSettingsError',
    });
  });
});

test('accepting the app prompt revokes the consent again if the device still blocks notifications', async () => {
  setPermission('blocked');
  storeConsent(true);
  // The settings can't be opened, so the device stays blocked. The consent saved on acceptance is
  // then taken back, and the result still reports no error.
  vendors.setResult('links.openSettings', () => Promise.reject(new Error('none')));
  expect(await run(({handlePushNotificationPermissions}) => handlePushNotificationPermissions())).toEqual({
    error: null,
  });
  expect(sentConsents()).toEqual([true, false]);
});

test('updateUserNotificationsConsent returns the error and logs nothing to analytics if saving fails', async () => {
  // Rejects for the rest of this test; `beforeEach` puts the successful result back.
  saveConsent.mockRejectedValue(new Error('down'));
  const update = {pushNotificationsConsentStatus: true};
  expect(
    await run(({updateUserNotificationsConsent}) => updateUserNotificationsConsent(update)),
  ).toMatchObject({error: {message: 'down'}});
  // Analytics must not record a consent that the server failed to save.
  expect(vendors.getCalls('analytics.setUserProperties')).toEqual([]);
});
