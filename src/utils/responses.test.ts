/*
 * Checks which nulls `dropNulls` takes out of nested data and which ones it leaves. Each row holds
 * the end of the test's name, the data before the call, and the expected data after it.
 */
import {dropNulls} from './responses';

// A list directly inside another list keeps its nulls: of `[null, ['a', null, 2]]`, the outer null
// goes, but the inner list still has three items. Below a positional field such as `c`, lists keep
// theirs at every depth, while a null property such as `x` is still deleted.
test.each<[what: string, sent: object, read: object]>([
  [
    'records',
    {rows: [null, {id: 1}, null, {id: 2, tags: [{id: 3}, null]}]},
    {rows: [{id: 1}, {id: 2, tags: [{id: 3}]}]},
  ],
  ['nothing else', {rows: [null, null]}, {rows: []}],
  ['values', {fees: [500, null, 2000], i18nKey: [null, 'a']}, {fees: [500, 2000], i18nKey: ['a']}],
  ['lists', {rows: [null, ['a', null, 2]]}, {rows: [['a', null, 2]]}],
  ['priorities, each with its direction', {sortPriority: [null, 5, null]}, {sortPriority: [null, 5, null]}],
  [
    'lines, of which one leads',
    {pci: 1, c: [null, {l: 2, c: [['id', 'over', null]], x: null}]},
    {pci: 1, c: [null, {l: 2, c: [['id', 'over', null]]}]},
  ],
  [
    'columns',
    {payoutTable: {header: [null, {k: 'a'}], rows: [null, [null, {k: 'b'}]]}},
    {payoutTable: {header: [null, {k: 'a'}], rows: [[null, {k: 'b'}]]}},
  ],
  ['a matchup, whose picked side is numbered', {elements: [null, {id: 1}]}, {elements: [null, {id: 1}]}],
  [
    'names behind what stands between them',
    {additionalOptions: {names: [null, {k: 'a'}]}},
    {additionalOptions: {names: [null, {k: 'a'}]}},
  ],
  [
    'prices, which go back as they came',
    {prizesPerGroup: {g: {wheels: [null, {boost: null}]}}},
    {prizesPerGroup: {g: {wheels: [null, {boost: null}]}}},
  ],
])('nulls among %s', (_, sent, read) => {
  // Unlike `toEqual`, this also fails if a property is set to undefined instead of being deleted.
  expect(dropNulls(sent)).toStrictEqual(read);
});
