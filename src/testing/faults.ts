import type {ResponseMock} from '../../sandbox/control';
import {Random} from '../../sandbox/world/random';

import {forceLogout} from '@/main/forcedLogout';
import {endSession} from '@/screens/accounts/endSession';
import {onForcedLogout} from '@/services/networking';

import type {prepareBackend} from './backend';

onForcedLogout(forceLogout);

type Backend = ReturnType<typeof prepareBackend>;

const lateAnswer = 250;

/** What can happen to a request, and to the player meanwhile. */
export const faults = {
  refusal: {status: 400, body: {code: 'core.400', message: 'No', status: 400}},
  'server error': {status: 500},
  'hasty gateway': {status: 504, processAfter: 3000},
  /** Longer than any client waits. */
  'slow server': {delay: 70_000},
  'web page': {
    status: 200,
    body: '<!doctype html><p>Log in to the hotel</p>',
    headers: {'content-type': 'text/html'},
  },
  'late answer': {delay: lateAnswer},
  'connection lost before': {drop: true},
  'connection lost after': {dropAfter: true},
  'expired session': {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}},
  'double tap': {},
  'return from the background': {delay: lateAnswer},
  'log-out': {delay: lateAnswer},
  'moved odds': {delay: lateAnswer},
  'no answer before': {silent: true},
  'no answer after': {silentAfter: true},
  'ended session': {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}},
  restart: {silentAfter: true},
} satisfies {[name: string]: ResponseMock};

export type Fault = keyof typeof faults;
export const allFaults = Object.keys(faults) as Fault[];
/** Those that may come together: a client that has ended meets no others, and a slow server works into the next test. */
export const combinableFaults = allFaults.filter(fault => fault !== 'restart' && fault !== 'slow server');

/** `SEED=new npx jest …` meets other faults, and names them: with that name in its place they come again. */
export const seed = process.env.SEED === 'new' ? String(Date.now()) : (process.env.SEED ?? 'usual');
export const createRandom = (name: string) => new Random(`${seed} ${name}`);

export type ScheduledFault = {request: string; occurrence?: number; fault: Fault};

/** A request on the way to a payment. */
export type Step = {
  request: string;
  occurrence?: number;
  after?: ScheduledFault;
  /** The payment may have been made by then, so that a client that ends leaves something open. */
  mayHaveCharged?: boolean;
};

function troublesAt({after, request, occurrence}: Step, fault: Fault): ScheduledFault[] {
  return [...(after ? [after] : []), {request, occurrence, fault}];
}

/** Each fault at each step alone. */
export const createSingleFaultCases = (steps: {[step: string]: Step}) =>
  Object.entries(steps).flatMap(([name, step]) =>
    (step.mayHaveCharged ? allFaults : combinableFaults).map(
      fault => [`${name}: ${fault}`, troublesAt(step, fault)] as const,
    ),
  );

export const pickRandomFaults = (steps: {[step: string]: Step}, random: Random) =>
  Array.from({length: random.integer(2, 4)}, () =>
    troublesAt(random.pick(Object.values(steps)), random.pick(combinableFaults)),
  ).flat();

const waitUntil = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise(resolve => setTimeout(resolve, 5));
};

/**
 * Lets the fault happen when a request such as `POST /api/v1/contests/:contestId/entries` is sent next, or for the
 * second time. What the player does meanwhile happens as soon as it has arrived; the promise given back ends then, or
 * when `isOver` holds without it.
 */
export function scheduleFault(backend: Backend, request: string, fault: Fault, turn = 1) {
  const [method = '', path = ''] = request.split(' ');
  if (turn > 1) backend.control.mockNextResponse(method, path, {times: turn - 1});
  backend.control.mockNextResponse(method, path, faults[fault]);
  if (fault === 'ended session') backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 401});
  const earlier = backend.control.getRequests(method, path).length;
  const hasArrived = () => backend.control.getRequests(method, path).length >= earlier + turn;

  return async (isOver: () => boolean) => {
    await waitUntil(() => hasArrived() || isOver());
    if (!hasArrived()) return;
    // Not in an `act` of its own, which would overlap with that of a tap.
    if (fault === 'log-out') endSession();
    if (fault === 'restart') await backend.restartApp();
    if (fault === 'moved odds') backend.control.driftOdds();
    if (fault === 'return from the background') {
      for (const state of ['background', 'active']) {
        globalThis.__sandbox!.emitEvent('appState.onChange', state);
      }
    }
  };
}
