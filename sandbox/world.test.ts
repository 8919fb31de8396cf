/*
 * Checks that the simulated world is reproducible and that time moves its questions forward. The
 * first test builds several worlds at different mocked times and compares one player's balance and
 * entries. The second advances the clock of a single world and observes the questions it already
 * holds.
 */
import {EntryIndicator, EntryTypes} from '@/constants/schema';

import {serializeEntry, serializeFreeEntry} from './views/entries';
import {World} from './world';
import {hour} from './world/clock';

/** Creates a world at the given time. Returns the balance and entries of Cleo, a seeded player. */
function simulateCleo(time: number) {
  // The mock must be in place before the world is constructed and stays until the entries are
  // serialized, so both steps see the same time.
  const dateMock = jest.spyOn(Date, 'now').mockReturnValue(time);
  const world = new World();
  const cleo = world.accounts.findByUsername('Cleo')!;
  const entries = [
    ...world.entries.findByPlayer(cleo).map(entry => serializeEntry(entry, world)),
    ...world.freeContests.entries
      .filter(({player}) => player === cleo)
      .map(entry => serializeFreeEntry(entry, world)),
  ];
  dateMock.mockRestore();
  return {balance: world.money.getBalance(cleo.id), entries};
}

test('each new world has the same entries, which cover all entry types and indicators', () => {
  const noon = Date.UTC(2030, 0, 1, 12);
  const {balance, entries} = simulateCleo(noon);
  const getSummaries = (list: typeof entries) =>
    list.map(({_id, status, indicator}) => [_id, status, indicator]);
  // Only the id, status and indicator have to match between worlds. The last offset, 613 minutes,
  // is 10 hours and 13 minutes, which still falls on the same UTC day.
  for (const minutes of [1, 4, 8, 613]) {
    const later = simulateCleo(noon + minutes * 60_000);
    expect(later.balance).toBe(balance);
    expect(getSummaries(later.entries)).toEqual(getSummaries(entries));
  }
  // Comparing sets works in both directions: a type that no entry has fails the test, and so does
  // an entry with an unknown type.
  expect(new Set(entries.map(({type}) => type))).toEqual(new Set(Object.values(EntryTypes)));
  expect(new Set(entries.map(({indicator}) => indicator))).toEqual(new Set(Object.values(EntryIndicator)));
});

test('resolved questions are verified automatically after some hours', () => {
  const world = new World();
  // The list keeps references to the question objects, so the statuses read after the clock
  // advances are the updated ones. The check for a non-empty list gives a clear failure if nothing
  // was resolved at the start.
  const resolvedQuestions = world.questions.all.filter(({status}) => status === 'resolved');
  expect(resolvedQuestions.length).toBeGreaterThan(0);
  world.clock.advance(4 * hour);
  expect(new Set(resolvedQuestions.map(({status}) => status))).toEqual(new Set(['verified']));
});
