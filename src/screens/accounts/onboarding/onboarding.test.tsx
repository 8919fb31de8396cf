import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {getSignedInUserId, store} from '@/store';
import * as registration from '@/store/registration';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend();
const {ONBOARDING} = NAVIGATION_SCREENS;

const signedInAs = () => backend.world.accounts.find(getSignedInUserId())?.username;

test('a new address is not called in use by its own account, of which only the answer got lost', async () => {
  store.dispatch(registration.setUsername({username: 'newcomer'}));
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
  store.dispatch(registration.setPhoneCode({phoneCode: '123456'}));
  await renderScreen({name: ONBOARDING.ADD_EMAIL});
  await fill('Your Email', 'new@example.test');
  backend.control.mockNextResponse('POST', '/api/v2/users', {dropAfter: true});
  await press('START PLAYING');
  expect(await screen.findByText(/^Sorry an error has been encountered/)).toBeOnTheScreen();
  // Back to the name, and here again.
  await renderScreen({name: ONBOARDING.ADD_EMAIL});
  await press('START PLAYING');
  await waitFor(() => expect(signedInAs()).toBe('newcomer'));
});

test('who is asked to log in to their new account finds the address there', async () => {
  store.dispatch(registration.setMethod({method: 'emailPassword'}));
  store.dispatch(registration.setEmail({email: 'new@example.test'}));
  store.dispatch(registration.setPassword({password: 'letmein1'}));
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500});
  const setRoot = jest.spyOn(navigation, 'setRoot');
  await renderScreen({name: ONBOARDING.USERNAME});
  await fill('YOUR USERNAME', 'newcomer');
  await press('START PLAYING');
  const logIn = {name: ONBOARDING.LOGIN, inputs: {email: 'new@example.test'}};
  await waitFor(() =>
    expect(setRoot.mock.lastCall).toEqual([{stack: {children: [{name: ONBOARDING.HOME}, logIn]}}]),
  );
});

test('an answer that says nothing of an account keeps nobody from logging in', async () => {
  backend.control.mockNextResponse('GET', '/api/v1/users/emails/:address', {change: {exists: null}});
  store.dispatch(registration.setMethod({method: 'emailPassword'}));
  await renderScreen({name: ONBOARDING.LOGIN});
  await fill('YOUR EMAIL', 'ann@example.test');
  await fill('YOUR PASSWORD', 'letmein1');
  await press('LOG IN');
  await waitFor(() => expect(signedInAs()).toBe('Ann'));
});

test('nor those who log in by phone', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/phones/:number/verification', {
    change: {hasAccount: null},
  });
  store.dispatch(registration.setMethod({method: 'phone'}));
  await renderScreen({name: ONBOARDING.LOGIN});
  await fill('YOUR PHONE NUMBER', '2015550101');
  await press('LOG IN');
  await fill('CODE', '123456');
  await waitFor(() => expect(signedInAs()).toBe('Ann'));
});

test.each([
  ['pasted', '000000', ['123456']],
  ['pasted with a gap', '000000', ['123-456']],
  ['pasted with its message', '000000', ['Your code is 123456. It is valid for 10 minutes.']],
  ['pasted behind its beginning', '12', ['123456']],
  ['typed anew', '000000', ['1', '2', '3', '4', '5', '6']],
])('a code that is %s takes the place of what stood there', async (_, before, entered) => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', before);
  if (before.length === 6) await screen.findByText(/if you continue seeing this error/);
  for (const text of entered) await fill('CODE', store.getState().registration.phoneCode + text);
  await waitFor(() => expect(signedInAs()).toBe('Ann'));
});

test('so does one that is typed anew before the phone has taken the old one away', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', '000000');
  await screen.findByText(/if you continue seeing this error/);
  for (const typed of ['1', '12', '123', '1234', '12345', '123456']) await fill('CODE', `000000${typed}`);
  await waitFor(() => expect(signedInAs()).toBe('Ann'));
});

test('who presses again before a new code is on its way has pressed once', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE});
  backend.control.mockNextResponse('POST', '/api/v1/phones/:number/verification', {delay: 500});
  await press('Re-send verification code');
  await press('Re-send verification code');
  expect(await screen.findByText(/^Verification code is on its way/)).toBeOnTheScreen();
  expect(backend.getRequestBodies('POST', '/api/v1/phones/2015557000/verification')).toHaveLength(1);
});

test('a code that the phone fills in once more is sent once', async () => {
  store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
  await renderScreen({name: ONBOARDING.VERIFY_PHONE_CODE, inputs: {hasAccount: true}});
  await fill('CODE', '000000');
  await screen.findByText(/if you continue seeing this error/);
  for (const code of ['000000', '123456']) await fill('CODE', code);
  await waitFor(() => expect(signedInAs()).toBe('Ann'));
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toHaveLength(2);
});
