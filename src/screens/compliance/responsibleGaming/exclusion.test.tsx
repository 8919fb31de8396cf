import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {getSignedInUserId} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {faults, scheduleFault, type Fault} from '@/testing/faults';
import {selectOption, fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

const exclusion = '/api/v1/users/self-exclude';
const consent = '/api/v1/users/:userId';
const button = 'CONFIRM SELF-EXCLUSION';
const annIsExcluded = () => backend.world.accounts.findByUsername('Ann')!.excludedUntil !== undefined;
const failure = /^Something wen't wrong/;

async function openConfirmation() {
  await renderScreen({name: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.CONFIRM_EXCLUSION, inputs: {limit: 2}});
  await fill('CONFIRM EXCLUSION', 'EXCLUDE');
}

test('an exclusion takes a length and a word, and then nobody is signed in', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME});
  await act(async () => fireEvent.press(await screen.findByRole('tab', {name: 'EXCLUSION'})));
  expect(await screen.findByRole('button', {name: 'SAVE'})).toBeDisabled();
  await selectOption('Self-Exclusion', '3 Years');
  await press('SAVE');
  for (const word of ['exclude', ' EXCLUDE', 'EXCLUDE ', 'EXCLUD']) {
    await fill('CONFIRM EXCLUSION', word);
    expect(screen.getByRole('button', {name: button})).toBeDisabled();
  }
  expect(backend.control.getRequests('POST', exclusion)).toEqual([]);

  await fill('CONFIRM EXCLUSION', 'EXCLUDE');
  await press(button);
  await waitFor(() => expect(backend.getRootHistory().at(-1)).toEqual(['@onboarding/home']));
  expect(backend.getRequestBodies('POST', exclusion)).toEqual([{limit: 3}]);
  expect(backend.getRequestBodies('PATCH', consent)).toEqual([{consent: {marketingPush: false}}]);
  expect(vendors.getCalls('analytics.setUserProperties')).toContainEqual([{marketingPush: 'false'}]);
  expect(getSignedInUserId()).toBe('');
});

const isOut = () => waitFor(() => expect(getSignedInUserId()).toBe(''));

async function confirm(fault?: Fault) {
  const confirmation = await screen.findByRole('button', {name: button});
  await act(async () => {
    fireEvent.press(confirmation);
    if (fault === 'double tap') {
      fireEvent.press(confirmation);
      fireEvent(screen.getByLabelText('CONFIRM EXCLUSION'), 'submitEditing');
    }
  });
}

async function confirmDuring(fault: Fault) {
  await openConfirmation();
  const happens = scheduleFault(backend, `POST ${exclusion}`, fault);
  await confirm(fault);
  await happens(() => false);
}

test.each<[Fault, number]>([
  ['late answer', 1],
  ['double tap', 1],
  ['return from the background', 1],
  ['expired session', 2],
  ['connection lost before', 2],
  ['connection lost after', 2],
])('an exclusion holds in spite of: %s', async (fault, requests) => {
  await confirmDuring(fault);
  await isOut();
  expect(annIsExcluded()).toBe(true);
  expect(backend.getRequestBodies('POST', exclusion)).toHaveLength(requests);
});

test.each([
  ['refusal', 1],
  ['server error', 1],
  ['web page', 2],
  ['connection lost after', 2],
] as const)('an exclusion can be asked for again after: %s, %i times', async (fault, times) => {
  await openConfirmation();
  backend.control.mockNextResponse('POST', exclusion, {...faults[fault], times});
  await confirm();
  expect(await screen.findByText(failure)).toBeOnTheScreen();
  expect(getSignedInUserId()).not.toBe('');
  expect(backend.getRequestBodies('PATCH', consent)[0]).toEqual({consent: {marketingPush: false}});
  expect(screen.getByLabelText('CONFIRM EXCLUSION')).toHaveDisplayValue('EXCLUDE');
  await confirm();
  await isOut();
  expect(annIsExcluded()).toBe(true);
});

test.each([...(Object.keys(faults) as Fault[]).filter(fault => fault !== 'log-out'), 'silence'] as const)(
  'who is excluded is signed out although the next request meets: %s',
  async fault => {
    await openConfirmation();
    if (fault === 'silence') backend.control.mockNextResponse('PATCH', consent, {silent: true});
    else void scheduleFault(backend, `PATCH ${consent}`, fault);
    await confirm();
    await isOut();
    expect(backend.getRootHistory().at(-1)).toEqual(['@onboarding/home']);
    await waitFor(() => expect(screen.queryByText(/^Your session has ended/)).toBeNull());
  },
);

test('who is logged out before their exclusion was confirmed learns that it may not hold', async () => {
  await confirmDuring('ended session');
  await isOut();
  expect(await screen.findByText(/^We couldn't confirm your self-exclusion/)).toBeOnTheScreen();
  expect(annIsExcluded()).toBe(false);
});

test('who is excluded already, though the answer got lost, is let out by the refusal of another one', async () => {
  await openConfirmation();
  backend.control.mockNextResponse('POST', exclusion, {dropAfter: true});
  backend.control.mockNextResponse('POST', exclusion, {status: 400});
  await confirm();
  await isOut();
  expect(await screen.findByText(/^We couldn't confirm your self-exclusion/)).toBeOnTheScreen();
});

test('who closes the page after asking for an exclusion is excluded and signed out', async () => {
  await openConfirmation();
  backend.control.mockNextResponse('POST', exclusion, {delay: 500});
  await confirm();
  await press('Close');
  await isOut();
  expect(backend.getRequestBodies('POST', exclusion)).toHaveLength(1);
});

test.each([
  ['POST', exclusion],
  ['PATCH', consent],
])('the next player stays signed in when %s %s is answered late', async (method, path) => {
  await openConfirmation();
  backend.control.mockNextResponse(method, path, {delay: 400});
  await confirm();
  await waitFor(() => expect(backend.getRequestBodies(method, path)).toHaveLength(1));
  await backend.logOut();
  await backend.logIn('ben');
  const ben = getSignedInUserId();
  await waitFor(() => expect(annIsExcluded()).toBe(true));
  await act(() => sleep(600));
  expect(getSignedInUserId()).toBe(ben);
  expect(backend.getRequestBodies('PATCH', consent)).toHaveLength(method === 'PATCH' ? 1 : 0);
});
