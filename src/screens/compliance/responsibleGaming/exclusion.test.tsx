/*
 * Tests self-exclusion from the choice of a length to the logout, against a simulated backend on
 * which Ann is signed in. Most tests open the confirmation screen directly, prepare a fault or a
 * mocked response, confirm, and then compare what the player sees with what the backend has
 * recorded. Faults have to be set up before the confirmation, because the exclusion request and
 * the marketing request follow from that single tap. The last test calls the hook without a
 * screen.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNotificationConsent} from '@/navigation';
import {getSignedInUserId} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {faults, scheduleFault, type Fault} from '@/testing/faults';
import {selectOption, fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useSelfExcludeUser} from './useSelfExcludeUser';

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

const exclusionRoute = '/api/v1/users/self-exclude';
const consentRoute = '/api/v1/users/:userId';
const confirmButton = 'CONFIRM SELF-EXCLUSION';
/**
 * Reads the backend's own record, so a test can tell whether the exclusion took effect regardless
 * of what the app shows.
 */
const isAnnExcluded = () => backend.world.accounts.findByUsername('Ann')!.excludedUntil !== undefined;
const errorMessage = /^Something wen't wrong/;

/**
 * Skips the choice of a length by passing 2 years as an input, and enters the exact word that
 * enables the confirm button.
 */
async function openConfirmation() {
  await renderScreen({name: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.CONFIRM_EXCLUSION, inputs: {limit: 2}});
  await fill('CONFIRM EXCLUSION', 'EXCLUDE');
}

test('a self-exclusion requires a length and a confirmation word, and logs the player out', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME});
  await act(async () => fireEvent.press(await screen.findByRole('tab', {name: 'EXCLUSION'})));
  expect(await screen.findByRole('button', {name: 'SAVE'})).toBeDisabled();
  await selectOption('Self-Exclusion', '3 Years');
  await press('SAVE');
  // Wrong case, a leading space, a trailing space and a missing letter: the word has to match
  // exactly, without trimming.
  for (const word of ['exclude', ' EXCLUDE', 'EXCLUDE ', 'EXCLUD']) {
    await fill('CONFIRM EXCLUSION', word);
    expect(screen.getByRole('button', {name: confirmButton})).toBeDisabled();
  }
  // Nothing may reach the backend before the player has confirmed, because an exclusion can't be
  // undone.
  expect(backend.control.getRequests('POST', exclusionRoute)).toEqual([]);

  await fill('CONFIRM EXCLUSION', 'EXCLUDE');
  await press(confirmButton);
  await waitFor(() => expect(backend.getRootHistory().at(-1)).toEqual(['@onboarding/home']));
  // The option "3 Years" is sent as the number 3.
  expect(backend.getRequestBodies('POST', exclusionRoute)).toEqual([{limit: 3}]);
  expect(backend.getRequestBodies('PATCH', consentRoute)).toEqual([{consent: {marketingPush: false}}]);
  expect(vendors.getCalls('analytics.setUserProperties')).toContainEqual([{marketingPush: 'false'}]);
  expect(getSignedInUserId()).toBe('');
});

/**
 * An empty user ID means that nobody is signed in.
 */
const waitForLogout = () => waitFor(() => expect(getSignedInUserId()).toBe(''));

/**
 * Presses the confirm button. For a double tap, the second press and the keyboard's submit event
 * fire within the same `act`, before React has rendered the result of the first press. Disabling
 * the button on the next render is therefore not enough to stop a second request.
 */
async function confirm(fault?: Fault) {
  const confirmation = await screen.findByRole('button', {name: confirmButton});
  await act(async () => {
    fireEvent.press(confirmation);
    if (fault === 'double tap') {
      fireEvent.press(confirmation);
      fireEvent(screen.getByLabelText('CONFIRM EXCLUSION'), 'submitEditing');
    }
  });
}

async function confirmDuringFault(fault: Fault) {
  await openConfirmation();
  const triggerFault = scheduleFault(backend, `POST ${exclusionRoute}`, fault);
  await confirm(fault);
  await triggerFault(() => false);
}

// The number is how many exclusion requests the backend should receive. With 2, the app has sent
// the request again by itself; a double tap must not cause that.
test.each<[Fault, number]>([
  ['slow response', 1],
  ['double tap', 1],
  ['return from the background', 1],
  ['expired access token', 2],
  ['lost request', 2],
  ['lost response', 2],
])('a self-exclusion succeeds despite the fault "%s"', async (fault, requests) => {
  await confirmDuringFault(fault);
  await waitForLogout();
  expect(isAnnExcluded()).toBe(true);
  expect(backend.getRequestBodies('POST', exclusionRoute)).toHaveLength(requests);
});

// The number is how many responses in a row have to fail before the player sees an error. A single
// lost response is made up for by the automatic retry, as tested above, so here both attempts
// fail. Server and client errors aren't retried, so one is enough.
test.each([
  ['client error', 1],
  ['server error', 1],
  ['Wi-Fi login page', 2],
  ['lost response', 2],
] as const)(
  'the player can retry a self-exclusion after the fault "%s" in %i request(s)',
  async (fault, times) => {
    await openConfirmation();
    backend.control.mockNextResponse('POST', exclusionRoute, {...faults[fault].response, times});
    await confirm();
    expect(await screen.findByText(errorMessage)).toBeOnTheScreen();
    expect(getSignedInUserId()).not.toBe('');
    // Marketing is turned off even though the exclusion failed.
    expect(backend.getRequestBodies('PATCH', consentRoute)[0]).toEqual({consent: {marketingPush: false}});
    // The word stays filled in, so the player can retry with one tap.
    expect(screen.getByLabelText('CONFIRM EXCLUSION')).toHaveDisplayValue('EXCLUDE');
    await confirm();
    await waitForLogout();
    expect(isAnnExcluded()).toBe(true);
  },
);

// Adds a request that never gets a response, which `useSelfExcludeUser` has to end with its own
// timeout. The fault "logout" is left out.
test.each([...(Object.keys(faults) as Fault[]).filter(fault => fault !== 'logout'), 'no response'] as const)(
  'an excluded player is logged out even if the fault "%s" affects the request that turns off marketing',
  async fault => {
    await openConfirmation();
    if (fault === 'no response') backend.control.mockNextResponse('PATCH', consentRoute, {silent: true});
    else void scheduleFault(backend, `PATCH ${consentRoute}`, fault);
    await confirm();
    await waitForLogout();
    expect(backend.getRootHistory().at(-1)).toEqual(['@onboarding/home']);
    // The logout is the expected result of an exclusion, so it must not be presented as an expired
    // session.
    await waitFor(() => expect(screen.queryByText(/^Your session has ended/)).toBeNull());
  },
);

test('a player whose session ends during a self-exclusion sees a warning that it may not have succeeded', async () => {
  await confirmDuringFault('forced logout');
  await waitForLogout();
  expect(await screen.findByText(/^We couldn't confirm your self-exclusion/)).toBeOnTheScreen();
  expect(isAnnExcluded()).toBe(false);
});

test('a player is logged out with a warning when the response to a self-exclusion is lost and the retry is rejected', async () => {
  await openConfirmation();
  // Mocked responses are used in order: the first attempt loses its response, and the automatic
  // retry gets the 400. The rejection doesn't prove that the first attempt had no effect, hence a
  // warning instead of a plain error.
  backend.control.mockNextResponse('POST', exclusionRoute, {dropAfter: true});
  backend.control.mockNextResponse('POST', exclusionRoute, {status: 400});
  await confirm();
  await waitForLogout();
  expect(await screen.findByText(/^We couldn't confirm your self-exclusion/)).toBeOnTheScreen();
});

test('a player who closes the modal during a self-exclusion is still excluded and logged out', async () => {
  await openConfirmation();
  // Leaves enough time to close the modal while the request is still running.
  backend.control.mockNextResponse('POST', exclusionRoute, {delay: 500});
  await confirm();
  await press('Close');
  await waitForLogout();
  expect(backend.getRequestBodies('POST', exclusionRoute)).toHaveLength(1);
});

test.each([
  ['POST', exclusionRoute],
  ['PATCH', consentRoute],
])(
  'a late response to the self-exclusion request %s %s does not log out the next player',
  async (method, path) => {
    await openConfirmation();
    backend.control.mockNextResponse(method, path, {delay: 400});
    await confirm();
    // Makes sure that the request is on its way before Ann logs out. Otherwise the test could pass
    // without a late response.
    await waitFor(() => expect(backend.getRequestBodies(method, path)).toHaveLength(1));
    await backend.logOut();
    await backend.logIn('ben');
    const benId = getSignedInUserId();
    await waitFor(() => expect(isAnnExcluded()).toBe(true));
    // Outlasts the delay of 400 ms, so the late response has arrived by the time Ben's session is
    // checked.
    await act(() => sleep(600));
    expect(getSignedInUserId()).toBe(benId);
    // If the exclusion response is late, the guard in `useSelfExcludeUser` stops before the
    // marketing request, so there are 0. If the marketing response is late, that request was
    // already sent, so there is 1.
    expect(backend.getRequestBodies('PATCH', consentRoute)).toHaveLength(method === 'PATCH' ? 1 : 0);
  },
);

test('marketing notifications stay off after a self-exclusion, even if the device allows them later', async () => {
  const {consent} = backend.world.accounts.findByUsername('Ann')!;
  const setPermission = (status: string) => {
    vendors.setResult('notificationPermission.check', status);
    return backend.runHook(useNotificationConsent, ({handleUserNotificationStatus}) =>
      handleUserNotificationStatus(consent.marketingPush),
    );
  };
  // The order matters: the exclusion happens while the device blocks notifications, and only then
  // are they allowed. Granting the permission must not restore the consent.
  await setPermission('blocked');
  await backend.runHook(useSelfExcludeUser, ({selfExcludeUser}) => selfExcludeUser({limit: 1}));
  await setPermission('granted');
  expect(consent.marketingPush).toBe(false);
});
