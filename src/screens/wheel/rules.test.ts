/*
 * Checks the rules of the wheel screens that work without rendering: which fee chips are offered,
 * how remote settings are validated, and how picks are summarized. The settings tests replace the
 * configuration service's lookup with a plain object, while the other tests pass their data in
 * directly.
 */
import {configService} from '@/services/ConfigService';
import type {QuestionGroupType} from '@/services/records';

import {createEntrySelections} from './picks/entrySelections';
import {getFeeOptions, parseConfiguredFees} from './review/fees';
import {easingFunctions, getWheelSettings} from './spin/wheelSettings';

const fees = [100, 500, 1000, 2000, 5000];

// `toEqual` ignores properties that are undefined, so a case expecting only `chips` still fails if
// an `initialFee` is set. With limits of 100 and 300, only the fee 100 fits and the next one, 500,
// is above the maximum, so 300 is expected instead of a single chip.
test.each([
  ['one chip per fee within the limits', fees, 100, 2000, {chips: [100, 500, 1000, 2000]}],
  ['the only allowed fee as initial fee', fees, 2500, 2500, {chips: [], initialFee: 2500}],
  [
    'the maximum as initial fee if it is below the second configured fee',
    fees,
    100,
    300,
    {chips: [], initialFee: 300},
  ],
  ['no chips if all configured fees are outside of the limits', fees, 1500, 1800, {chips: []}],
  [
    'no chips if all configured fees are invalid',
    parseConfiguredFees([250.5, null, '500']),
    100,
    2000,
    {chips: []},
  ],
  ['no chips before the limits are loaded', fees, 100, 0, {chips: []}],
])('getFeeOptions returns %s', (_, configuredFees, min, max, expected) => {
  expect(getFeeOptions(configuredFees, min, max)).toEqual(expected);
});

describe('getWheelSettings', () => {
  // The mock ignores the default value that callers pass, so a setting left out of `wheels` is
  // read as undefined.
  const getSettingsFor = (wheels: {[name: string]: unknown}) => {
    jest
      .spyOn(configService, 'getValue')
      .mockImplementation((path: string) => wheels[path.replace('defaults.wheels.', '')]);
    return getWheelSettings(configService);
  };

  // Index 0 is valid and must not be treated as missing. The fraction 2.5 gives the same function
  // as 0, and 6 the same as no index.
  test.each([
    [undefined, 'POLY 3'],
    [0, 'Bezier 1'],
    [2.5, 'Bezier 1'],
    [6, 'POLY 3'],
  ])('maps the easingFunctionIndex %s to the function "%s"', (easingFunctionIndex, label) => {
    const {easing} = getSettingsFor({easingFunctionIndex});
    expect(easingFunctions.find(option => option.easing === easing)?.label).toBe(label);
  });

  // A configured duration is in seconds and the result in milliseconds, so 2 becomes 2000.
  // `hapticsVersion` is given per platform, and an unsupported name falls back to the default.
  test('replaces invalid values with defaults and keeps valid values', () => {
    const defaults = {duration: 7000, minWheelSpins: 6, haptics: true, hapticsVersion: 'impactMedium'};
    expect(
      getSettingsFor({duration: 0, minWheelSpins: -1, haptics: 'yes', hapticsVersion: {ios: 'clockTick'}}),
    ).toEqual(expect.objectContaining(defaults));
    expect(getSettingsFor({duration: 2, haptics: false, hapticsVersion: {ios: 'selection'}})).toEqual(
      expect.objectContaining({duration: 2000, haptics: false, hapticsVersion: 'selection'}),
    );
  });
});

test('createEntrySelections summarizes each pick with its own line and side', () => {
  const createLine = (l: number) => ({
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
        c: [createLine(20.5), createLine(24.5)],
        qT: {k: 'title'},
        wheelsSummaryTitle: {k: 'sum', o: {line: 20.5}},
      },
    ],
  } as unknown as QuestionGroupType;
  const getSummary = (choice: string) =>
    createEntrySelections('c', {q1: choice}, {q1: group})[0]?.questionTitle;
  const getSideKey = (side: string) => `pickSelection.choiceTitles.multiLine.${side}-wheelsSummary`;
  const under = {i18nKey: 'sum', additionalOptions: {line: 20.5, type: getSideKey('under')}};
  const over = {i18nKey: 'sum', additionalOptions: {line: 24.5, type: getSideKey('over')}};
  expect(getSummary('u20.5')).toEqual(under);
  expect(getSummary('o24.5')).toEqual(over);
  // A pick from the list of alternate projections is stored with only its own line.
  const groupWithPickedLine = {...group, q: [{...group.q[0]!, c: [group.q[0]!.c[1]!], pci: 0}]};
  expect(createEntrySelections('c', {q1: 'o24.5'}, {q1: groupWithPickedLine})[0]?.questionTitle).toEqual(
    over,
  );
  // A pick without a matching question is left out instead of causing an error.
  expect(createEntrySelections('c', {q2: 'x'}, {q1: group})).toEqual([]);
});
