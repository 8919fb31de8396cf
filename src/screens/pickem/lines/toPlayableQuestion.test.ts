/*
 * Runs `toPlayableQuestion` on incomplete server responses and compares the whole result. Lines
 * and choices that can't be used must disappear, the primary index must follow the remaining
 * lines, and a question without a title or usable lines must give undefined.
 */
import type {MultiLineQuestionType} from '@/services/records';

import {toPlayableQuestion} from './toPlayableQuestion';

const over = ['o', 'over', 1.8];
const [low, middle, high] = [7.5, 8.5, 9.5].map(l => ({l, c: [over]}));

// The index is expected to move with its line: removing the null before `middle` turns 2 into 1.
// If the primary line itself is removed, the index becomes 0.
test.each<[result: string, response: object, playable: object | undefined]>([
  ['keeps complete lines', {c: [low, middle], pci: 1}, {c: [low, middle], pci: 1}],
  [
    'removes an empty line and keeps the primary line',
    {c: [null, low, middle], pci: 2},
    {c: [low, middle], pci: 1},
  ],
  [
    'makes the first line the primary line if the original one has no choices',
    {c: [low, {l: 8.5}, high], pci: 1},
    {c: [low, high], pci: 0},
  ],
  ['removes an empty choice', {c: [{l: 7.5, c: [null, over]}], pci: 0}, {c: [low], pci: 0}],
  [
    'removes a choice of an unknown type',
    {c: [{l: 7.5, c: [over, ['n', 'exactly', 9]]}], pci: 0},
    {c: [low], pci: 0},
  ],
  [
    'removes a choice without a multiplier',
    {c: [{l: 7.5, c: [over, ['n', 'under', null]]}], pci: 0},
    {c: [low], pci: 0},
  ],
  ['returns undefined for a question without lines', {c: [null], pci: 0}, undefined],
  ['returns undefined for a question without a title', {qT: {}, c: [low], pci: 0}, undefined],
])('toPlayableQuestion %s', (_, response, playable) => {
  const question = {_id: 'q1', qT: {k: 'points'}};
  // For the undefined rows, `&&` passes undefined through, so no object is expected.
  expect(toPlayableQuestion({...question, ...response} as Partial<MultiLineQuestionType>)).toEqual(
    playable && {...question, ...playable},
  );
});
