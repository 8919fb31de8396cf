/*
 * Tests identity verification from the hook that starts it to the requests that reach a fake
 * backend. Most tests open the form with openForm, fill it in by accessibility label, and then
 * check the screen, the recorded requests and whether onSuccess ran. The backend's responses can
 * be delayed, dropped or replaced to reproduce a particular timing or failure. The mock onSuccess
 * is shared, so it's cleared before each test.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {selectIsOutOfVerificationAttempts, selectIsVerified, store} from '@/store';
import {network} from '@/platform/network';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useVerification} from './useVerification';

const backend = prepareBackend({signedInAs: 'ben'});
const onSuccess = jest.fn<void, []>();
beforeEach(() => onSuccess.mockClear());

/**
 * Identifies the endpoint both when reading recorded requests and when mocking its next response.
 */
const route = '/api/v1/users/:userId/verification';
const getVerificationRequests = () => backend.getRequestBodies('POST', route);
/**
 * Looks up the account on the backend, not the app's copy. Tests change the returned object to set
 * up a case, such as a last remaining attempt.
 */
const getBen = () => backend.world.accounts.findByUsername('Ben')!;

/** Starts an action that requires a verified identity, which opens the form. */
async function openForm() {
  // Only the hook is rendered here. The form itself appears on the screen rendered next, once
  // verification() opens it.
  const {result} = renderHook(() => useVerification({onSuccess}), {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.HELP_CENTER.HOME});
  act(() => void result.current.verification());
  await screen.findByText('Enter Your Information');
}

/**
 * The keys are the accessibility labels of the fields. The ZIP code has four extra digits on
 * purpose: the form keeps the first five, so requests contain 08601.
 */
const identity = {
  'FIRST NAME': 'Ben',
  'LAST NAME': 'Example',
  'STREET ADDRESS': '1 Main St',
  'ZIP CODE': '08601-1234',
  CITY: 'Trenton',
  Month: '02',
  Day: '28',
  Year: '1990',
};
/**
 * Changes replace a value in place, while EMAIL, which isn't among the defaults, is added at the
 * end. The state is chosen from the dropdown, so it takes two presses instead of a text.
 */
async function fillInForm(changes: Partial<Record<keyof typeof identity | 'EMAIL', string>> = {}) {
  for (const [label, text] of Object.entries({...identity, ...changes})) await fill(label, text);
  await press(/^STATE/);
  await press('NJ');
}

/** Waits long enough for delayed responses and the popups that follow them. */
const waitForResponses = () => act(() => sleep(550));

test('the identity form calls onSuccess once, after the player has closed the success popup', async () => {
  await openForm();
  expect(screen.queryByLabelText('LAST 4 SSN (OPTIONAL)')).toBeNull();
  expect(screen.queryByLabelText('EMAIL')).toBeNull();
  // Keyboard suggestions end with a space.
  await fillInForm({'FIRST NAME': 'Ben ', CITY: 'Trenton ', Month: '2'});
  // Leaving the field adds the leading zero.
  fireEvent(screen.getByLabelText('Month'), 'blur');
  await press('CONTINUE');
  await screen.findByText("Thanks! You've been verified.");
  // Being verified isn't enough: onSuccess has to wait until the popup is confirmed and the form
  // has closed.
  expect(onSuccess).not.toHaveBeenCalled();
  await press('Ok');
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('Enter Your Information')).toBeNull();
  expect(getVerificationRequests()).toEqual([
    {
      firstName: 'Ben',
      lastName: 'Example',
      address: '1 Main St',
      zip: '08601',
      city: 'Trenton',
      state: 'NJ',
      dobMonth: '02',
      dobDay: '28',
      dobYear: '1990',
    },
  ]);
});

// Each case spoils one value of an otherwise valid form. Day 30 is only wrong because the default
// month is February, and the year is computed so that it's in the future whenever the test runs.
test.each([
  {Month: '2'},
  {Month: '13'},
  {Day: '30'},
  {Year: String(new Date().getFullYear() + 1)},
  {'ZIP CODE': '0860'},
  {CITY: ' '},
])('the identity form with the invalid value %j cannot be submitted', async change => {
  await openForm();
  await fillInForm(change);
  expect(screen.getByRole('button', {name: 'CONTINUE'})).toBeDisabled();
});

// In the pasted case, 12/22/2002 becomes the digits 12222002. The month keeps 12 and passes on
// 222002, the day keeps 22 and passes on 2002, and the year takes the rest.
test.each([
  [
    'typed faster than the focus moves',
    ['Month', '1', '12', '122'],
    ['Day', '2', '22'],
    ['Year', '0', '00', '002'],
  ],
  ['pasted', ['Month', '12/22/2002']],
])('a birthday that is %s fills in the month, day, and year', async (_, ...inputs) => {
  await openForm();
  for (const [label, ...texts] of inputs) for (const text of texts) await fill(label!, text);
  const values = ['Month', 'Day', 'Year'].map(label => screen.getByLabelText(label).props.value);
  expect(values).toEqual(['12', '22', '2002']);
});

test('the identity form keeps all characters when several key events arrive before a render', async () => {
  await openForm();
  // Fires all events within one act callback, so React doesn't render between them and each
  // handler still sees the draft from the last render.
  const typeBeforeRender = (label: string, ...texts: string[]) =>
    act(async () => {
      for (const text of texts) fireEvent.changeText(screen.getByLabelText(label), text);
    });
  await fill('FIRST NAME', 'J');
  await typeBeforeRender('FIRST NAME', 'Jo', 'Joh', 'John');
  await fill('Month', '1');
  // The handlers all see an empty day. So "122" sets the day to "2", and "1222" then sets it to
  // "22" instead of appending to the earlier "2". The year stays empty.
  await typeBeforeRender('Month', '12', '122', '1222');
  const values = ['FIRST NAME', 'Month', 'Day', 'Year'].map(
    label => screen.getByLabelText(label).props.value,
  );
  expect(values).toEqual(['John', '12', '22', '']);
});

test('the identity form shows the SSN field after a failed check, and the photo ID screen after the last attempt', async () => {
  await openForm();
  // The fake backend rejects the check for this birth year, which is still in the draft for the
  // second attempt.
  await fillInForm({Year: '1900'});
  await press('CONTINUE');
  await press('Try Again');
  expect(await screen.findByLabelText('FIRST NAME')).toHaveDisplayValue('Ben');
  await fill('LAST 4 SSN (OPTIONAL)', '123');
  // The SSN may be left out, but a partly entered one blocks the form.
  expect(screen.getByRole('button', {name: 'CONTINUE'})).toBeDisabled();
  // Pasting a full SSN keeps its last four digits.
  await fill('LAST 4 SSN (OPTIONAL)', '666-45-1234');
  // Makes the next rejected check the last one, which leads to the photo ID screen instead of
  // another error popup.
  getBen().identity.attemptsRemaining = 1;
  await press('CONTINUE');

  expect(await screen.findByText('Request for Photo ID')).toBeOnTheScreen();
  expect(screen.queryByText('Enter Your Information')).toBeNull();
  expect(getVerificationRequests()[1]).toMatchObject({ssnLast4: '1234'});
  expect(selectIsOutOfVerificationAttempts(store.getState())).toBe(true);
  expect(onSuccess).not.toHaveBeenCalled();
});

test('an identity check without a connection shows the offline error, but not the SSN field', async () => {
  await openForm();
  await fillInForm();
  // Simulates a lost connection on both sides: the app considers itself offline, and the request
  // gets no response.
  jest.replaceProperty(network, 'isOffline', true);
  backend.control.mockNextResponse('POST', route, {drop: true});
  await press('CONTINUE');
  expect(await screen.findByText(/^This needs an internet connection/)).toBeOnTheScreen();
  expect(screen.queryByText('Verification Error')).toBeNull();
  expect(screen.queryByLabelText('LAST 4 SSN (OPTIONAL)')).toBeNull();

  // Brings the connection back. The form has kept its values, so pressing the button again is
  // enough.
  jest.restoreAllMocks();
  await press('CONTINUE');
  expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
});

describe('closing the identity form', () => {
  test('asks for confirmation, and keeps the texts if the player stays', async () => {
    await openForm();
    await fill('FIRST NAME', 'Ben');
    await press('Close');
    await press('NO, FINISH');
    expect(await screen.findByLabelText('FIRST NAME')).toHaveDisplayValue('Ben');
    await press('Close');
    await press('YES, CANCEL');
    await waitFor(() => expect(screen.queryByText('Enter Your Information')).toBeNull());
    expect(onSuccess).not.toHaveBeenCalled();
  });

  // The response takes 700 ms, so it arrives after the player has confirmed closing the form.
  test('during the identity check still stores the result, but shows no popup and does not call onSuccess', async () => {
    await openForm();
    await fillInForm();
    backend.control.mockNextResponse('POST', route, {delay: 700});
    await press('CONTINUE');
    await press('Close');
    await press('YES, CANCEL');
    await waitFor(() => expect(selectIsVerified(store.getState())).toBe(true));
    // Gives a wrongly shown popup time to appear. Otherwise, the checks below could pass simply by
    // running too early.
    await waitForResponses();
    expect(screen.queryByText("Thanks! You've been verified.")).toBeNull();
    expect(onSuccess).not.toHaveBeenCalled();
  });

  // Here the response arrives while the confirmation popup is still open, so the result is already
  // in the store before the player decides to stay.
  test('delays the success popup until the player has answered the confirmation popup', async () => {
    await openForm();
    await fillInForm();
    backend.control.mockNextResponse('POST', route, {delay: 300});
    await press('CONTINUE');
    await press('Close');
    await waitFor(() => expect(selectIsVerified(store.getState())).toBe(true));
    await waitForResponses();
    expect(screen.queryByText("Thanks! You've been verified.")).toBeNull();
    await press('NO, FINISH');
    expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
  });
});

test('the success popup closes, and onSuccess does not run, when another player signs in', async () => {
  await openForm();
  await fillInForm();
  await press('CONTINUE');
  await screen.findByText("Thanks! You've been verified.");
  await backend.logOut();
  await backend.logIn('eve');
  await waitForResponses();
  expect(screen.queryByText('Ok')).toBeNull();
  expect(onSuccess).not.toHaveBeenCalled();
});

describe('a player without an email address', () => {
  beforeEach(async () => {
    // The address is removed before logging in, so that the app signs in a player without one.
    getBen().email = undefined;
    await backend.logIn('ben');
  });
  const email = 'ben@new.test';

  test('must enter an unused address, but not again when they repeat the identity check', async () => {
    await openForm();
    await fillInForm({EMAIL: 'ann@example.test', Year: '1900'});
    await press('CONTINUE');
    expect(await screen.findByText('Email entered is already in use.')).toBeOnTheScreen();
    // The address is handled first, so one that is already taken keeps the identity check from
    // being sent.
    expect(getVerificationRequests()).toEqual([]);

    await fill('EMAIL', email);
    await press('CONTINUE');
    await press('Try Again');
    expect(screen.queryByLabelText('EMAIL')).toBeNull();
    await press('CONTINUE');
    await waitFor(() => expect(getVerificationRequests()).toHaveLength(2));
    // One update for three submissions: the taken address was never sent, and the saved one isn't
    // sent again.
    expect(backend.getRequestBodies('PATCH', '/api/v1/users/:userId')).toEqual([{email}]);
  });

  // The address is saved while the player is still deciding whether to cancel. The form must wait
  // for that answer before it sends the identity check.
  test('sends no identity check if they cancel after saving the address', async () => {
    await openForm();
    await fillInForm({EMAIL: email});
    backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {delay: 300});
    await press('CONTINUE');
    await press('Close');
    await waitFor(() => expect(getBen().email).toBe(email));
    await waitForResponses();
    await press('YES, CANCEL');
    await waitForResponses();
    expect(getVerificationRequests()).toEqual([]);
  });

  test('can verify their identity after the response to saving the address was lost', async () => {
    await openForm();
    await fillInForm({EMAIL: email});
    // The backend applies the update, but its response is lost. The first submission therefore
    // saves the address without verifying the player, and the second one completes the check.
    backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
    // The app also can't fetch the player to check whether the email address was saved.
    backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500});
    await press('CONTINUE');
    await waitFor(() => expect(getBen().email).toBe(email));
    await press('CONTINUE');
    expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
  });
});

test('the photo ID screen opens the upload page, and closes without calling onSuccess', async () => {
  // For this player, verification() leads straight to the photo ID screen, without the form.
  await backend.logIn('eve');
  const {result} = renderHook(() => useVerification({onSuccess}), {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.HELP_CENTER.HOME});
  act(() => void result.current.verification());
  await press('UPLOAD ID TO VERIFY');
  // The upload page covers the modal and has its own close button.
  await waitFor(() => expect(screen.queryByText('Request for Photo ID')).toBeNull());
  await press('Close');
  await press('CANCEL');
  await waitFor(() => expect(screen.queryByText('Request for Photo ID')).toBeNull());
  expect(onSuccess).not.toHaveBeenCalled();
});
