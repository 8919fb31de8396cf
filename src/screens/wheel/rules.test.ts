import {configService} from '@/services/ConfigService';
import type {QuestionGroupType} from '@/services/records';

import {createEntrySelections} from './picks/entrySelections';
import {getFeeOptions, parseProposedFees} from './review/fees';
import {easingFunctions, getWheelSettings} from './spin/wheelSettings';

const usual = [100, 500, 1000, 2000, 5000];

test.each([
  ['several amounts', usual, 100, 2000, {chips: [100, 500, 1000, 2000], isFixed: false}],
  ['a single allowed one', usual, 2500, 2500, {chips: [], preset: 2500, isFixed: true}],
  ['one that fits, below the second', usual, 100, 300, {chips: [], preset: 300, isFixed: true}],
  ['none that fits', usual, 1500, 1800, {chips: [], isFixed: true}],
  ['nothing but nonsense', parseProposedFees([250.5, null, '500']), 100, 2000, {chips: [], isFixed: true}],
  ['no prices yet', usual, 100, 0, {chips: [], isFixed: true}],
])('the fees on offer: %s', (_, proposed, min, max, expected) => {
  expect(getFeeOptions(proposed, min, max)).toEqual(expected);
});

describe('the configuration of the wheel', () => {
  const read = (wheels: {[name: string]: unknown}) => {
    jest
      .spyOn(configService, 'getValue')
      .mockImplementation((path: string) => wheels[path.replace('defaults.wheels.', '')]);
    return getWheelSettings(configService);
  };
  const labelOf = (index: unknown) => {
    const {easing} = read({easingFunctionIndex: index});
    return easingFunctions.find(each => each.easing === easing)?.label;
  };

  test.each([
    [undefined, 'POLY 3'],
    [0, 'Bezier 1'],
    [2.5, 'Bezier 1'],
    [6, 'POLY 3'],
  ])('the curve %s is %s', (index, label) => {
    expect(labelOf(index)).toBe(label);
  });

  test('what makes no sense is not taken', () => {
    const sensible = {duration: 7000, minWheelSpins: 6, haptics: true, hapticsVersion: 'impactMedium'};
    expect(
      read({duration: 0, minWheelSpins: -1, haptics: 'yes', hapticsVersion: {ios: 'clockTick'}}),
    ).toEqual(expect.objectContaining(sensible));
    expect(read({duration: 2, haptics: false, hapticsVersion: {ios: 'selection'}})).toEqual(
      expect.objectContaining({duration: 2000, haptics: false, hapticsVersion: 'selection'}),
    );
  });
});

test('a pick says its own line and side', () => {
  const line = (l: number) => ({
    l,
    c: [
      [`o${l}`, 'over', 2],
      [`u${l}`, 'under', 2],
    ],
  });
  const group = {
    title: {k: 'name'},
    q: [
      {
        _id: 'q1',
        pci: 0,
        c: [line(20.5), line(24.5)],
        qT: {k: 'title'},
        wheelsSummaryTitle: {k: 'sum', o: {line: 20.5}},
      },
    ],
  } as unknown as QuestionGroupType;
  const read = (choice: string) => createEntrySelections('c', {q1: choice}, {q1: group})[0]?.questionTitle;
  const side = (name: string) => `pickSelection.choiceTitles.multiLine.${name}-wheelsSummary`;
  expect(read('u20.5')).toEqual({i18nKey: 'sum', additionalOptions: {line: 20.5, type: side('under')}});
  expect(read('o24.5')).toEqual({i18nKey: 'sum', additionalOptions: {line: 24.5, type: side('over')}});
  // As it was picked among the alternate projections.
  const alone = {...group, q: [{...group.q[0]!, c: [group.q[0]!.c[1]!], pci: 0}]};
  expect(createEntrySelections('c', {q1: 'o24.5'}, {q1: alone})[0]?.questionTitle).toEqual(read('o24.5'));
  expect(createEntrySelections('c', {q2: 'x'}, {q1: group})).toEqual([]);
});
