/*
 * Tests the two identity hooks against a simulated backend: one that lets a payment through or
 * opens a form, and one that sends the player's details. The tests run a hook with
 * `backend.runHook`, then look at the modals that `showModal` recorded and at the calls of
 * `onSuccess`. `showModal` is mocked, so no form is rendered and a test continues a payment by
 * calling the form's inputs itself.
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {useFetchUser} from '@/operations';
import {prepareBackend} from '@/testing/backend';
import {userService} from '@/services/UserService';
import {selectIsVerified, store} from '@/store';

import {useVerification} from './useVerification';
import {useVerifyUser} from './useVerifyUser';

const {HOME, PHOTO_IDENTIFICATION_UPLOAD} = NAVIGATION_SCREENS.VERIFY_IDENTITY;
const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const identity = {
  firstName: 'Ben',
  lastName: 'Example',
  address: '1 Main St',
  city: 'Trenton',
  state: 'NJ',
  dobDay: '02',
  dobMonth: '01',
  dobYear: '1990',
  zip: '08601',
};

const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
/**
 * The returned text shows whether the result of `onSuccess` reaches the caller of `verification`.
 */
const onSuccess = jest.fn((method: string) => `paid by ${method}`);
beforeEach(() => {
  showModal.mockClear();
  onSuccess.mockClear();
});

const getOpenedModals = () => showModal.mock.calls.map(([{children}]) => children[0]!);
const pay = () =>
  backend.runHook(
    () => useVerification({onSuccess}),
    ({verification}) => verification('card'),
  );
const verify = () => backend.runHook(useVerifyUser, ({verifyUser}) => verifyUser(identity));

test('a verified player can pay without the verification form', async () => {
  await backend.logIn('ann');
  expect(await pay()).toBe('paid by card');
  expect(getOpenedModals()).toEqual([]);
});

test('a verified player can retry a payment after the request for their data has failed', async () => {
  const showBanner = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  // The login uses up the first failure and the load inside `pay` the second, so the next load
  // succeeds.
  backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500, times: 2});
  const logIn = async () => backend.logIn('ann');
  await expect(logIn()).rejects.toMatchObject({statusCode: 500});
  await pay();
  expect(onSuccess).not.toHaveBeenCalled();
  expect(showBanner).toHaveBeenCalledTimes(1);

  await backend.runHook(
    () => useVerification({onSuccess}),
    ({verification}) => Promise.all([verification('card'), verification('card')]),
  );
  // Both calls start before the player's data is loaded. The second is dropped while the first is
  // loading, so the player pays once.
  expect(onSuccess.mock.calls).toEqual([['card']]);
  expect(getOpenedModals()).toEqual([]);
});

test("an unverified player's payment continues after the verification form, unless another player has signed in", async () => {
  await backend.logIn('ben');
  expect(await pay()).toBeUndefined();
  const [form] = getOpenedModals();
  expect(form).toMatchObject({name: HOME, inputs: {hasAttemptedToVerify: false}});
  expect(onSuccess).not.toHaveBeenCalled();

  // Calls the callback that was passed to the form, as if the player had completed it.
  const continuePayment = (form!.inputs as {onSuccess: () => void}).onSuccess;
  continuePayment();
  expect(onSuccess.mock.calls).toEqual([['card']]);
  // The callback is tied to Ben. Once Cleo is signed in it does nothing, so the count stays at 1.
  await backend.logIn('cleo');
  continuePayment();
  expect(onSuccess).toHaveBeenCalledTimes(1);
});

test('two simultaneous taps open only one verification form', async () => {
  await backend.logIn('ben');
  await backend.runHook(
    () => useVerification({onSuccess}),
    async ({verification}) => {
      await Promise.all([verification('card'), verification('card')]);
    },
  );
  expect(getOpenedModals()).toHaveLength(1);
});

test('a player with no verification attempts left must upload a photo ID until support has verified them', async () => {
  await backend.logIn('eve');
  await pay();
  expect(getOpenedModals()).toMatchObject([{name: PHOTO_IDENTIFICATION_UPLOAD}]);
  expect(onSuccess).not.toHaveBeenCalled();

  // Changes only the backend. The store still says unverified, so the payment can succeed only if
  // `verification` loads the player again.
  backend.world.accounts.findByUsername('Eve')!.identity.isVerified = true;
  await pay();
  expect(onSuccess.mock.calls).toEqual([['card']]);
  // The one modal is from the first payment. The second opened none.
  expect(getOpenedModals()).toHaveLength(1);
});

test('verifyUser stores and logs the result of each attempt', async () => {
  await backend.logIn('ben');
  // The backend fails without verifying the player, so the attempt counts as made but not as
  // successful.
  backend.control.mockNextResponse('POST', '/api/v1/users/:userId/verification', {status: 500});
  expect((await verify()).error).toBeTruthy();
  expect(selectIsVerified(store.getState())).toBe(false);
  await pay();
  expect(getOpenedModals()).toMatchObject([{inputs: {hasAttemptedToVerify: true}}]);

  expect(await verify()).toEqual({error: null, success: true});
  expect(await pay()).toBe('paid by card');
  expect(vendors.getCalls('analytics.logEvent')).toEqual([
    ['userVerification', {success: 'false'}],
    ['userVerification', {success: 'true'}],
  ]);
});

test('verifyUser succeeds when only the response is lost', async () => {
  await backend.logIn('ben');
  // The backend handles the request but its response never arrives, so the hook has to ask for the
  // player's status.
  backend.control.mockNextResponse('POST', '/api/v1/users/:userId/verification', {dropAfter: true});
  expect(await verify()).toEqual({error: null, success: true});
  expect(await pay()).toBe('paid by card');
});

test('verifyUser succeeds when the backend rejects a retry because the player is already verified', async () => {
  await backend.logIn('ben');
  backend.control.mockNextResponse('POST', '/api/v1/users/:userId/verification', {dropAfter: true});
  // The status check fails too, so the first attempt ends with an error although the backend has
  // verified the player.
  backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500});
  expect((await verify()).error).toBeTruthy();
  // The retry is rejected, but this time the status check works and turns the rejection into a
  // success.
  backend.control.mockNextResponse('POST', '/api/v1/users/:userId/verification', {status: 400});
  expect(await verify()).toEqual({error: null, success: true});
});

test('a player stays verified when a stale response with their data arrives after the verification', async () => {
  await backend.logIn('ben');
  // Taken before the verification, so this body still describes an unverified player. The delay
  // makes it arrive after `verifyUser` has finished.
  const body = await userService.getUser();
  backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 200, body, delay: 500});
  await backend.runHook(
    () => ({...useFetchUser(), ...useVerifyUser()}),
    ({fetchUser, verifyUser}) => Promise.all([fetchUser(), verifyUser(identity)]),
  );
  expect(selectIsVerified(store.getState())).toBe(true);
});
