import {act} from '@testing-library/react-native';

import type {prepareBackend} from './backend';
import {scheduleFault, type Step, type ScheduledFault} from './faults';

const creation = 'POST /api/v5/contests/:contestId/entries';
const list = 'GET /api/v1/entries/user/:userId/live';
const check = 'GET /api/v1/contests/:contestId/entries/:entryId';

/** Every request between the press for an entry and the player's new balance. */
export const entrySteps = {
  funds: {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  'location check': {request: 'POST /providers/location'},
  'first location': {request: 'POST /api/v1/users/initial-location'},
  'earlier entries': {request: list},
  creation: {request: creation, mayHaveCharged: true},
  'first check': {request: check, mayHaveCharged: true},
  'last check': {request: check, occurrence: 2, mayHaveCharged: true},
  'search for a lost entry': {
    request: list,
    occurrence: 2,
    mayHaveCharged: true,
    after: {request: creation, fault: 'connection lost after'},
  },
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
} satisfies {[step: string]: Step};

/** The same for players of whom nothing is known yet, and who prove on the way who they are. */
export const newPlayerEntrySteps = {
  ...entrySteps,
  'player record': {request: 'GET /api/v1/users/:userId'},
  'identity check': {request: 'POST /api/v1/users/:userId/verification'},
} satisfies {[step: string]: Step};

/** Presses for an entry while all of this happens. */
export async function pressDuringFaults(
  backend: ReturnType<typeof prepareBackend>,
  troubles: ScheduledFault[],
  press: () => Promise<unknown>,
) {
  const meanwhile = troubles.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  const isTappedTwice = troubles.some(({fault}) => fault === 'double tap');
  let isOver = false;
  await act(async () => {
    const attempts = Promise.all([press(), isTappedTwice && press()]).then(() => void (isOver = true));
    await Promise.all([attempts, ...meanwhile.map(happen => happen(() => isOver))]);
  });
}
