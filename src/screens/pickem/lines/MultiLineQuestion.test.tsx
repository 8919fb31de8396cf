/*
 * Renders question rows against the real store and checks what a tap stores, which parts are
 * dimmed and which multipliers and titles appear. Small builders create questions whose choice ids
 * contain the line's value, and each test overrides only what it needs. Dimming is measured by
 * counting mask views, so the expected numbers depend on how many rows and choices are on screen.
 * The store is shared, and each test starts from a reset one.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Profiler, type ComponentProps} from 'react';
import {View} from 'react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import type {MultiLineQuestionType, QuestionLineType} from '@/services/records';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setContest} from '@/store/contests';
import {addChoiceMultipliers, setRewardId} from '@/store/pickEm';
import {questionGroup} from '@/testing/fixtures';
import {wrapper} from '@/testing/providers';
import {press} from '@/testing/screens';

import {MultiLineQuestion} from './MultiLineQuestion';
import {styles} from './MultiLineQuestion.styles';

/**
 * The store files picks under both values joined, as `c1:multiLine`, so they must match the
 * contest set up before each test.
 */
const scope = {contestId: 'c1', contestRenderType: 'multiLine'};
const contestData = {maxLegsPerPrizeType: {default: 3}};

/**
 * Ids such as `8.5-over` name the line as well as the side, so a stored pick also tells which line
 * it was made on.
 */
const createLine = (value: number, over: number, under: number): QuestionLineType => ({
  l: value,
  c: [
    [`${value}-over`, 'over', over],
    [`${value}-under`, 'under', under],
  ],
});
const createQuestion = (question: Partial<MultiLineQuestionType> = {}): MultiLineQuestionType => ({
  _id: 'q1',
  qT: {k: 'pickSelection.questionTitles.playerLine', o: {line: 8.5, statText: 'Points'}},
  pci: 0,
  c: [createLine(8.5, 1.8, 1.9)],
  ...question,
});
const threeLines = {
  c: [createLine(7.5, 1.5, 2.5), createLine(8.5, 1.8, 1.9), createLine(9.5, 2.5, 1.5)],
  pci: 1,
};

type Props = Partial<ComponentProps<typeof MultiLineQuestion>>;
const createRow = (props: Props = {}) => (
  <MultiLineQuestion section={questionGroup} question={createQuestion()} contestId="c1" {...props} />
);

const getChoice = (name: string) => screen.getByRole('button', {name});
/**
 * Counts only host elements, whose type is a string. A component and the native view it renders
 * can both carry the style, and one mask would count twice.
 */
const countMasks = () =>
  screen.root.findAll(
    ({type, props}) => typeof type === 'string' && [props.style].flat(3).includes(styles.mask),
  ).length;

jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  // The reset comes first, because it would wipe the tokens and the contest set below.
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens({accessToken: 'a', refreshToken: 'r'}));
  store.dispatch(setContest({contest: {_id: 'c1', renderType: 'multiLine', type: 'multiLine', contestData}}));
});

test('tapping a choice selects it and dims the other one, and tapping it again removes the pick', async () => {
  // A fixed clock makes the gaps between taps exact. The tap at 11,000 comes a second after the
  // first and picks Under, the one at 11,250 follows by only 250 ms and is ignored, and the one at
  // 12,000 counts again and removes the pick.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  render(createRow(), {wrapper});
  expect(countMasks()).toBe(0);
  await press('Over 1.8x');
  expect(screen.getByRole('button', {selected: true, name: 'Over 1.8x'})).toBeOnTheScreen();
  expect(countMasks()).toBe(1);
  // The second tap of a double tap must not remove the new pick.
  for (const time of [11_000, 11_250]) {
    clock.mockReturnValue(time);
    await press('Under 1.9x');
    expect(store.getState().pickEm['c1:multiLine']?.selections).toEqual({q1: '8.5-under'});
  }
  clock.mockReturnValue(12_000);
  await press('Under 1.9x');
  expect(countMasks()).toBe(0);
  clock.mockRestore();
});

test('a question shows the line that the player picked, and Alternate Projections dims the other lines', async () => {
  const question = createQuestion(threeLines);
  // Each single-line question keeps the id `q1`, so a pick made on one of them applies to the
  // others too.
  const createSingleLine = (index: number) => createQuestion({_id: 'q1', c: [threeLines.c[index]!], pci: 0});
  const {rerender} = render(createRow({question: createSingleLine(2), renderSelection: false}), {wrapper});
  await press('Over 2.5x');
  expect(countMasks()).toBe(1);

  rerender(createRow({question: createSingleLine(0), renderSelection: false}));
  expect(screen.getByText('↑ 1.5x')).toBeOnTheScreen();
  // The picked 9.5 line isn't in this row, so there is one mask for the whole row and not one for
  // each choice.
  expect(countMasks()).toBe(1);

  // The fixture's title says 8.5, so reading 9.5 proves that the picked line replaces it.
  rerender(createRow({question}));
  expect(screen.getByText('9.5 Points')).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'Alternate Projections'})).toBeOnTheScreen();
});

test('questions are dimmed if a pick on them would replace a pick on the same athlete or an applied reward', async () => {
  render(
    <View>
      {createRow()}
      {createRow({question: createQuestion({_id: 'q2', c: [createLine(3.5, 3.1, 1.3)]})})}
      {createRow({
        section: {...questionGroup, playerId: 'p2'},
        question: createQuestion({_id: 'q3', isPromo: true, c: [createLine(1.5, 4.1, 1.1)]}),
      })}
    </View>,
    {wrapper},
  );
  await press('Over 1.8x');
  // One mask lies on the Under choice of `q1` and one on `q2`, which shares its section. `q3`
  // belongs to another player and stays clear until a reward is applied, because it is a promo:
  // that makes three.
  expect(countMasks()).toBe(2);
  act(() => void store.dispatch(setRewardId({...scope, rewardId: 'r1'})));
  expect(countMasks()).toBe(3);
  act(() => void store.dispatch(setRewardId({...scope})));
  expect(countMasks()).toBe(2);
  // Picking the dimmed `q2` replaces the pick on `q1`, so only one selection is left.
  await press('Under 1.3x');
  expect(store.getState().pickEm['c1:multiLine']?.selections).toEqual({q2: '3.5-under'});
});

test('a picked choice shows the stored multiplier instead of the one in the question', async () => {
  render(createRow(), {wrapper});
  await press('Over 1.8x');
  // Stored multipliers are keyed by choice id, so Over changes from 1.8 to 1.7 while Under keeps
  // the question's 1.9.
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {'8.5-over': 1.7}})));
  expect(getChoice('Over 1.7x')).toBeOnTheScreen();
  expect(getChoice('Under 1.9x')).toBeOnTheScreen();
});

test('a custom title for one choice type does not replace the default title of the other type', () => {
  const choiceTitlesByType = {
    over: {k: 'pickSelection.choiceTitles.multiLine.overBoosted', o: {previousValue: 1.2}},
  };
  render(createRow({question: createQuestion({choiceTitlesByType})}), {wrapper});
  expect(getChoice('Over 1.8x instead of 1.2x')).toBeOnTheScreen();
  expect(getChoice('Under 1.9x')).toBeOnTheScreen();
});

test('a question re-renders only when its own pick or data changes', async () => {
  const onRender = jest.fn();
  const {rerender} = render(
    <Profiler id="row" onRender={onRender}>
      {createRow()}
    </Profiler>,
    {wrapper},
  );
  // `splice(0)` returns the recorded calls and empties the list, so each count covers only the
  // renders since the last one.
  const takeRenderCount = () => onRender.mock.calls.splice(0).length;
  // Discards the renders of the first mount.
  takeRenderCount();

  // Neither change concerns this row: it is no promo, and `another` isn't one of its choices.
  act(() => {
    store.dispatch(setRewardId({...scope, rewardId: 'r1'}));
    store.dispatch(addChoiceMultipliers({...scope, multipliers: {another: 2}}));
  });
  expect(takeRenderCount()).toBe(0);
  await press('Over 1.8x');
  expect(takeRenderCount()).toBe(1);

  rerender(createRow({question: createQuestion({c: [createLine(8.5, 1.8, 1.6)]})}));
  expect(getChoice('Under 1.6x')).toBeOnTheScreen();
});
