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

const scope = {contestId: 'c1', contestRenderType: 'multiLine'};
const contestData = {maxLegsPerPrizeType: {default: 3}};

const line = (value: number, over: number, under: number): QuestionLineType => ({
  l: value,
  c: [
    [`${value}-over`, 'over', over],
    [`${value}-under`, 'under', under],
  ],
});
const points = (question: Partial<MultiLineQuestionType> = {}): MultiLineQuestionType => ({
  _id: 'q1',
  qT: {k: 'pickSelection.questionTitles.playerLine', o: {line: 8.5, statText: 'Points'}},
  pci: 0,
  c: [line(8.5, 1.8, 1.9)],
  ...question,
});
const threeLines = {c: [line(7.5, 1.5, 2.5), line(8.5, 1.8, 1.9), line(9.5, 2.5, 1.5)], pci: 1};

type Props = Partial<ComponentProps<typeof MultiLineQuestion>>;
const row = (props: Props = {}) => (
  <MultiLineQuestion section={questionGroup} question={points()} contestId="c1" {...props} />
);

const choice = (name: string) => screen.getByRole('button', {name});
const masks = () =>
  screen.root.findAll(
    ({type, props}) => typeof type === 'string' && [props.style].flat(3).includes(styles.mask),
  ).length;

jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens({accessToken: 'a', refreshToken: 'r'}));
  store.dispatch(setContest({contest: {_id: 'c1', renderType: 'multiLine', type: 'multiLine', contestData}}));
});

test('a pick is marked, its other side dims, and both can still be tapped', async () => {
  const clock = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  render(row(), {wrapper});
  expect(masks()).toBe(0);
  await press('Over 1.8x');
  expect(screen.getByRole('button', {selected: true, name: 'Over 1.8x'})).toBeOnTheScreen();
  expect(masks()).toBe(1);
  // A double tap changes the pick and doesn't take it away.
  for (const time of [11_000, 11_250]) {
    clock.mockReturnValue(time);
    await press('Under 1.9x');
    expect(store.getState().pickEm['c1:multiLine']?.selections).toEqual({q1: '8.5-under'});
  }
  clock.mockReturnValue(12_000);
  await press('Under 1.9x');
  expect(masks()).toBe(0);
  clock.mockRestore();
});

test('a pick on another line brings that line to the list, and dims the others where each has a row', async () => {
  const question = points(threeLines);
  const single = (index: number) => points({_id: 'q1', c: [threeLines.c[index]!], pci: 0});
  const {rerender} = render(row({question: single(2), renderSelection: false}), {wrapper});
  await press('Over 2.5x');
  expect(masks()).toBe(1);

  rerender(row({question: single(0), renderSelection: false}));
  expect(screen.getByText('↑ 1.5x')).toBeOnTheScreen();
  expect(masks()).toBe(1);

  rerender(row({question}));
  expect(screen.getByText('9.5 Points')).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'Alternate Projections'})).toBeOnTheScreen();
});

test("the player's other questions dim, and so does a promo while a reward is applied", async () => {
  render(
    <View>
      {row()}
      {row({question: points({_id: 'q2', c: [line(3.5, 3.1, 1.3)]})})}
      {row({
        section: {...questionGroup, playerId: 'p2'},
        question: points({_id: 'q3', isPromo: true, c: [line(1.5, 4.1, 1.1)]}),
      })}
    </View>,
    {wrapper},
  );
  await press('Over 1.8x');
  expect(masks()).toBe(2);
  act(() => void store.dispatch(setRewardId({...scope, rewardId: 'r1'})));
  expect(masks()).toBe(3);
  act(() => void store.dispatch(setRewardId({...scope})));
  expect(masks()).toBe(2);
  await press('Under 1.3x');
  expect(store.getState().pickEm['c1:multiLine']?.selections).toEqual({q2: '3.5-under'});
});

test('a picked side shows what it paid when it was picked, or is said to pay now', async () => {
  render(row(), {wrapper});
  await press('Over 1.8x');
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {'8.5-over': 1.7}})));
  expect(choice('Over 1.7x')).toBeOnTheScreen();
  expect(choice('Under 1.9x')).toBeOnTheScreen();
});

test('a title for one side is not for the other', () => {
  const choiceTitlesByType = {
    over: {k: 'pickSelection.choiceTitles.multiLine.overBoosted', o: {previousValue: 1.2}},
  };
  render(row({question: points({choiceTitlesByType})}), {wrapper});
  expect(choice('Over 1.8x instead of 1.2x')).toBeOnTheScreen();
  expect(choice('Under 1.9x')).toBeOnTheScreen();
});

test('a row is drawn again for its own pick and record, and for nothing else', async () => {
  const onRender = jest.fn();
  const {rerender} = render(
    <Profiler id="row" onRender={onRender}>
      {row()}
    </Profiler>,
    {wrapper},
  );
  const drawings = () => onRender.mock.calls.splice(0).length;
  drawings();

  act(() => {
    store.dispatch(setRewardId({...scope, rewardId: 'r1'}));
    store.dispatch(addChoiceMultipliers({...scope, multipliers: {another: 2}}));
  });
  expect(drawings()).toBe(0);
  await press('Over 1.8x');
  expect(drawings()).toBe(1);

  rerender(row({question: points({c: [line(8.5, 1.8, 1.6)]})}));
  expect(choice('Under 1.6x')).toBeOnTheScreen();
});
