/*
 * Runs `detectDismissedPrompts` against a simulated Android phone and checks that a dismissed
 * dialog leaves the permission askable, while a second denial blocks it. The phone's state lives
 * in a closure and each call wraps its methods anew, so whatever the wrapper has learned must come
 * back from storage.
 */
import {Platform, TurboModuleRegistry} from 'react-native';

import {detectDismissedPrompts, type NativePermissions} from './dismissedPrompts';
import {toPermissionStatus} from './index';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Reaction = 'allow' | 'deny' | 'dismiss';

/** Simulates Expo's permission methods on Android, which shows no dialog after two denials. */
function createPhone({denials = 0} = {}) {
  const state = {granted: false, denials, seemsBlocked: denials > 1};
  const permissions: NativePermissions = {
    shouldShowRequestPermissionRationale: async () => state.denials === 1,
  };
  jest.spyOn(TurboModuleRegistry, 'getEnforcing').mockReturnValue(permissions);
  const getPermission = () => ({granted: state.granted, canAskAgain: !state.seemsBlocked});
  const requestPermission = async (reaction: Reaction) => {
    // A busy phone responds this slowly even if it shows no dialog.
    await jest.advanceTimersByTimeAsync(1000);
    if (state.denials < 2) {
      if (reaction === 'deny') state.denials += 1;
      state.granted = reaction === 'allow';
    }
    // A dismissal with 0 denials gives the same `canAskAgain: false` as 2 denials. Only the
    // rationale method, true at exactly 1 denial, and the status before the request tell them
    // apart.
    state.seemsBlocked = !state.granted && state.denials !== 1;
    return getPermission();
  };
  /** Simulates an app restart. Only data saved on the device remains. */
  const startApp = (reaction: Reaction = 'dismiss') =>
    detectDismissedPrompts('place', {
      manifestName: 'PLACE',
      check: async () => getPermission(),
      request: () => requestPermission(reaction),
    });
  return {
    check: async () => toPermissionStatus(await startApp().check()),
    request: async (reaction: Reaction) => toPermissionStatus(await startApp(reaction).request()),
  };
}

// For deny, deny, dismiss, the last request finds the status already blocked with no stored
// `closed`, so the 1000 ms wait isn't taken for a dismissal.
test.each<[Reaction[], string]>([
  [['dismiss'], 'denied'],
  [['dismiss', 'dismiss'], 'denied'],
  [['dismiss', 'deny'], 'denied'],
  [['deny', 'deny'], 'blocked'],
  [['dismiss', 'deny', 'deny'], 'blocked'],
  [['deny', 'deny', 'dismiss'], 'blocked'],
  [['dismiss', 'allow'], 'granted'],
])(
  'when the player responds to Android permission dialogs with %j, the permission status is "%s"',
  async (reactions, status) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    const {check, request} = createPhone();
    let requestedStatus;
    for (const reaction of reactions) requestedStatus = await request(reaction);
    expect([requestedStatus, await check()]).toEqual([status, status]);
  },
);

// With 1 denial, the rationale method reports it before the request. With 2 it returns false, and
// the blocked status from `check` counts as the earlier denial instead.
test.each<[number, Reaction, string]>([
  [1, 'deny', 'blocked'],
  [2, 'dismiss', 'blocked'],
])(
  'if the player denied an Android permission %i time(s) in an older app version and now chooses "%s", its status is "%s"',
  async (denials, reaction, status) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    expect(await createPhone({denials}).request(reaction)).toBe(status);
  },
);
