/*
 * Runs `dropNulls` on one small response per row and compares the whole result, covering both the
 * nulls that must go and those whose position or meaning matters.
 */
import {dropNulls} from './dropNulls';

// Position is kept only for list items, so `x: null` disappears from a line inside `c` while the
// nulls around it stay. In `[null, ['a', null, 2]]`, the outer null goes, but the inner list may
// be a tuple and keeps its own.
test.each<[behavior: string, data: object, expected: object]>([
  [
    'removes null from lists of objects',
    {rows: [null, {id: 1}, null, {id: 2, tags: [{id: 3}, null]}]},
    {rows: [{id: 1}, {id: 2, tags: [{id: 3}]}]},
  ],
  ['returns an empty list if all items are null', {rows: [null, null]}, {rows: []}],
  [
    'removes null from lists of numbers and strings',
    {fees: [500, null, 2000], i18nKey: [null, 'a']},
    {fees: [500, 2000], i18nKey: ['a']},
  ],
  ['keeps null in a list within a list', {rows: [null, ['a', null, 2]]}, {rows: [['a', null, 2]]}],
  [
    'keeps null in the priorities of a reward',
    {sortPriority: [null, 5, null]},
    {sortPriority: [null, 5, null]},
  ],
  [
    'keeps null among the lines of a question, but removes it from their fields',
    {pci: 1, c: [null, {l: 2, c: [['id', 'over', null]], x: null}]},
    {pci: 1, c: [null, {l: 2, c: [['id', 'over', null]]}]},
  ],
  [
    'keeps null among the columns of a table, but removes null rows',
    {payoutTable: {header: [null, {k: 'a'}], rows: [null, [null, {k: 'b'}]]}},
    {payoutTable: {header: [null, {k: 'a'}], rows: [[null, {k: 'b'}]]}},
  ],
  ['keeps null among the sides of a matchup', {elements: [null, {id: 1}]}, {elements: [null, {id: 1}]}],
  [
    'keeps null in the values of a translation',
    {additionalOptions: {names: [null, {k: 'a'}]}},
    {additionalOptions: {names: [null, {k: 'a'}]}},
  ],
  [
    'keeps prizes unchanged, because the app sends them back',
    {prizesPerGroup: {g: {wheels: [null, {boost: null}]}}},
    {prizesPerGroup: {g: {wheels: [null, {boost: null}]}}},
  ],
])('dropNulls %s', (_, data, expected) => {
  // Unlike `toEqual`, this distinguishes a missing field from one set to undefined, so fields must
  // really be deleted.
  expect(dropNulls(data)).toStrictEqual(expected);
});
