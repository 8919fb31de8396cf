import type {Control} from '../../sandbox/control';

/** Within so many turns of the event loop an answer leads to the next step. */
const TURNS = 12;

/** The real one; the other timers are jest's. */
const {setImmediate} = globalThis;
const turn = () => new Promise<void>(resolve => void setImmediate(resolve));

/** How many requests are without an answer. They give up by jest's time as well. */
function countRequests() {
  const {send} = XMLHttpRequest.prototype;
  let open = 0;
  XMLHttpRequest.prototype.send = function sendCounted(this: XMLHttpRequest & {[own: string]: any}, body) {
    const giveUp = () => this._onHttpTimeout(this._request);
    const limit = this.timeout ? setTimeout(giveUp, this.timeout) : undefined;
    this.timeout = 0;
    open += 1;
    this.addEventListener('loadend', () => {
      clearTimeout(limit);
      open -= 1;
    });
    send.call(this, body);
  };
  return () => open;
}

export const startFakeTimers = () =>
  jest.useFakeTimers({doNotFake: ['setImmediate', 'clearImmediate', 'nextTick', 'queueMicrotask']});

/**
 * Time stands still while the client or its backend works, and jumps to what is due next as soon as both only wait.
 * Ends with the function that is given back.
 */
export function autoAdvanceTimers(control: Control) {
  const open = countRequests();
  let isOver = false;
  const run = async () => {
    for (let quiet = 0; !isOver; quiet += 1) {
      await turn();
      if (open() > control.delayedRequestCount) quiet = 0;
      if (quiet < TURNS) continue;
      jest.advanceTimersToNextTimer();
      quiet = 0;
    }
  };
  void run();
  return () => {
    isOver = true;
  };
}
