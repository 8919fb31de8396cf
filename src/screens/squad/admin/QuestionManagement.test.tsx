import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {SquadQuestion} from '@/services/records';
import {store} from '@/store';
import {setContest} from '@/store/contests';
import {setShowAdminFeatures, setShownSquadFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

import {ProductChoice} from './ProductChoice';

const backend = prepareBackend({signedInAs: 'gia'});
const contestId = 'trekline';
const {GENERAL, SQUAD} = NAVIGATION_SCREENS;

const open = (questionStatuses: ('available' | 'created')[]) => {
  store.dispatch(setShownSquadFtue());
  return renderScreen({name: SQUAD.CONTEST, inputs: {contestId, questionStatuses}});
};
const labels = ['HIDE QUESTION', 'LOCK QUESTION', 'SET LIVE', 'DELETE QUESTION'];
const shown = () => labels.filter(name => screen.queryAllByRole('button', {name}).length);

test.each([
  ['an operator who wants them', 'gia', true, ['HIDE QUESTION', 'LOCK QUESTION']],
  ['an operator who plays', 'gia', false, []],
  ['a player', 'ann', true, []],
] as const)("the tools on a player's row, for %s", async (_, name, showAdminFeatures, expected) => {
  await backend.logIn(name);
  store.dispatch(setShowAdminFeatures({showAdminFeatures}));
  await open(['available']);
  await screen.findAllByText(/Locks In/);
  expect(shown()).toEqual(expected);
});

test('a question that players have not seen can be deleted', async () => {
  store.dispatch(setShowAdminFeatures({showAdminFeatures: true}));
  const created = () => backend.world.questions.findByContest(contestId, ['created']).length;
  const before = created();
  await open(['created']);
  await press('DELETE QUESTION');
  // Rows move: the popup says whose question was met.
  expect(await screen.findByText(/^\w+ \w+ POINTS$/)).toBeOnTheScreen();
  await press('CONFIRM');
  expect(await screen.findByText('Successfully deleted question')).toBeOnTheScreen();
  expect(created()).toBe(before - 1);
});

test('editions are added at any time, and taken away only before players know the question', async () => {
  const {id} = backend.world.questions.findByContest(contestId)[0]!;
  const productIds = ['zarn_dfs', 'wimble-harl'] as const;
  store.dispatch(
    setContest({
      contest: {_id: contestId, renderType: 'squad', title: '', productIds: ['sports_tessel', ...productIds]},
    }),
  );
  const question = {_id: id, contestId, status: 'available', productIds: [...productIds]};
  await renderScreen({
    name: GENERAL.MODAL_OVERLAY,
    inputs: {
      titleKey: 'multiLine.pickSelection.questionManagement',
      children: <ProductChoice question={question as unknown as SquadQuestion} contestRenderType="squad" />,
    },
  });
  const save = /^Save/;
  const isHeld = () => screen.getByRole('button', {name: save}).props.accessibilityState?.disabled;
  await press('wimble\nharl', {role: 'checkbox'});
  expect(await screen.findByText(/Can only remove productIds/)).toBeOnTheScreen();
  expect(isHeld()).toBe(true);
  await press('Tessel', {role: 'checkbox'});
  await waitFor(() => expect(isHeld()).toBeFalsy());
  await press(save);
  expect(await screen.findByText('Successfully updated question')).toBeOnTheScreen();
  expect(backend.getRequestBodies('PATCH', '/api/v3/contests/:contestId/questions/:questionId')).toEqual([
    {productIds: ['zarn_dfs', 'wimble-harl', 'sports_tessel']},
  ]);
});
