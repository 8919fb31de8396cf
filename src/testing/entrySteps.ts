import {act} from '@testing-library/react-native';

import type {prepareBackend} from './backend';
import {scheduleFault, type Step, type ScheduledFault} from './faults';

const createEntry = 'POST /api/v5/contests/:contestId/entries';
const listEntries = 'GET /api/v1/entries/user/:userId/live';
const fetchEntry = 'GET /api/v1/contests/:contestId/entries/:entryId';

/** Requests that the app sends, from the tap on the pay button to the balance update. */
export const entrySteps = {
  'funds check': {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  'location check': {request: 'POST /providers/location'},
  'initial location update': {request: 'POST /api/v1/users/initial-location'},
  'lookup of existing entries': {request: listEntries},
  'entry creation': {request: createEntry, mayHaveCharged: true},
  'first status check': {request: fetchEntry, mayHaveCharged: true},
  'second status check': {request: fetchEntry, occurrence: 2, mayHaveCharged: true},
  'lookup of a lost entry': {
    request: listEntries,
    occurrence: 2,
    mayHaveCharged: true,
    requiredFault: {request: createEntry, fault: 'lost response'},
  },
  'balance request': {request: 'GET /api/v1/wallet/user/:userId/balance'},
} satisfies {[step: string]: Step};

/** New players also have to load their profile and verify their identity. */
export const newPlayerEntrySteps = {
  ...entrySteps,
  'profile request': {request: 'GET /api/v1/users/:userId'},
  'identity check': {request: 'POST /api/v1/users/:userId/verification'},
} satisfies {[step: string]: Step};

/** Presses the pay button, and waits until the payment and all scheduled faults are over. */
export async function pressDuringFaults(
  backend: ReturnType<typeof prepareBackend>,
  scheduledFaults: ScheduledFault[],
  press: () => Promise<unknown>,
) {
  const triggerEvents = scheduledFaults.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  const isDoubleTap = scheduledFaults.some(({fault}) => fault === 'double tap');
  let isOver = false;
  await act(async () => {
    const presses = Promise.all([press(), isDoubleTap && press()]).then(() => void (isOver = true));
    await Promise.all([presses, ...triggerEvents.map(triggerEvent => triggerEvent(() => isOver))]);
  });
}
