import type {Control} from '../../sandbox/control';

/**
 * The app and the sandbox count as idle after this many event loop iterations without an open request. Handling a
 * response takes fewer iterations.
 */
const idleIterations = 12;

/** Not faked by `startFakeTimers`. */
const {setImmediate} = globalThis;
const waitForNextIteration = () => new Promise<void>(resolve => void setImmediate(resolve));

/** Makes request timeouts use the fake timers. Returns a getter for the number of open requests. */
function trackOpenRequests() {
  const {send} = XMLHttpRequest.prototype;
  let openRequestCount = 0;
  XMLHttpRequest.prototype.send = function sendAndTrack(
    this: XMLHttpRequest & {[member: string]: any},
    body,
  ) {
    const triggerTimeout = () => this._onHttpTimeout(this._request);
    const timer = this.timeout ? setTimeout(triggerTimeout, this.timeout) : undefined;
    this.timeout = 0;
    openRequestCount += 1;
    this.addEventListener('loadend', () => {
      clearTimeout(timer);
      openRequestCount -= 1;
    });
    send.call(this, body);
  };
  return () => openRequestCount;
}

export function startFakeTimers() {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'clearImmediate', 'nextTick', 'queueMicrotask']});
  // Timers trigger many updates outside of `act`. Disable React's warnings about them.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
}

/**
 * Runs the next fake timer whenever the app and the sandbox are idle so that delays and timeouts take no real time.
 * Returns a function that stops this.
 */
export function autoAdvanceTimers(control: Control) {
  const getOpenRequestCount = trackOpenRequests();
  let isStopped = false;
  const advanceWhenIdle = async () => {
    for (let iteration = 0; !isStopped; iteration += 1) {
      await waitForNextIteration();
      // Requests that the sandbox delays don't count as open, because they are waiting for a timer.
      if (getOpenRequestCount() > control.delayedRequestCount) iteration = 0;
      if (iteration < idleIterations) continue;
      jest.advanceTimersToNextTimer();
      iteration = 0;
    }
  };
  void advanceWhenIdle();
  return () => {
    isStopped = true;
  };
}

/**
 * Runs fake timers without delay until the promise settles. Faster than `autoAdvanceTimers`, but doesn't wait for
 * requests to the sandbox.
 */
export async function skipDelays<Result>(promise: Promise<Result>) {
  let isDone = false;
  const stop = () => {
    isDone = true;
  };
  void promise.then(stop, stop);
  while (!isDone) {
    // React may need several iterations to re-render.
    for (let iteration = 0; iteration < 3; iteration += 1) await waitForNextIteration();
    jest.advanceTimersToNextTimer();
  }
  return promise;
}
