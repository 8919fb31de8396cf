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

const openContest = (questionStatuses: ('available' | 'created')[]) => {
  store.dispatch(setShownSquadFtue());
  return renderScreen({name: SQUAD.CONTEST, inputs: {contestId, questionStatuses}});
};
const adminButtons = ['HIDE QUESTION', 'LOCK QUESTION', 'SET LIVE', 'DELETE QUESTION'];
const getVisibleButtons = () => adminButtons.filter(name => screen.queryAllByRole('button', {name}).length);

test.each([
  ['an operator who turned on admin features', ['HIDE QUESTION', 'LOCK QUESTION'], 'gia', true],
  ['an operator who turned off admin features', [], 'gia', false],
  ['a player', [], 'ann', true],
] as const)(
  '%s sees the admin buttons %j in a squad contest',
  async (_, buttons, name, showAdminFeatures) => {
    await backend.logIn(name);
    store.dispatch(setShowAdminFeatures({showAdminFeatures}));
    await openContest(['available']);
    await screen.findAllByText(/Locks In/);
    expect(getVisibleButtons()).toEqual(buttons);
  },
);

test('an operator can delete a squad question that is not live yet', async () => {
  store.dispatch(setShowAdminFeatures({showAdminFeatures: true}));
  const countCreated = () => backend.world.questions.findByContest(contestId, ['created']).length;
  const oldCount = countCreated();
  await openContest(['created']);
  await press('DELETE QUESTION');
  // The popup names the question, because the list may move during the tap.
  expect(await screen.findByText(/^\w+ \w+ POINTS$/)).toBeOnTheScreen();
  await press('CONFIRM');
  expect(await screen.findByText('Successfully deleted question')).toBeOnTheScreen();
  expect(countCreated()).toBe(oldCount - 1);
});

test('an operator can add editions to a live squad question but not remove them', async () => {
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
  const saveButton = /^Save/;
  const isSaveDisabled = () =>
    screen.getByRole('button', {name: saveButton}).props.accessibilityState?.disabled;
  await press('wimble\nharl', {role: 'checkbox'});
  expect(await screen.findByText(/Can only remove productIds/)).toBeOnTheScreen();
  expect(isSaveDisabled()).toBe(true);
  await press('Tessel', {role: 'checkbox'});
  await waitFor(() => expect(isSaveDisabled()).toBeFalsy());
  await press(saveButton);
  expect(await screen.findByText('Successfully updated question')).toBeOnTheScreen();
  expect(backend.getRequestBodies('PATCH', '/api/v3/contests/:contestId/questions/:questionId')).toEqual([
    {productIds: ['zarn_dfs', 'wimble-harl', 'sports_tessel']},
  ]);
});
