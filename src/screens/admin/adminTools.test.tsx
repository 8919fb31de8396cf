/*
 * Tests the operator tools through rendered screens and a simulated backend, signed in as an
 * operator. The tests press labels as a player would, then check the requests sent and the state
 * of the backend's world. Failures and delays are scripted per request, just before the press that
 * triggers it, to cover retries and repeated presses. The pairing test has no screen and runs its
 * hook directly, reading the popup from a spy.
 */
import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {PopupProps} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

import {useManagePairing} from './sportsbook/useManagePairing';

const {ADMIN} = NAVIGATION_SCREENS;
const searchLabel = 'Enter Search Field (Case-Sensitive)';
const overridesPath = '/api/v1/sportsbook/market-refresh-overrides';
const serverError = {status: 500, body: {code: 'core.500', message: 'down'}};

const backend = prepareBackend({signedInAs: 'gia'});

const findText = (text: string | RegExp) => screen.findByText(text);

test('the user dashboard searches by the selected field and opens the requested screen', async () => {
  await renderScreen({name: ADMIN.USER_SELECTION});
  await fill(searchLabel, 'nobody ');
  await press('Get Entries');
  await findText('Could not find user, double check your inputs and try again');

  await press('User Id');
  await fill(searchLabel, ' u1 ');
  await press('Get Transactions');
  await findText("Ann's Transactions");
  const queries = backend.control.getRequests('GET', '/api/v2/users').map(({query}) => query);
  // Both inputs were typed with surrounding spaces and arrive trimmed. The query's key follows the
  // selected field: `username` at first, `userIds` after the press on 'User Id'.
  expect(queries).toEqual([{username: 'nobody'}, {userIds: 'u1'}]);
});

test("operators can list a wheel contest's hidden questions without seeing the tutorial first", async () => {
  const [hidden] = backend.world.questions.findByContest('whirlo');
  // Suspended is the status that the 'Hidden Questions' row asks for, so this question has to show
  // up in that list.
  backend.world.questions.change(hidden!, {status: 'suspended'});
  await renderScreen({
    name: ADMIN.CONTEST,
    inputs: {contestId: 'whirlo', title: 'Whirlo', renderType: 'wheels'},
  });
  await press('Hidden Questions');
  const {firstName, lastName} = hidden!.performance.athlete;
  await findText(`${firstName} ${lastName}`);
  // This text belongs to the tutorial, which must not cover the list for operators.
  expect(screen.queryByText(/Win Up To/)).toBeNull();
});

test('operators can change the path of a lobby hero image, and retry after an error', async () => {
  const configPath = '/api/v3/configuration/:tenant/:product';
  await renderScreen({name: ADMIN.LOBBY_HEROES});
  await fill(searchLabel, '/old.png');
  await press('deposit');
  await fill(searchLabel, '/heroes/season.png');
  // Fails only the PATCH. The PUT of the same attempt still arrives, yet the hero images stay
  // empty.
  backend.control.mockNextResponse('PATCH', `${configPath}/:id`, serverError);
  await press('SUBMIT HERO');
  await findText(/Sorry an error has been encountered/);
  expect(backend.world.heroImages).toEqual({});

  await press('SUBMIT HERO');
  await findText('Updated App Config');
  // Two equal bodies, one per press on SUBMIT HERO: the retry sends the PUT again instead of
  // resuming at the PATCH. The earlier '/old.png' is in neither.
  expect(backend.getRequestBodies('PUT', configPath)).toEqual(
    Array(2).fill({config: {heroes: {deposit: '/heroes/season.png'}}, reason: 'update lobby heroes'}),
  );
  expect(backend.world.heroImages).toEqual({deposit: '/heroes/season.png'});
});

describe('sportsbook updates', () => {
  test('can be disabled and reactivated for a league, even if the list of leagues first fails to load', async () => {
    backend.control.mockNextResponse('GET', overridesPath, serverError);
    await renderScreen({name: ADMIN.SPORTSBOOK_TASKS});
    await findText(/Sorry an error has been encountered/);
    // A list that failed to load must not be mistaken for one in which every league is disabled.
    expect(screen.queryByText('All Leagues Currently Disabled')).toBeNull();

    await press('TRY AGAIN');
    // The delay keeps the first POST in flight during the second press, which must not send
    // another. That is why one body is expected after two presses.
    backend.control.mockNextResponse('POST', overridesPath, {delay: 100});
    await press('Disable MLB Sportsbook Updates');
    await press('Disable MLB Sportsbook Updates');
    await press('Activate MLB Sportsbook Updates');
    await findText('Disable MLB Sportsbook Updates');
    expect(backend.getRequestBodies('POST', overridesPath)).toEqual([{type: 'suppress', league: 'mlb'}]);
    // Reactivating removed the MLB override again and left the one for darts alone.
    expect(backend.world.overrides.map(({league}) => league)).toEqual(['darts']);
  });

  test('are listed by league even if one task has no league', async () => {
    backend.control.mockNextResponse('GET', '/api/v1/sportsbook/refresh/tasks', {
      status: 200,
      body: {taskList: [{league: null}, {league: 'nfl'}]},
    });
    await renderScreen({name: ADMIN.SPORTSBOOK_TASKS});
    expect(await findText('Disable NFL Sportsbook Updates')).toBeOnTheScreen();
  });

  test('can be disabled for a pairing if they are active, and reactivated if they are disabled', async () => {
    // Replaces the overlay with a stub, so the test can read the popup's inputs and press its
    // buttons itself.
    const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
    const openPopup = async () => {
      await backend.runHook(useManagePairing, ({getAndUpdateOverrides}) =>
        getAndUpdateOverrides({pairingId: 'p1'}),
      );
      // `Object` turns undefined into an empty object, so a popup that was never opened fails at
      // the check of its content.
      return Object(showOverlay.mock.lastCall?.[0].inputs) as PopupProps;
    };
    const disablePopup = await openPopup();
    expect(disablePopup.content).toEqual({i18nKey: 'profile.admin.noOverride'});
    disablePopup.buttons?.at(-1)?.onPress?.();
    // The button's handler isn't awaited, hence the wait. The empty object matches whatever
    // override is already there, and the second entry is the new one.
    await waitFor(() => expect(backend.world.overrides).toMatchObject([{}, {pairingId: 'p1'}]));

    const reactivatePopup = await openPopup();
    expect(reactivatePopup.content).toEqual({i18nKey: 'profile.admin.removeOverride'});
    reactivatePopup.buttons?.at(-1)?.onPress?.();
    await waitFor(() => expect(backend.world.overrides).toHaveLength(1));
    showOverlay.mockRestore();
  });
});

test('refresh tasks for sports data run one at a time and only for operators', async () => {
  const path = '/api/v1/sportdata/refresh/data';
  const query = {dataSource: 'sportradar', league: 'mlb', dataFlow: 'tracking'};
  await renderScreen({name: ADMIN.DASHBOARD});
  // Holds the forced refresh open, so that the press on the regular one comes while a task is
  // still running.
  backend.control.mockNextResponse('POST', path, {delay: 100});
  await press('Run Forced Refresh for MLB');
  await press('Run Regular Refresh for MLB');
  await findText('Executed refresh task for MLB');
  await backend.logIn('ann');
  await press('Run Regular Refresh for MLB');
  // Three presses lead to one request. The second came during the running task, and the third
  // after the log-in as 'ann', who isn't an operator. `toMatchObject` also compares the array's
  // length, so an extra request would fail.
  expect(backend.control.getRequests('POST', path)).toMatchObject([
    {query: {...query, forceRefresh: 'true'}},
  ]);
});
