/*
 * Tests the onboarding flows by rendering screens, filling fields by label and pressing buttons
 * against a test backend. Most tests seed the registration store in place of the earlier steps,
 * then alter one response to imitate a lost, failed, slow or incomplete answer. An altered
 * response must be set up before the action that sends the request. Success is mostly judged by
 * who ends up signed in, so the tests don't depend on how the hooks do their work.
 */
import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {getSignedInUserId, store} from '@/store';
import * as registration from '@/store/registration';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend();
const {ONBOARDING} = NAVIGATION_SCREENS;

/**
 * Gives undefined while no account matches, so `waitFor` can poll it until the login completes.
 */
const getSignedInUsername = () => backend.world.accounts.find(getSignedInUserId())?.username;

test('the player can retry a phone sign-up with the same email address after the response was lost', async () => {
  store.dispatch(registration.setUsername({username: 'newcomer'}));
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
  store.dispatch(registration.setPhoneCode({phoneCode: '123456'}));
  await renderScreen({name: ONBOARDING.ADD_EMAIL});
  await fill('Your Email', 'new@example.test');
  // The response to the first sign-up is lost, so the app shows an error and can't tell whether
  // the account was created.
  backend.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
  await press('START PLAYING');
  expect(await screen.findByText(/^Sorry an error has been encountered/)).toBeOnTheScreen();
  // The player returns to the username screen and opens this screen again.
  await renderScreen({name: ONBOARDING.ADD_EMAIL});
  // The email address is not filled in again, so the retry also relies on the address kept from
  // the first visit.
  await press('START PLAYING');
  await waitFor(() => expect(getSignedInUsername()).toBe('newcomer'));
});

// After the lost response the username may count as taken by the player's own first attempt. Both
// answers of the name check must therefore still lead to a login.
test.each([
  ['valid', true],
  ['invalid', false],
])(
  'the player can retry a sign-up after the response was lost if the server calls the taken username %s',
  async (_, valid) => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'letmein1'}));
    await renderScreen({name: ONBOARDING.USERNAME});
    await fill('YOUR USERNAME', 'newcomer');
    backend.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
    await press('START PLAYING');
    expect(await screen.findByText(/^Sorry an error has been encountered/)).toBeOnTheScreen();
    // Set only now, after the first attempt has failed, so that it affects the retry.
    backend.control.mockNextResponse('GET', '/api/v1/usernames/:name', {change: {valid}});
    await press('START PLAYING');
    await waitFor(() => expect(getSignedInUsername()).toBe('newcomer'));
  },
);

test('the login screen opens with the email address filled in if the first login after a sign-up fails', async () => {
  store.dispatch(registration.setMethod({method: 'emailPassword'}));
  store.dispatch(registration.setEmail({email: 'new@example.test'}));
  store.dispatch(registration.setPassword({password: 'letmein1'}));
  // Only the login request fails; the sign-up request before it is left unaltered.
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500});
  // The spy must exist before the screen acts, or the change of root would go unrecorded.
  const setRoot = jest.spyOn(navigation, 'setRoot');
  await renderScreen({name: ONBOARDING.USERNAME});
  await fill('YOUR USERNAME', 'newcomer');
  await press('START PLAYING');
  // The login screen lies on top of the home screen in the new stack, so the player can still go
  // back.
  const logIn = {name: ONBOARDING.LOGIN, inputs: {email: 'new@example.test'}};
  await waitFor(() =>
    expect(setRoot.mock.lastCall).toEqual([{stack: {children: [{name: ONBOARDING.HOME}, logIn]}}]),
  );
});

test('the player can log in by email if the response to the email check lacks `exists`', async () => {
  // With `null` the app doesn't know whether the account exists, and must not take that as a no.
  backend.control.mockNextResponse('GET', '/api/v1/users/emails/:address', {change: {exists: null}});
  store.dispatch(registration.setMethod({method: 'emailPassword'}));
  await renderScreen({name: ONBOARDING.LOGIN});
  await fill('YOUR EMAIL', 'ann@example.test');
  await fill('YOUR PASSWORD', 'letmein1');
  await press('LOG IN');
  await waitFor(() => expect(getSignedInUsername()).toBe('Ann'));
});

test('the player can log in by phone if the response to the code request lacks `hasAccount`', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/phones/:number/verification', {
    change: {hasAccount: null},
  });
  store.dispatch(registration.setMethod({method: 'phone'}));
  await renderScreen({name: ONBOARDING.LOGIN});
  await fill('YOUR PHONE NUMBER', '2015550101');
  await press('LOG IN');
  await fill('CODE', '123456');
  await waitFor(() => expect(getSignedInUsername()).toBe('Ann'));
});

// Each row gives the text already in the field, then the texts entered one after another.
test.each([
  ['pasted after a rejected code', '000000', ['123456']],
  ['pasted with a hyphen', '000000', ['123-456']],
  ['pasted with the whole message', '000000', ['Your code is 123456. It is valid for 10 minutes.']],
  ['pasted after its first digits', '12', ['123456']],
  ['typed after a rejected code', '000000', ['1', '2', '3', '4', '5', '6']],
])('a phone code that is %s replaces the previous text', async (_, previousText, enteredTexts) => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', previousText);
  // A previous text of six digits is submitted at once, and the screen ignores edits while that
  // request runs. Waiting for the error makes sure the next text is accepted. '12' is too short to
  // be submitted, so no error appears.
  if (previousText.length === 6) await screen.findByText(/if you continue seeing this error/);
  // `fill` passes the whole text, so the stored code is put in front, as a real field would do.
  // Pasting after a rejection gives '000000123456', from which the screen must keep '123456'.
  for (const text of enteredTexts) await fill('CODE', store.getState().registration.phoneCode + text);
  await waitFor(() => expect(getSignedInUsername()).toBe('Ann'));
});

test('typing a phone code quickly replaces the rejected code in the text field', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', '000000');
  await screen.findByText(/if you continue seeing this error/);
  // Here the rejected digits stay in front of every text, as if the field had not yet caught up
  // with the store: '0000001', then '00000012', and so on.
  for (const typed of ['1', '12', '123', '1234', '12345', '123456']) await fill('CODE', `000000${typed}`);
  await waitFor(() => expect(getSignedInUsername()).toBe('Ann'));
});

test('tapping the resend link twice requests one new code', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE});
  // The delay keeps the first request pending while the second tap arrives.
  backend.control.mockNextResponse('POST', '/api/v1/phones/:number/verification', {delay: 500});
  await press('Re-send verification code');
  await press('Re-send verification code');
  expect(await screen.findByText(/^Verification code is on its way/)).toBeOnTheScreen();
  expect(backend.getRequestBodies('POST', '/api/v1/phones/2015557000/verification')).toHaveLength(1);
});

test('a rejected phone code is not submitted again if autofill repeats it', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', '000000');
  await screen.findByText(/if you continue seeing this error/);
  // Autofill reports the bare code, so nothing is put in front of it here.
  for (const code of ['000000', '123456']) await fill('CODE', code);
  await waitFor(() => expect(getSignedInUsername()).toBe('Ann'));
  // One request for '000000' and one for '123456'. A third would mean that the repeated code was
  // sent again.
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toHaveLength(2);
});
