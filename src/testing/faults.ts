import type {ResponseMock} from '../../sandbox/control';
import {Random} from '../../sandbox/world/random';

import {forceLogout} from '@/main/forcedLogout';
import {endSession} from '@/screens/accounts/endSession';
import {setForcedLogoutHandler} from '@/services/networking';

import type {prepareBackend} from './backend';

setForcedLogoutHandler(forceLogout);

type Backend = ReturnType<typeof prepareBackend>;

/** Delay in milliseconds. Long enough for another event to happen before the response arrives. */
const slowResponseDelay = 250;

type FaultBehavior = {
  /** Mocked response to the affected request. */
  response: ResponseMock;
  /** Mocked response to the next request for new tokens. */
  tokenRefreshResponse?: ResponseMock;
  /** Runs after the server has received the request. Doesn't use `act`, which would overlap with the `act` of a tap. */
  event?: (backend: Backend) => void | Promise<void>;
};

export const faults = {
  'client error': {response: {status: 400, body: {code: 'core.400', message: 'No', status: 400}}},
  'server error': {response: {status: 500}},
  /** The server processes the request three seconds after the gateway has timed out. */
  'gateway timeout': {response: {status: 504, processAfter: 3000}},
  /** The server processes the request after the app has timed out. */
  'timeout (processed late)': {response: {delay: 70_000}},
  /** A public Wi-Fi network returns its login page. */
  'Wi-Fi login page': {
    response: {
      status: 200,
      body: '<!doctype html><p>Log in to the hotel</p>',
      headers: {'content-type': 'text/html'},
    },
  },
  'slow response': {response: {delay: slowResponseDelay}},
  /** The connection closes before the server has processed the request. */
  'lost request': {response: {drop: true}},
  /** The connection closes after the server has processed the request. */
  'lost response': {response: {dropAfter: true}},
  /** The access token has expired and can be refreshed. */
  'expired access token': {response: {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}}},
  /** Doesn't affect the response. Instead, the test taps the button twice. */
  'double tap': {response: {}},
  'return from the background': {
    response: {delay: slowResponseDelay},
    event() {
      for (const state of ['background', 'active']) {
        globalThis.__sandbox!.emitEvent('appState.onChange', state);
      }
    },
  },
  /** The player logs out before the response arrives. */
  logout: {response: {delay: slowResponseDelay}, event: () => endSession()},
  'changed odds': {response: {delay: slowResponseDelay}, event: backend => backend.control.driftOdds()},
  /** The server neither processes the request nor responds. */
  'timeout (not processed)': {response: {silent: true}},
  /** The server processes the request but doesn't respond. */
  'timeout (processed)': {response: {silentAfter: true}},
  /** The access token has expired and can't be refreshed, so the app logs the player out. */
  'forced logout': {
    response: {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}},
    tokenRefreshResponse: {status: 401},
  },
  /** The OS kills the app after the server has processed the request. The player then reopens the app. */
  'app restart': {response: {silentAfter: true}, event: backend => backend.restartApp()},
} satisfies {[name: string]: FaultBehavior};

export type Fault = keyof typeof faults;
export const allFaults = Object.keys(faults) as Fault[];
/**
 * Excludes app restarts, because the app sends no requests afterward. Also excludes requests that are processed late,
 * because they could affect the next test.
 */
export const combinableFaults = allFaults.filter(
  fault => fault !== 'app restart' && fault !== 'timeout (processed late)',
);

/**
 * Seed for all random values. `SEED=new npx jest …` uses a new seed and prints it in the test titles. To repeat a run,
 * set `SEED` to the printed value.
 */
export const seed = process.env.SEED === 'new' ? String(Date.now()) : (process.env.SEED ?? 'default');
export const createRandom = (name: string) => new Random(`${seed} ${name}`);

export type ScheduledFault = {
  /** Method and path, such as `POST /api/v1/contests/:contestId/entries`. */
  request: string;
  /** Affects the nth request to this path. The default is 1. */
  occurrence?: number;
  fault: Fault;
};

/** A request that the app sends during a payment. */
export type Step = {
  request: string;
  occurrence?: number;
  /** Fault that must happen first. Without it, the app doesn't send this request. */
  requiredFault?: ScheduledFault;
  /**
   * Whether the player may have been charged when this request ends. These steps are tested with all faults, and the
   * others only with `combinableFaults`.
   */
  mayHaveCharged?: boolean;
};

function createScheduledFaults({requiredFault, request, occurrence}: Step, fault: Fault): ScheduledFault[] {
  return [...(requiredFault ? [requiredFault] : []), {request, occurrence, fault}];
}

/**
 * Returns a test case for each fault at each step, such as `['server error during entry creation', scheduledFaults]`.
 */
export const createSingleFaultCases = (steps: {[step: string]: Step}) =>
  Object.entries(steps).flatMap(([name, step]) =>
    (step.mayHaveCharged ? allFaults : combinableFaults).map(
      fault => [`${fault} during ${name}`, createScheduledFaults(step, fault)] as const,
    ),
  );

/** Returns two to four random faults at random steps. */
export const pickRandomFaults = (steps: {[step: string]: Step}, random: Random) =>
  Array.from({length: random.integer(2, 4)}, () =>
    createScheduledFaults(random.pick(Object.values(steps)), random.pick(combinableFaults)),
  ).flat();

const waitUntil = async (condition: () => boolean) => {
  while (!condition()) await new Promise(resolve => setTimeout(resolve, 5));
};

/**
 * Schedules a fault for the nth request (`occurrence`) to a path such as `POST /api/v1/contests/:contestId/entries`.
 *
 * Returns a function that waits for the request and then triggers the fault's event, such as a logout. It stops waiting
 * when `isOver` returns true.
 */
export function scheduleFault(backend: Backend, request: string, fault: Fault, occurrence = 1) {
  const {response, tokenRefreshResponse, event}: FaultBehavior = faults[fault];
  const [method = '', path = ''] = request.split(' ');
  if (occurrence > 1) backend.control.mockNextResponse(method, path, {times: occurrence - 1});
  backend.control.mockNextResponse(method, path, response);
  if (tokenRefreshResponse) {
    backend.control.mockNextResponse('POST', '/api/v1/sessions', tokenRefreshResponse);
  }
  const previousRequestCount = backend.control.getRequests(method, path).length;
  const hasArrived = () =>
    backend.control.getRequests(method, path).length >= previousRequestCount + occurrence;

  return async (isOver: () => boolean) => {
    await waitUntil(() => hasArrived() || isOver());
    if (hasArrived()) await event?.(backend);
  };
}
