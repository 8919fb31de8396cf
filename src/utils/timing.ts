export const sleep = (milliseconds: number) =>
  new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** For what follows from a tap, but must not hold up what the tap shows. */
export const runAfterPaint = (action: () => void) =>
  void requestAnimationFrame(() => void setTimeout(action));

/** Waits until the player sees what has changed. Where nothing is drawn, as in a hidden page, it soon goes on. */
export const waitForPaint = () =>
  new Promise<void>(resolve => {
    runAfterPaint(resolve);
    setTimeout(resolve, 100);
  });

/** Waits a random time, so that many clients don't ask at the same moment. */
export const jitter = (maximumMilliseconds: number) => sleep(Math.round(Math.random() * maximumMilliseconds));

/** Up to half as long again: what fails for many clients at once must not be tried by all of them at once. */
export const addJitter = (milliseconds: number) => milliseconds * (1 + Math.random() / 2);

/** In milliseconds, for reads that players can do without, or that are tried again. */
export const readTimeout = 15_000;

/** The promise's own outcome, or a failure when it takes longer than that. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`No answer within ${milliseconds} ms`)), milliseconds);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Within this time, in milliseconds, most requests are answered. */
export const responseTimeout = 4000;

/** Asks a second time when there is no answer soon: one that got lost would be waited for in vain. */
export const retryOnce = <T>(ask: () => Promise<T>) => withTimeout(ask(), responseTimeout).catch(ask);
