/*
 * Sorts one list of rewards with a full sort order and with an empty one, and compares the
 * resulting IDs.
 */
import {sortRewards} from './rewards';

const order = ['desc', 'asc', 'desc', 'desc'] as const;

test('sortRewards sorts by the first priority, then by the next ones, and keeps the order of equal rewards', () => {
  const rewards = [
    {_id: 'a', sortPriority: [1, 5, 0, 0]},
    {_id: 'b', sortPriority: [2, 5, 0, 0]},
    {_id: 'c', sortPriority: [2, 1, 0, 0]},
    {_id: 'd', sortPriority: [2, 5, 0, 0]},
    {_id: 'e', sortPriority: [2]},
    {_id: 'f'},
  ];
  const getSortedIds = (sortOrder: Parameters<typeof sortRewards>[1]) =>
    sortRewards(rewards, sortOrder)
      .map(({_id}) => _id)
      .join('');
  // "f" has no priorities, so infinity puts it first in descending order, and "a" comes last with
  // 1. The others tie at 2, and their second priorities ascend: 1, 5, 5, infinity.
  expect(getSortedIds(order)).toBe('fcbdea');
  expect(getSortedIds([])).toBe('abcdef');
  expect(rewards[0]?._id).toBe('a');
});
