/*
 * Runs the selection hook against the real store and checks both the stored entry and what the
 * player gets to see. Taps go through a helper that derives the slots with `getPickSlots`, so the
 * slot rules and the hook are exercised together. Navigation is mocked, and the banners and modals
 * are read from the recorded calls. The store and the mocks outlive a single test, so both are
 * reset before each one.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setContest} from '@/store/contests';
import {addPrizeData, setRewardId} from '@/store/pickEm';
import {questionGroup} from '@/testing/fixtures';
import {wrapper} from '@/testing/providers';

import {getPickSlots} from './selectionRules';
import {useMakePickEmSelection} from './useMakePickEmSelection';

const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
const getBanners = () => showOverlay.mock.calls.map(([{inputs}]) => inputs);

const scope = {contestId: 'c1', contestRenderType: 'multiLine'};
/**
 * Three legs fill an entry in these tests, and the fourth pick is turned down.
 */
const contestData = {maxLegsPerPrizeType: {default: 3}};
/**
 * Entries are stored under the contest ID and the render type, joined by a colon.
 */
const getEntry = () => store.getState().pickEm['c1:multiLine'];

type Question = {id: string; playerId?: string; isPromo?: boolean; contestRenderType?: string};

/**
 * The hook shows the replacement banner through `runAfterPaint`, so it isn't there yet when `tap`
 * returns.
 */
const waitForBanner = () => waitFor(() => expect(showOverlay).toHaveBeenCalled());

/**
 * Each tap renders a new hook, as the hook keeps no state between taps and reads the picks from
 * the store. The player ID defaults to the question ID, so two questions compete for a player slot
 * only if a test gives them the same `playerId`. A `contestRenderType` in the question overrides
 * the one in `scope`.
 */
function tap({id, playerId = id, isPromo, ...rest}: Question, choiceId: string, multiplier = 2) {
  const questionScope = {...scope, ...rest};
  const group = {...questionGroup, playerId};
  const {result} = renderHook(
    () =>
      useMakePickEmSelection({
        ...questionScope,
        questionId: id,
        sportdataKeys: getPickSlots({isPromo}, group, questionScope.contestRenderType),
        selectionData: group,
      }),
    {wrapper},
  );
  act(() => result.current.selectChoice({choiceId, multiplier}));
}

beforeEach(() => {
  jest.clearAllMocks();
  // The reset has to come first, because it would also wipe the tokens and the contest that the
  // next two actions store.
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens({accessToken: 'a', refreshToken: 'r'}));
  store.dispatch(setContest({contest: {_id: 'c1', renderType: 'multiLine', type: 'multiLine', contestData}}));
});

test('taps on a question add a pick, switch its side, and remove it', () => {
  tap({id: 'q1'}, 'over', 1.8);
  expect(getEntry()).toMatchObject({selections: {q1: 'over'}, multipliersByChoice: {over: 1.8}});
  tap({id: 'q1'}, 'under', 2.1);
  expect(getEntry()).toMatchObject({selections: {q1: 'under'}});
  expect(getEntry()?.multipliersByChoice).toEqual({under: 2.1});
  tap({id: 'q1'}, 'under', 2.1);
  expect(getEntry()).toMatchObject({selections: {}, selectionsData: {}, sportDataSelections: {}});
  expect(getEntry()?.multipliersByChoice).toEqual({});
  expect(getBanners()).toEqual([]);
});

test('a pick that conflicts with an earlier pick replaces it and shows a banner', async () => {
  tap({id: 'q1', playerId: 'p'}, 'q1-over');
  tap({id: 'q2', playerId: 'p', isPromo: true}, 'q2-over');
  expect(getEntry()?.selections).toEqual({q2: 'q2-over'});
  expect(getEntry()?.multipliersByChoice).toEqual({'q2-over': 2});
  // `q2` holds two slots, the one of player `p` and the promo slot, so its ID appears twice.
  expect(Object.values(getEntry()?.sportDataSelections ?? {})).toEqual(['q2', 'q2']);
  await waitForBanner();
  expect(getBanners()).toMatchObject([
    {i18nKey: 'pickSelection.questionSwapped', additionalOptions: {count: 1}},
  ]);
  // Without this, the banner of the first swap would still be in the list checked below.
  showOverlay.mockClear();

  // `q3` is on a different player than `q2`, so the promo slot is the only one they share.
  tap({id: 'q3', isPromo: true}, 'q3-over');
  expect(Object.keys(getEntry()?.selections ?? {})).toEqual(['q3']);
  await waitForBanner();
  expect(getBanners()).toMatchObject([{i18nKey: 'pickSelection.promoSwapped'}]);
});

test('picking a promo does not remove an applied reward from the entry', () => {
  store.dispatch(setRewardId({...scope, rewardId: 'r1'}));
  tap({id: 'q1', isPromo: true}, 'over');
  expect(getEntry()).toMatchObject({rewardId: 'r1', sportDataSelections: {promoQuestion: 'q1'}});
  expect(getBanners()).toEqual([]);
});

test('a pick beyond the maximum number of legs shows an error and changes nothing', () => {
  for (const id of ['q1', 'q2', 'q3']) tap({id}, 'over');
  const entryBeforeTap = getEntry();
  tap({id: 'q4'}, 'over');
  // `toBe` compares references, so even an equal copy of the entry would fail.
  expect(getEntry()).toBe(entryBeforeTap);
  expect(getBanners()).toMatchObject([
    {i18nKey: 'pickSelection.errors.maxLegs', type: 'error', autoDismiss: true},
  ]);
});

test('a player can remove a pick from a full entry that exceeds the maximum multiplier', () => {
  for (const id of ['q1', 'q2', 'q3']) tap({id}, 'over');
  const prize = {payouts: [], maxMultiple: 9, exceededMaxMultiplier: true};
  store.dispatch(addPrizeData({...scope, prizeData: {default: prize}}));
  // Tapping the picked choice again removes it before any limit is checked. Otherwise the player
  // couldn't leave this state.
  tap({id: 'q2'}, 'over');
  expect(Object.keys(getEntry()?.selections ?? {})).toEqual(['q1', 'q3']);
  expect(getBanners()).toEqual([]);
});

test.each([
  ['multiLine', '@multiLine/rules'],
  ['wheels', '@wheels/ftueModal'],
])('tapping a choice in a %s contest while signed out opens %s', (contestRenderType, screen) => {
  store.dispatch(resetAllStateAction());
  tap({id: 'q1', contestRenderType}, 'over');
  expect(showModal.mock.calls[0]?.[0].children).toMatchObject([{name: screen, inputs: {contestId: 'c1'}}]);
  // The hook returns before its first dispatch, so no entry is created for the signed-out player.
  expect(store.getState().pickEm).toEqual({});
});
