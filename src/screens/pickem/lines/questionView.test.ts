/*
 * Checks which lines and sides of a question survive `toPlayableQuestion`, and where `pci` points
 * afterwards. Each row lists the fields sent and the fields expected back, and both are laid over
 * the same base question.
 */
import type {MultiLineQuestionType} from '@/services/records';

import {toPlayableQuestion} from './questionView';

/**
 * The order is id, type, multiplier. Every sample line has just this side, so expecting `low`
 * proves that the bad side next to it was dropped.
 */
const over = ['o', 'over', 1.8];
const [low, middle, high] = [7.5, 8.5, 9.5].map(l => ({l, c: [over]}));

test.each<[what: string, sent: object, played: object | undefined]>([
  ['whole lines', {c: [low, middle], pci: 1}, {c: [low, middle], pci: 1}],
  ['an empty line before the leading one', {c: [null, low, middle], pci: 2}, {c: [low, middle], pci: 1}],
  ['a leading line without sides', {c: [low, {l: 8.5}, high], pci: 1}, {c: [low, high], pci: 0}],
  ['an empty side', {c: [{l: 7.5, c: [null, over]}], pci: 0}, {c: [low], pci: 0}],
  ['a new kind of side', {c: [{l: 7.5, c: [over, ['n', 'exactly', 9]]}], pci: 0}, {c: [low], pci: 0}],
  ['a side without a price', {c: [{l: 7.5, c: [over, ['n', 'under', null]]}], pci: 0}, {c: [low], pci: 0}],
  ['no line at all', {c: [null], pci: 0}, undefined],
  ['no title', {qT: {}, c: [low], pci: 0}, undefined],
])('a question with %s', (_, sent, played) => {
  // `sent` is spread last, so `qT: {}` replaces this title.
  const question = {_id: 'q1', qT: {k: 'points'}};
  expect(toPlayableQuestion({...question, ...sent} as Partial<MultiLineQuestionType>)).toEqual(
    played && {...question, ...played},
  );
});
