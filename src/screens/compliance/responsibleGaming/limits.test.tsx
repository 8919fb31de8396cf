/*
 * Tests setting, replacing and removing the three limits on the home screen, against a simulated
 * backend on which Ann is signed in. A limit is selected in a picker, SAVE opens a popup, and only
 * SAVE in that popup sends the request. The `limits` table drives the shared test, while the fault
 * tests use the entry fee limit alone. Tests that need an existing limit write it to Ann's account
 * before opening the screen.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {scheduleFault, type Fault} from '@/testing/faults';
import {selectOption, leaveAppAndReturn, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann'});

const getAnn = () => backend.world.accounts.findByUsername('Ann')!;
const findSaveButtons = () => screen.findAllByRole('button', {name: 'SAVE'});
/**
 * Reads the picker's accessibility value, which is the label of the selected limit.
 */
const getLimitText = (title: string) =>
  screen.getByRole('button', {name: title}).props.accessibilityValue?.text;

/**
 * The order matches the screen, because a limit's index also selects its SAVE button. Amounts of
 * money are in cents, so $1,500 is 150,000, while the contest entry limit is a plain count.
 */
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
  // SAVE is disabled while the limits load, so tests continue after the spinners have gone.
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
}

/** Opens the confirmation popup with a double tap. The second tap hits SAVE in the popup, which must ignore it. */
async function doubleTapSave(index: number) {
  const button = (await findSaveButtons())[index]!;
  await act(async () => void fireEvent.press(button));
  // The popup's SAVE comes last in the list, after the three on the screen. If the popup isn't
  // open yet, this presses the last button of the screen.
  await act(async () => void fireEvent.press(screen.getAllByRole('button', {name: 'SAVE'}).at(-1)!));
}

/**
 * Accepts several matches, whereas `getByText` would throw if the text appeared twice.
 */
const waitForText = (text: string | RegExp) =>
  waitFor(() => expect(screen.queryAllByText(text)).not.toEqual([]));

test.each(limits.map((limit, index) => ({...limit, index})))(
  '$title are saved only after the player has confirmed them, and can be removed',
  async ({title, route, choice, limit, success, removed, index}) => {
    await openLimits();
    // Nothing has been selected yet, so there is nothing to save.
    expect((await findSaveButtons())[index]).toBeDisabled();
    await selectOption(title, choice);
    await doubleTapSave(index);
    await press("DON'T SAVE");
    expect(backend.getRequestBodies('POST', route)).toEqual([]);
    await waitFor(() => expect(screen.queryByText("DON'T SAVE")).toBeNull());
    // Declining the popup keeps the selection, so the player can save it without choosing again.
    expect(getLimitText(title)).toBe(choice);
    await doubleTapSave(index);
    await press('SAVE');
    await waitForText(success);
    expect(backend.getRequestBodies('POST', route)).toEqual([{limit}]);

    // Answers the removal further down, which is the next request to this route. The test thus
    // doesn't depend on whether the backend accepts a looser limit.
    backend.control.mockNextResponse('POST', route, {status: 200, body: {}});
    await openLimits();
    await waitFor(() => expect(getLimitText(title)).toBe(choice));
    expect((await findSaveButtons())[index]).toBeDisabled();
    // Selects the blank option, which stands for no limit and is sent as null.
    await selectOption(title, '\u200e');
    await doubleTapSave(index);
    await press('SAVE');
    await waitForText(removed);
    expect(backend.getRequestBodies('POST', route)).toEqual([{limit}, {limit: null}]);
  },
);

const errorMessage = /^Sorry an error has been encountered/;

/** Saves a $20 entry fee limit while the fault occurs. */
async function saveDuringFault(fault: Fault) {
  await openLimits();
  await selectOption('Entry Fee Limits', '$20');
  const triggerFault = scheduleFault(backend, `POST ${entryFee.route}`, fault);
  await doubleTapSave(1);
  // Looked up before the press, so that the second tap of a double tap hits the same button even
  // if the popup is closing.
  const confirm = (await findSaveButtons()).at(-1)!;
  await press('SAVE');
  if (fault === 'double tap') await act(async () => void fireEvent.press(confirm));
  await triggerFault(() => false);
}

// The number is how many save requests the backend should receive. After a lost response it stays
// at 1, because the app fetches the limits to see whether the new one was saved instead of sending
// it again.
test.each<[Fault, number]>([
  ['slow response', 1],
  ['double tap', 1],
  ['return from the background', 1],
  ['lost response', 1],
  ['expired access token', 2],
])('a limit is saved despite the fault "%s"', async (fault, requests) => {
  await saveDuringFault(fault);
  await waitForText(entryFee.success);
  expect(getAnn().limits.entryFee).toBe(2000);
  expect(backend.getRequestBodies('POST', entryFee.route)).toHaveLength(requests);
});

// A lost request never changes the limit, so the check afterwards finds the old value and the
// player sees an error. Unlike a self-exclusion, the request isn't repeated.
test.each<Fault>(['client error', 'server error', 'Wi-Fi login page', 'lost request'])(
  'saving a limit shows an error after the fault "%s"',
  async fault => {
    await saveDuringFault(fault);
    await waitForText(errorMessage);
    expect(screen.queryByText(entryFee.success)).toBeNull();
    expect(backend.getRequestBodies('POST', entryFee.route)).toHaveLength(1);
  },
);

test('saving a limit shows no message after the player has logged out', async () => {
  await saveDuringFault('logout');
  await waitFor(() => expect(getAnn().limits.entryFee).toBe(2000));
  // Gives a late message time to appear, since the checks for its absence would otherwise pass at
  // once.
  await act(() => sleep(300));
  expect(screen.queryByText(entryFee.success)).toBeNull();
  expect(screen.queryByText(errorMessage)).toBeNull();
});

test('a limit that is not one of the options is shown, and can be replaced', async () => {
  // This is $750 in cents, an amount the picker doesn't offer, so its label has to come from the
  // current limit.
  getAnn().limits.monthlyDeposit = 75_000;
  await openLimits();
  await waitFor(() => expect(getLimitText('Monthly Deposit Limits')).toBe('$750'));
  expect((await findSaveButtons())[0]).toBeDisabled();
  await selectOption('Monthly Deposit Limits', '\u200e');
  expect((await findSaveButtons())[0]).toBeEnabled();
});

test('a player who has just raised a limit can restore the previous one', async () => {
  getAnn().limits.entryFee = 1000;
  await openLimits();
  await waitFor(() => expect(getLimitText('Entry Fee Limits')).toBe('$10'));
  await selectOption('Entry Fee Limits', '$20');
  await doubleTapSave(1);
  await press('SAVE');
  await waitForText(entryFee.success);
  // The screen may still regard $10 as the current limit, and SAVE is normally disabled when the
  // selection matches it. It has to stay enabled here, or the player couldn't go back.
  await selectOption('Entry Fee Limits', '$10');
  await doubleTapSave(1);
  await press('SAVE');
  await waitFor(() => expect(getAnn().limits.entryFee).toBe(1000));
});

test('players see an error when fetching their limits fails, but can still set new ones', async () => {
  backend.control.mockNextResponse('GET', '/api/v1/user/:userId/restrictions', {status: 500});
  await openLimits();
  await waitForText(errorMessage);
  await selectOption('Contest Entry Limits', '5');
  expect((await findSaveButtons())[2]).toBeEnabled();
});

test('the limits are refetched without a spinner when the app returns to the foreground', async () => {
  getAnn().limits.entryFee = 5000;
  await openLimits();
  await waitFor(() => expect(getLimitText('Entry Fee Limits')).toBe('$50'));
  // Changes the limit behind the app's back, so $20 can only appear after a refetch.
  getAnn().limits.entryFee = 2000;
  const route = ['GET', '/api/v1/user/:userId/restrictions'] as const;
  const previousCount = backend.getRequestBodies(...route).length;
  // Keeps the refetch running long enough to check that no spinner is shown meanwhile.
  backend.control.mockNextResponse(...route, {delay: 300});
  leaveAppAndReturn();
  // Waits until the refetch has started. Without this, the spinner check could pass before there
  // was anything to load.
  await waitFor(() => expect(backend.control.getRequests(...route).length).toBeGreaterThan(previousCount));
  expect(screen.queryAllByLabelText('Loading')).toHaveLength(0);
  await waitFor(() => expect(getLimitText('Entry Fee Limits')).toBe('$20'));
});
