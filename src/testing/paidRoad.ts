import {act} from '@testing-library/react-native';

import type {prepareBackend} from './backend';
import {stage, type Step, type Trouble} from './faults';

const creation = 'POST /api/v5/contests/:contestId/entries';
const list = 'GET /api/v1/entries/user/:userId/live';
const check = 'GET /api/v1/contests/:contestId/entries/:entryId';

/** Every request between the press for an entry and the player's new balance. */
export const road = {
  funds: {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  'location check': {request: 'POST /providers/location'},
  'first location': {request: 'POST /api/v1/users/initial-location'},
  'earlier entries': {request: list},
  creation: {request: creation, isSent: true},
  'first check': {request: check, isSent: true},
  'last check': {request: check, turn: 2, isSent: true},
  'search for a lost entry': {
    request: list,
    turn: 2,
    isSent: true,
    after: {request: creation, fault: 'connection lost after'},
  },
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
} satisfies {[step: string]: Step};

/** The same for players of whom nothing is known yet, and who prove on the way who they are. */
export const newcomersRoad = {
  ...road,
  'player record': {request: 'GET /api/v1/users/:userId'},
  'identity check': {request: 'POST /api/v1/users/:userId/verification'},
} satisfies {[step: string]: Step};

/** Presses for an entry while all of this happens. */
export async function pressAmid(
  backend: ReturnType<typeof prepareBackend>,
  troubles: Trouble[],
  press: () => Promise<unknown>,
) {
  const meanwhile = troubles.map(({request, fault, turn}) => stage(backend, request, fault, turn));
  const isTappedTwice = troubles.some(({fault}) => fault === 'double tap');
  let isOver = false;
  await act(async () => {
    const attempts = Promise.all([press(), isTappedTwice && press()]).then(() => void (isOver = true));
    await Promise.all([attempts, ...meanwhile.map(happen => happen(() => isOver))]);
  });
}
