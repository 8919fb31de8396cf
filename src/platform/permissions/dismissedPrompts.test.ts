import {Platform, TurboModuleRegistry} from 'react-native';

import {detectDismissedPrompts, type Permissions} from './dismissedPrompts';
import {toPermissionStatus} from './index';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Reaction = 'allows' | 'refuses' | 'closes';

/** Answers as Expo does on Android, which shows no third question to who has refused twice. */
function phone({refusals = 0} = {}) {
  const state = {granted: false, refusals, seemsBlocked: refusals > 1};
  const permissions: Permissions = {shouldShowRequestPermissionRationale: async () => state.refusals === 1};
  jest.spyOn(TurboModuleRegistry, 'getEnforcing').mockReturnValue(permissions);
  const read = () => ({granted: state.granted, canAskAgain: !state.seemsBlocked});
  const ask = async (reaction: Reaction) => {
    // Also a busy phone's word that it won't ask takes its time.
    await jest.advanceTimersByTimeAsync(1000);
    if (state.refusals < 2) {
      if (reaction === 'refuses') state.refusals += 1;
      state.granted = reaction === 'allows';
    }
    state.seemsBlocked = !state.granted && state.refusals !== 1;
    return read();
  };
  /** Each time the client has been started anew. */
  const open = (reaction: Reaction = 'closes') =>
    detectDismissedPrompts('place', {
      manifestName: 'PLACE',
      check: async () => read(),
      request: () => ask(reaction),
    });
  return {
    check: async () => toPermissionStatus(await open().check()),
    request: async (reaction: Reaction) => toPermissionStatus(await open(reaction).request()),
  };
}

test.each<[Reaction[], string]>([
  [['closes'], 'denied'],
  [['closes', 'closes'], 'denied'],
  [['closes', 'refuses'], 'denied'],
  [['refuses', 'refuses'], 'blocked'],
  [['closes', 'refuses', 'refuses'], 'blocked'],
  [['refuses', 'refuses', 'closes'], 'blocked'],
  [['closes', 'allows'], 'granted'],
])('on Android, who %j finds it %s', async (reactions, status) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const {check, request} = phone();
  let answer;
  for (const reaction of reactions) answer = await request(reaction);
  expect([answer, await check()]).toEqual([status, status]);
});

test.each<[number, Reaction, string]>([
  [1, 'refuses', 'blocked'],
  [2, 'closes', 'blocked'],
])(
  'who has refused %i times before an update, and now %s, finds it %s',
  async (refusals, reaction, status) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    expect(await phone({refusals}).request(reaction)).toBe(status);
  },
);
