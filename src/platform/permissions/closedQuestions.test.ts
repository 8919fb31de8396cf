/*
 * Plays sequences of reactions to a simulated Android permission question through
 * `tellClosedQuestions` and checks the resulting status. Fake timers supply the time a question
 * stays open. Each call wraps the phone anew, so only the phone's own state and the storage carry
 * over from one reaction to the next.
 */
import {Platform} from 'react-native';

import {tellClosedQuestions} from './closedQuestions';
import {readPermission} from './index';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Reaction = 'allows' | 'refuses' | 'closes';

/** Answers as Expo does on Android, which shows no third question to who has refused twice. */
function phone() {
  const state = {granted: false, refusals: 0, seemsBlocked: false, questions: 0};
  const read = () => ({granted: state.granted, canAskAgain: !state.seemsBlocked});
  const ask = async (reaction: Reaction) => {
    if (state.refusals < 2) {
      state.questions += 1;
      // Longer than the 800 ms of `readingTime`, so the question counts as shown. After two
      // refusals this is skipped and no time passes.
      await jest.advanceTimersByTimeAsync(1000);
      if (reaction === 'refuses') state.refusals += 1;
      state.granted = reaction === 'allows';
    }
    // Without a grant, 0 refusals give the same result as 2, so a first closed question looks like
    // a final refusal.
    state.seemsBlocked = !state.granted && state.refusals !== 1;
    return read();
  };
  /** Each time the client has been started anew. */
  const open = (reaction: Reaction = 'closes') =>
    tellClosedQuestions('place', {check: async () => read(), request: () => ask(reaction)});
  return {
    state,
    check: async () => readPermission(await open().check()),
    request: async (reaction: Reaction) => readPermission(await open(reaction).request()),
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
