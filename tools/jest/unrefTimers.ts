// The client asks for ever for what it can't read. When the tests of a file have ended, that must hold up nobody.
type Begin = (...input: Parameters<typeof setTimeout>) => {unref: () => void};
const begin: Begin = Reflect.get(globalThis, 'setTimeout');
const timers: ReturnType<Begin>[] = [];
let isOver = false;

const beginNoted: Begin = (...input) => {
  const timer = begin(...input);
  if (isOver) timer.unref();
  else timers.push(timer);
  return timer;
};
Reflect.set(globalThis, 'setTimeout', beginNoted);

afterAll(() => {
  isOver = true;
  timers.forEach(timer => timer.unref());
});
