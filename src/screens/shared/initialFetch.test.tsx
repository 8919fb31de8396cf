import {screen} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {ScreenLayout} from '@/platform/navigation';
import {store} from '@/store';
import {setShownMultilineFtue, setShownSquadFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {renderScreen} from '@/testing/screens';

const {GAME_SCORE, LOBBY, SQUAD} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'ann'});

const pickEmTab = {name: LOBBY.PICK_EM};

test.each<[string, ScreenLayout, method: string, path: string, button: RegExp]>([
  ["the pick'em tab", pickEmTab, 'GET', '/api/v1/lobby/pickEm', /^Over /],
  ["the contest in the pick'em tab", pickEmTab, 'GET', '/api/v1/contests/multiLine/:contestId', /^Over /],
  [
    'a squad contest',
    {name: SQUAD.CONTEST, inputs: {contestId: 'trekline'}},
    'POST',
    '/api/v1/graphql',
    /(vs|@) \w+ -/,
  ],
  [
    'a free contest',
    {name: GAME_SCORE.CONTEST, inputs: {contestId: 'final-whistle'}},
    'POST',
    '/api/v1/graphql',
    / up$/,
  ],
])('%s loads automatically after its first request fails', async (_, layout, method, path, button) => {
  store.dispatch(setShownMultilineFtue());
  store.dispatch(setShownSquadFtue());
  backend.control.mockNextResponse(method, path, {status: 503});
  await renderScreen(layout);
  await screen.findByRole('button', {name: 'TRY TO RELOAD'});
  expect(await screen.findAllByRole('button', {name: button}, {timeout: 9000})).not.toEqual([]);
});
