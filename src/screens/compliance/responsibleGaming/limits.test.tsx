import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {scheduleFault, type Fault} from '@/testing/faults';
import {selectOption, leaveAndReturn, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann'});

const ann = () => backend.world.accounts.findByUsername('Ann')!;
const saveButtons = () => screen.findAllByRole('button', {name: 'SAVE'});
const valueOf = (title: string) => screen.getByRole('button', {name: title}).props.accessibilityValue?.text;

const limits = [
  {
    title: 'Monthly Deposit Limits',
    route: '/api/v1/restrictions/users/:userId/monthly-deposit-limit',
    choice: '$1,500',
    limit: 150_000,
    success: 'Monthly deposit limit successfully updated to $1,500.',
    removed: 'Monthly deposit limit successfully removed.',
  },
  {
    title: 'Entry Fee Limits',
    route: '/api/v1/contests/users/:userId/global-entry-fee-limit',
    choice: '$20',
    limit: 2000,
    success: 'Entry fee limit successfully set to $20.',
    removed: 'Entry fee limit successfully removed.',
  },
  {
    title: 'Contest Entry Limits',
    route: '/api/v1/contests/users/:userId/global-weekly-entry-limit',
    choice: '10',
    limit: 10,
    success: 'Weekly contest entry limit set to 10.',
    removed: 'Weekly contest entry limit removed.',
  },
];

const entryFee = limits[1]!;

async function openLimits() {
  await renderScreen({name: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME});
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
}

/** Opens the question whether to save, which has such a button too. The tap's second half must not answer it. */
async function pressSave(position: number) {
  const button = (await saveButtons())[position]!;
  await act(async () => void fireEvent.press(button));
  await act(async () => void fireEvent.press(screen.getAllByRole('button', {name: 'SAVE'}).at(-1)!));
}

const shown = (text: string | RegExp) => waitFor(() => expect(screen.queryAllByText(text)).not.toEqual([]));

test.each(limits.map((limit, position) => ({...limit, position})))(
  '$title are saved once, when the player has agreed, and can end',
  async ({title, route, choice, limit, success, removed, position}) => {
    await openLimits();
    expect((await saveButtons())[position]).toBeDisabled();
    await selectOption(title, choice);
    await pressSave(position);
    await press("DON'T SAVE");
    expect(backend.getRequestBodies('POST', route)).toEqual([]);
    await waitFor(() => expect(screen.queryByText("DON'T SAVE")).toBeNull());
    expect(valueOf(title)).toBe(choice);
    await pressSave(position);
    await press('SAVE');
    await shown(success);
    expect(backend.getRequestBodies('POST', route)).toEqual([{limit}]);

    backend.control.mockNextResponse('POST', route, {status: 200, body: {}});
    await openLimits();
    await waitFor(() => expect(valueOf(title)).toBe(choice));
    expect((await saveButtons())[position]).toBeDisabled();
    await selectOption(title, '\u200e');
    await pressSave(position);
    await press('SAVE');
    await shown(removed);
    expect(backend.getRequestBodies('POST', route)).toEqual([{limit}, {limit: null}]);
  },
);

const failure = /^Sorry an error has been encountered/;

/** Confirms a limit of $20 while the fault happens. */
async function saveDuring(fault: Fault) {
  await openLimits();
  await selectOption('Entry Fee Limits', '$20');
  const happens = scheduleFault(backend, `POST ${entryFee.route}`, fault);
  await pressSave(1);
  const confirm = (await saveButtons()).at(-1)!;
  await press('SAVE');
  if (fault === 'double tap') await act(async () => void fireEvent.press(confirm));
  await happens(() => false);
}

test.each<[Fault, number]>([
  ['late answer', 1],
  ['double tap', 1],
  ['return from the background', 1],
  ['connection lost after', 1],
  ['expired session', 2],
])('a limit is saved in spite of: %s', async (fault, requests) => {
  await saveDuring(fault);
  await shown(entryFee.success);
  expect(ann().limits.entryFee).toBe(2000);
  expect(backend.getRequestBodies('POST', entryFee.route)).toHaveLength(requests);
});

test.each<Fault>(['refusal', 'server error', 'web page', 'connection lost before'])(
  'nobody is told that a limit was saved after: %s',
  async fault => {
    await saveDuring(fault);
    await shown(failure);
    expect(screen.queryByText(entryFee.success)).toBeNull();
    expect(backend.getRequestBodies('POST', entryFee.route)).toHaveLength(1);
  },
);

test('who has left hears no more of their limit', async () => {
  await saveDuring('log-out');
  await waitFor(() => expect(ann().limits.entryFee).toBe(2000));
  await act(() => sleep(300));
  expect(screen.queryByText(entryFee.success)).toBeNull();
  expect(screen.queryByText(failure)).toBeNull();
});

test('a limit that others have set is shown, and stays unless another one is chosen', async () => {
  ann().limits.monthlyDeposit = 75_000;
  await openLimits();
  await waitFor(() => expect(valueOf('Monthly Deposit Limits')).toBe('$750'));
  expect((await saveButtons())[0]).toBeDisabled();
  await selectOption('Monthly Deposit Limits', '\u200e');
  expect((await saveButtons())[0]).toBeEnabled();
});

test('who has raised a limit can go back to the one before', async () => {
  ann().limits.entryFee = 1000;
  await openLimits();
  await waitFor(() => expect(valueOf('Entry Fee Limits')).toBe('$10'));
  await selectOption('Entry Fee Limits', '$20');
  await pressSave(1);
  await press('SAVE');
  await shown(entryFee.success);
  await selectOption('Entry Fee Limits', '$10');
  await pressSave(1);
  await press('SAVE');
  await waitFor(() => expect(ann().limits.entryFee).toBe(1000));
});

test('limits that could not be read are said to be missing, and can be set', async () => {
  backend.control.mockNextResponse('GET', '/api/v1/user/:userId/restrictions', {status: 500});
  await openLimits();
  await shown(failure);
  await selectOption('Contest Entry Limits', '5');
  expect((await saveButtons())[2]).toBeEnabled();
});

test('who comes back finds the limit that holds by now', async () => {
  ann().limits.entryFee = 5000;
  await openLimits();
  await waitFor(() => expect(valueOf('Entry Fee Limits')).toBe('$50'));
  ann().limits.entryFee = 2000;
  const route = ['GET', '/api/v1/user/:userId/restrictions'] as const;
  const before = backend.getRequestBodies(...route).length;
  backend.control.mockNextResponse(...route, {delay: 300});
  leaveAndReturn();
  await waitFor(() => expect(backend.control.getRequests(...route).length).toBeGreaterThan(before));
  expect(screen.queryAllByLabelText('Loading')).toHaveLength(0);
  await waitFor(() => expect(valueOf('Entry Fee Limits')).toBe('$20'));
});
