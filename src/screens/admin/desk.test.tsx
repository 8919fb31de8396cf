/*
 * Drives the admin screens as a signed-in operator against a prepared backend, and checks both
 * what appears and which requests were sent. Tests press buttons by their visible labels, queue
 * special answers for the next request to a route, and then read the recorded requests or the
 * backend's world. Where a test is about ignored presses, the proof is the exact list of requests.
 * One group calls a hook without a screen and reads the popup it would open from a spy.
 */
import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {PopupProps} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

import {useManagePairing} from './sportsbook/useManagePairing';

const {ADMIN} = NAVIGATION_SCREENS;
const overridesPath = '/api/v1/sportsbook/market-refresh-overrides';
const down = {status: 500, body: {code: 'core.500', message: 'down'}};

const backend = prepareBackend({signedInAs: 'gia'});

const seen = (text: string | RegExp) => screen.findByText(text);

describe('the search for a player', () => {
  const search = 'Enter Search Field (Case-Sensitive)';
  // Keeps just the query of each user search, in the order sent, so one assertion covers both
  // searches of the test.
  const asked = () => backend.control.getRequests('GET', '/api/v2/users').map(({query}) => query);

  test('sends what was typed as what it stands for, and opens the page that was asked for', async () => {
    await renderScreen({name: ADMIN.USER_SELECTION});
    await fill(search, 'nobody ');
    await press('Get Entries');
    await seen('Could not find user, double check your inputs and try again');

    await press('User Id');
    // The spaces around the input must not reach the backend: ' u1 ' is expected as 'u1', and
    // 'nobody ' above as 'nobody'. The selected search type decides the parameter, `username` or
    // `userIds`.
    await fill(search, ' u1 ');
    await press('Get Transactions');
    await seen("Ann's Transactions");
    expect(asked()).toEqual([{username: 'nobody'}, {userIds: 'u1'}]);
  });
});

test("a wheel contest's hidden questions are listed, also before the operator has seen the game explained", async () => {
  const [hidden] = backend.world.questions.findByContest('whirlo');
  // Has to happen before rendering, so that the screen finds a suspended question when it loads.
  backend.world.questions.change(hidden!, {status: 'suspended'});
  await renderScreen({
    name: ADMIN.CONTEST,
    inputs: {contestId: 'whirlo', title: 'Whirlo', renderType: 'wheels'},
  });
  await press('Hidden Questions');
  const {firstName, lastName} = hidden!.performance.athlete;
  await seen(`${firstName} ${lastName}`);
  expect(screen.queryByText(/Win Up To/)).toBeNull();
});

describe('the heroes of the lobby', () => {
  const configuration = '/api/v3/configuration/:tenant/:product';

  test('get another picture, which is stored and then made the one that holds', async () => {
    await renderScreen({name: ADMIN.LOBBY_HEROES});
    await fill('Enter Search Field (Case-Sensitive)', '/old.png');
    await press('deposit');
    await fill('Enter Search Field (Case-Sensitive)', '/heroes/season.png');
    // Fails the second of two steps, once. The PUT before it succeeds, and the next PATCH gets the
    // normal answer again.
    backend.control.mockNextResponse('PATCH', `${configuration}/:id`, down);
    await press('SUBMIT HERO');
    await seen(/Sorry an error has been encountered/);
    // The picture was stored by the PUT, but it doesn't count until the PATCH succeeds.
    expect(backend.world.heroImages).toEqual({});

    await press('SUBMIT HERO');
    await seen('Updated App Config');
    // Submitting again repeats both steps, which is why the same PUT body is expected twice: once
    // from the failed attempt and once from the successful one.
    expect(backend.getRequestBodies('PUT', configuration)).toEqual(
      Array(2).fill({config: {heroes: {deposit: '/heroes/season.png'}}, reason: 'update lobby heroes'}),
    );
    expect(backend.world.heroImages).toEqual({deposit: '/heroes/season.png'});
  });
});

describe('the updates of the sportsbook', () => {
  test('say when they cannot be told, and are stopped and resumed by league', async () => {
    backend.control.mockNextResponse('GET', overridesPath, down);
    await renderScreen({name: ADMIN.SPORTSBOOK_TASKS});
    await seen(/Sorry an error has been encountered/);
    // A failed request must not be shown as if it had returned a list in which everything is
    // disabled.
    expect(screen.queryByText('All Leagues Currently Disabled')).toBeNull();

    await press('TRY AGAIN');
    // The delay keeps the first POST pending during the second press, which must not send another
    // one.
    backend.control.mockNextResponse('POST', overridesPath, {delay: 100});
    await press('Disable MLB Sportsbook Updates');
    await press('Disable MLB Sportsbook Updates');
    await press('Activate MLB Sportsbook Updates');
    await seen('Disable MLB Sportsbook Updates');
    expect(backend.getRequestBodies('POST', overridesPath)).toEqual([{type: 'suppress', league: 'mlb'}]);
    // The override for MLB is gone after resuming. The one for darts wasn't touched by these
    // presses and must remain.
    expect(backend.world.overrides.map(({league}) => league)).toEqual(['darts']);
  });

  test('are listed although one of them names no league', async () => {
    backend.control.mockNextResponse('GET', '/api/v1/sportsbook/refresh/tasks', {
      status: 200,
      body: {taskList: [{league: null}, {league: 'nfl'}]},
    });
    await renderScreen({name: ADMIN.SPORTSBOOK_TASKS});
    expect(await seen('Disable NFL Sportsbook Updates')).toBeOnTheScreen();
  });

  test('of one pairing are offered as the opposite of what they are', async () => {
    const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
    // Runs the hook and returns the inputs of the popup it opened last. `Object` turns a missing
    // call into an empty object, so the test then fails at the comparison of `content`.
    const offer = async () => {
      await backend.runHook(useManagePairing, ({getAndUpdateOverrides}) =>
        getAndUpdateOverrides({pairingId: 'p1'}),
      );
      return Object(showOverlay.mock.lastCall?.[0].inputs) as PopupProps;
    };
    const stop = await offer();
    expect(stop.content).toEqual({i18nKey: 'profile.admin.noOverride'});
    // The last button confirms. Its `onPress` isn't awaited, hence the `waitFor` below.
    stop.buttons?.at(-1)?.onPress?.();
    // `{}` matches the override that was there before, whatever its fields. The array's length
    // must match too, so exactly one was added.
    await waitFor(() => expect(backend.world.overrides).toMatchObject([{}, {pairingId: 'p1'}]));

    const resume = await offer();
    expect(resume.content).toEqual({i18nKey: 'profile.admin.removeOverride'});
    resume.buttons?.at(-1)?.onPress?.();
    await waitFor(() => expect(backend.world.overrides).toHaveLength(1));
    // Gives later tests the real `showOverlay` back.
    showOverlay.mockRestore();
  });
});

describe('the refresh of sports data', () => {
  const path = '/api/v1/sportdata/refresh/data';
  const query = {dataSource: 'sportradar', league: 'mlb', dataFlow: 'tracking'};

  test('runs one task at a time, and only for operators', async () => {
    await renderScreen({name: ADMIN.DASHBOARD});
    // Keeps the forced refresh running while the regular one is pressed, so the second press meets
    // a task in progress.
    backend.control.mockNextResponse('POST', path, {delay: 100});
    await press('Run Forced Refresh for MLB');
    await press('Run Regular Refresh for MLB');
    await seen('Executed refresh task for MLB');
    // The first task has been reported as finished by now, so it's the signed-in user that makes
    // the next press have no effect.
    await backend.logIn('ann');
    await press('Run Regular Refresh for MLB');
    // A single entry proves both rules: neither the press during the task nor the one by a player
    // sent a request.
    expect(backend.control.getRequests('POST', path)).toMatchObject([
      {query: {...query, forceRefresh: 'true'}},
    ]);
  });
});
