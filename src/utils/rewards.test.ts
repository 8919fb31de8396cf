import {sortRewards} from './rewards';

const order = ['desc', 'asc', 'desc', 'desc'] as const;

test('rewards are ordered by one priority after the other, equal ones as they came', () => {
  const rewards = [
    {_id: 'a', sortPriority: [1, 5, 0, 0]},
    {_id: 'b', sortPriority: [2, 5, 0, 0]},
    {_id: 'c', sortPriority: [2, 1, 0, 0]},
    {_id: 'd', sortPriority: [2, 5, 0, 0]},
    {_id: 'e', sortPriority: [2]},
    {_id: 'f'},
  ];
  const ids = (sortOrder: Parameters<typeof sortRewards>[1]) =>
    sortRewards(rewards, sortOrder)
      .map(({_id}) => _id)
      .join('');
  expect(ids(order)).toBe('fcbdea');
  expect(ids([])).toBe('abcdef');
  expect(rewards[0]?._id).toBe('a');
});
