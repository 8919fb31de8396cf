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

const route = '/api/v1/users/:userId/verification';
const requests = () => backend.getRequestBodies('POST', route);
const ben = () => backend.world.accounts.findByUsername('Ben')!;

/** A tap on what needs a proven identity. */
async function meetGate() {
  const {result} = renderHook(() => useVerification({onSuccess}), {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.HELP_CENTER.HOME});
  act(() => void result.current.verification());
  await screen.findByText('Enter Your Information');
}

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
async function fillIn(changes: Partial<Record<keyof typeof identity | 'EMAIL', string>> = {}) {
  for (const [label, text] of Object.entries({...identity, ...changes})) await fill(label, text);
  await press(/^STATE/);
  await press('NJ');
}

/** Long enough for anything that was still to come. */
const pause = () => act(() => sleep(550));

test('what waited behind the gate runs once, when the player has read that they are verified', async () => {
  await meetGate();
  expect(screen.queryByLabelText('LAST 4 SSN (OPTIONAL)')).toBeNull();
  expect(screen.queryByLabelText('EMAIL')).toBeNull();
  // As the keyboard's suggestions end.
  await fillIn({'FIRST NAME': 'Ben ', CITY: 'Trenton ', Month: '2'});
  // Few people write their month with a zero.
  fireEvent(screen.getByLabelText('Month'), 'blur');
  await press('CONTINUE');
  await screen.findByText("Thanks! You've been verified.");
  expect(onSuccess).not.toHaveBeenCalled();
  await press('Ok');
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('Enter Your Information')).toBeNull();
  expect(requests()).toEqual([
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

test.each([
  {Month: '2'},
  {Month: '13'},
  {Day: '30'},
  {Year: String(new Date().getFullYear() + 1)},
  {'ZIP CODE': '0860'},
  {CITY: ' '},
])('%j cannot be sent', async change => {
  await meetGate();
  await fillIn(change);
  expect(screen.getByRole('button', {name: 'CONTINUE'})).toBeDisabled();
});

test.each([
  [
    'typed faster than the focus moves on',
    ['Month', '1', '12', '122'],
    ['Day', '2', '22'],
    ['Year', '0', '00', '002'],
  ],
  ['pasted', ['Month', '12/22/2002']],
])('a birthday that is %s fills all three fields', async (_, ...told) => {
  await meetGate();
  for (const [label, ...texts] of told) for (const text of texts) await fill(label!, text);
  const shown = ['Month', 'Day', 'Year'].map(label => screen.getByLabelText(label).props.value);
  expect(shown).toEqual(['12', '22', '2002']);
});

test('no key is lost when the phone is too busy to draw between them', async () => {
  await meetGate();
  const typeAtOnce = (label: string, ...texts: string[]) =>
    act(async () => {
      for (const text of texts) fireEvent.changeText(screen.getByLabelText(label), text);
    });
  await fill('FIRST NAME', 'J');
  await typeAtOnce('FIRST NAME', 'Jo', 'Joh', 'John');
  await fill('Month', '1');
  await typeAtOnce('Month', '12', '122', '1222');
  const shown = ['FIRST NAME', 'Month', 'Day', 'Year'].map(label => screen.getByLabelText(label).props.value);
  expect(shown).toEqual(['John', '12', '22', '']);
});

test('a refusal keeps what was typed and asks for more; the last one leads to the document', async () => {
  await meetGate();
  await fillIn({Year: '1900'});
  await press('CONTINUE');
  await press('Try Again');
  expect(await screen.findByLabelText('FIRST NAME')).toHaveDisplayValue('Ben');
  await fill('LAST 4 SSN (OPTIONAL)', '123');
  expect(screen.getByRole('button', {name: 'CONTINUE'})).toBeDisabled();
  // Who has copied the whole number is asked for its end.
  await fill('LAST 4 SSN (OPTIONAL)', '666-45-1234');
  ben().identity.attemptsRemaining = 1;
  await press('CONTINUE');

  expect(await screen.findByText('Request for Photo ID')).toBeOnTheScreen();
  expect(screen.queryByText('Enter Your Information')).toBeNull();
  expect(requests()[1]).toMatchObject({ssnLast4: '1234'});
  expect(selectIsOutOfVerificationAttempts(store.getState())).toBe(true);
  expect(onSuccess).not.toHaveBeenCalled();
});

test('who has no connection is told that, and asked for nothing more', async () => {
  await meetGate();
  await fillIn();
  jest.replaceProperty(network, 'isOffline', true);
  backend.control.mockNextResponse('POST', route, {drop: true});
  await press('CONTINUE');
  expect(await screen.findByText(/^This needs an internet connection/)).toBeOnTheScreen();
  expect(screen.queryByText('Verification Error')).toBeNull();
  expect(screen.queryByLabelText('LAST 4 SSN (OPTIONAL)')).toBeNull();

  jest.restoreAllMocks();
  await press('CONTINUE');
  expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
});

describe('who wants to leave', () => {
  test('is asked first, and keeps the form otherwise', async () => {
    await meetGate();
    await fill('FIRST NAME', 'Ben');
    await press('Close');
    await press('NO, FINISH');
    expect(await screen.findByLabelText('FIRST NAME')).toHaveDisplayValue('Ben');
    await press('Close');
    await press('YES, CANCEL');
    await waitFor(() => expect(screen.queryByText('Enter Your Information')).toBeNull());
    expect(onSuccess).not.toHaveBeenCalled();
  });

  test('has left when the answer comes: it is noted, and that is all', async () => {
    await meetGate();
    await fillIn();
    backend.control.mockNextResponse('POST', route, {delay: 700});
    await press('CONTINUE');
    await press('Close');
    await press('YES, CANCEL');
    await waitFor(() => expect(selectIsVerified(store.getState())).toBe(true));
    await pause();
    expect(screen.queryByText("Thanks! You've been verified.")).toBeNull();
    expect(onSuccess).not.toHaveBeenCalled();
  });

  test('answers that before anything else is said', async () => {
    await meetGate();
    await fillIn();
    backend.control.mockNextResponse('POST', route, {delay: 300});
    await press('CONTINUE');
    await press('Close');
    await waitFor(() => expect(selectIsVerified(store.getState())).toBe(true));
    await pause();
    expect(screen.queryByText("Thanks! You've been verified.")).toBeNull();
    await press('NO, FINISH');
    expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
  });
});

test('nothing waits for the next player', async () => {
  await meetGate();
  await fillIn();
  await press('CONTINUE');
  await screen.findByText("Thanks! You've been verified.");
  await backend.logOut();
  await backend.logIn('eve');
  await pause();
  expect(screen.queryByText('Ok')).toBeNull();
  expect(onSuccess).not.toHaveBeenCalled();
});

describe('who has no address yet', () => {
  beforeEach(async () => {
    ben().email = undefined;
    await backend.logIn('ben');
  });
  const email = 'ben@new.test';

  test('gives one that is free, once', async () => {
    await meetGate();
    await fillIn({EMAIL: 'ann@example.test', Year: '1900'});
    await press('CONTINUE');
    expect(await screen.findByText('Email entered is already in use.')).toBeOnTheScreen();
    expect(requests()).toEqual([]);

    await fill('EMAIL', email);
    await press('CONTINUE');
    await press('Try Again');
    expect(screen.queryByLabelText('EMAIL')).toBeNull();
    await press('CONTINUE');
    await waitFor(() => expect(requests()).toHaveLength(2));
    expect(backend.getRequestBodies('PATCH', '/api/v1/users/:userId')).toEqual([{email}]);
  });

  test('is not told that it is taken when only the reply to saving it got lost', async () => {
    await meetGate();
    await fillIn({EMAIL: email});
    backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
    // Nor can anybody look for it.
    backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500});
    await press('CONTINUE');
    await waitFor(() => expect(ben().email).toBe(email));
    await press('CONTINUE');
    expect(await screen.findByText("Thanks! You've been verified.")).toBeOnTheScreen();
  });
});

test('a document is asked for where uploads are open, else support helps', async () => {
  await backend.logIn('eve');
  const {result} = renderHook(() => useVerification({onSuccess}), {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.HELP_CENTER.HOME});
  act(() => void result.current.verification());
  await press('UPLOAD ID TO VERIFY');
  // The page for it lies above, with a button to close of its own.
  await waitFor(() => expect(screen.queryByText('Request for Photo ID')).toBeNull());
  await press('Close');
  await press('CANCEL');
  await waitFor(() => expect(screen.queryByText('Request for Photo ID')).toBeNull());
  expect(onSuccess).not.toHaveBeenCalled();
});
