import {act, renderHook, waitFor} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setContest} from '@/store/contests';
import {setRewardId} from '@/store/pickEm';
import {questionGroup} from '@/testing/fixtures';
import {wrapper} from '@/testing/providers';

import {getPickSlots} from './selectionRules';
import {useMakePickEmSelection} from './useMakePickEmSelection';

const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
const banners = () => showOverlay.mock.calls.map(([{inputs}]) => inputs);

const scope = {contestId: 'c1', contestRenderType: 'multiLine'};
const contestData = {maxLegsPerPrizeType: {default: 3}};
const entry = () => store.getState().pickEm['c1:multiLine'];

type Question = {id: string; playerId?: string; isPromo?: boolean; contestRenderType?: string};

const nextBanner = () => waitFor(() => expect(showOverlay).toHaveBeenCalled());

function tap({id, playerId = id, isPromo, ...rest}: Question, choiceId: string, multiplier = 2) {
  const given = {...scope, ...rest};
  const group = {...questionGroup, playerId};
  const {result} = renderHook(
    () =>
      useMakePickEmSelection({
        ...given,
        questionId: id,
        sportdataKeys: getPickSlots({isPromo}, group, given.contestRenderType),
        selectionData: group,
      }),
    {wrapper},
  );
  act(() => result.current.selectChoice({choiceId, multiplier}));
}

beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens({accessToken: 'a', refreshToken: 'r'}));
  store.dispatch(setContest({contest: {_id: 'c1', renderType: 'multiLine', type: 'multiLine', contestData}}));
});

test('a pick, its other side and the same once more', () => {
  tap({id: 'q1'}, 'over', 1.8);
  expect(entry()).toMatchObject({selections: {q1: 'over'}, multipliersByChoice: {over: 1.8}});
  tap({id: 'q1'}, 'under', 2.1);
  expect(entry()).toMatchObject({selections: {q1: 'under'}});
  expect(entry()?.multipliersByChoice).toEqual({under: 2.1});
  tap({id: 'q1'}, 'under', 2.1);
  expect(entry()).toMatchObject({selections: {}, selectionsData: {}, sportDataSelections: {}});
  expect(entry()?.multipliersByChoice).toEqual({});
  expect(banners()).toEqual([]);
});

test("a player's second pick takes the first one's place, and says so", async () => {
  tap({id: 'q1', playerId: 'p'}, 'q1-over');
  tap({id: 'q2', playerId: 'p', isPromo: true}, 'q2-over');
  expect(entry()?.selections).toEqual({q2: 'q2-over'});
  expect(entry()?.multipliersByChoice).toEqual({'q2-over': 2});
  expect(Object.values(entry()?.sportDataSelections ?? {})).toEqual(['q2', 'q2']);
  await nextBanner();
  expect(banners()).toMatchObject([
    {i18nKey: 'pickSelection.questionSwapped', additionalOptions: {count: 1}},
  ]);
  showOverlay.mockClear();

  tap({id: 'q3', isPromo: true}, 'q3-over');
  expect(Object.keys(entry()?.selections ?? {})).toEqual(['q3']);
  await nextBanner();
  expect(banners()).toMatchObject([{i18nKey: 'pickSelection.promoSwapped'}]);
});

test('a promo takes the slot of an applied reward, which stays applied', () => {
  store.dispatch(setRewardId({...scope, rewardId: 'r1'}));
  tap({id: 'q1', isPromo: true}, 'over');
  expect(entry()).toMatchObject({rewardId: 'r1', sportDataSelections: {promoQuestion: 'q1'}});
  expect(banners()).toEqual([]);
});

test('one leg too many changes nothing', () => {
  for (const id of ['q1', 'q2', 'q3']) tap({id}, 'over');
  const before = entry();
  tap({id: 'q4'}, 'over');
  expect(entry()).toBe(before);
  expect(banners()).toMatchObject([
    {i18nKey: 'pickSelection.errors.maxLegs', type: 'error', autoDismiss: true},
  ]);
});

test.each([
  ['multiLine', '@multiLine/rules'],
  ['wheels', '@wheels/ftueModal'],
])('visitors who pick in %s are introduced to it', (contestRenderType, screen) => {
  store.dispatch(resetAllStateAction());
  tap({id: 'q1', contestRenderType}, 'over');
  expect(showModal.mock.calls[0]?.[0].children).toMatchObject([{name: screen, inputs: {contestId: 'c1'}}]);
  expect(store.getState().pickEm).toEqual({});
});
