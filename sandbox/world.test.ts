import {EntryIndicator, EntryTypes} from '@/constants/schema';

import {serializeEntry, serializeFreeEntry} from './views/entries';
import {World} from './world';
import {hour} from './world/clock';

function worldAt(time: number) {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(time);
  const world = new World();
  const cleo = world.accounts.findByUsername('Cleo')!;
  const entries = [
    ...world.entries.findByPlayer(cleo).map(entry => serializeEntry(entry, world)),
    ...world.freeContests.entries
      .filter(({player}) => player === cleo)
      .map(entry => serializeFreeEntry(entry, world)),
  ];
  clock.mockRestore();
  return {balance: world.money.getBalance(cleo.id), entries};
}

test('whenever it starts, the same has happened, and each kind and ending of an entry is there to be seen', () => {
  const noon = Date.UTC(2030, 0, 1, 12);
  const {balance, entries} = worldAt(noon);
  const found = entries.map(({_id, status, indicator}) => [_id, status, indicator]);
  for (const minutes of [1, 4, 8, 613]) {
    const later = worldAt(noon + minutes * 60_000);
    expect(later.balance).toBe(balance);
    expect(later.entries.map(({_id, status, indicator}) => [_id, status, indicator])).toEqual(found);
  }
  expect(new Set(entries.map(({type}) => type))).toEqual(new Set(Object.values(EntryTypes)));
  expect(new Set(entries.map(({indicator}) => indicator))).toEqual(new Set(Object.values(EntryIndicator)));
});

test('results that no operator has looked at count as verified after some hours', () => {
  const world = new World();
  const waiting = world.questions.all.filter(({status}) => status === 'resolved');
  expect(waiting.length).toBeGreaterThan(0);
  world.clock.advance(4 * hour);
  expect(new Set(waiting.map(({status}) => status))).toEqual(new Set(['verified']));
});
