// Lets Node.js exit after a test file, even if timers are pending. For example, the app retries some requests until
// they succeed.
type SetTimeout = (...args: Parameters<typeof setTimeout>) => {unref: () => void};
const originalSetTimeout: SetTimeout = Reflect.get(globalThis, 'setTimeout');
const timers: ReturnType<SetTimeout>[] = [];
let areTestsFinished = false;

const trackedSetTimeout: SetTimeout = (...args) => {
  const timer = originalSetTimeout(...args);
  if (areTestsFinished) timer.unref();
  else timers.push(timer);
  return timer;
};
Reflect.set(globalThis, 'setTimeout', trackedSetTimeout);

afterAll(() => {
  areTestsFinished = true;
  timers.forEach(timer => timer.unref());
});
