export const sleep = (milliseconds: number) =>
  new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** Runs an action after the next frame so that it doesn't delay the visible response to a tap. */
export const runAfterPaint = (action: () => void) => {
  requestAnimationFrame(() => {
    setTimeout(action);
  });
};

/** Resolves when the latest changes are visible. Hidden pages render no frames, so there is a timeout of 100 ms. */
export const waitForPaint = () =>
  new Promise<void>(resolve => {
    runAfterPaint(resolve);
    setTimeout(resolve, 100);
  });

/** Waits for a random time so that many devices don't send a request at the same moment. */
export const jitter = (maxMilliseconds: number) => sleep(Math.round(Math.random() * maxMilliseconds));

/** Extends a delay by up to 50% so that many devices don't retry at the same moment. */
export const addJitter = (milliseconds: number) => milliseconds * (1 + Math.random() / 2);

/** Timeout in milliseconds for requests that the app can skip or repeat. */
export const readTimeout = 15_000;

/** Rejects if the promise takes longer than the given time. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`No response within ${milliseconds} ms`)), milliseconds);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Timeout in milliseconds. Most requests finish within this time. */
export const responseTimeout = 4000;

/** Retries a request once if it fails or takes longer than `responseTimeout`. */
export const retryOnce = <T>(sendRequest: () => Promise<T>) =>
  withTimeout(sendRequest(), responseTimeout).catch(sendRequest);
