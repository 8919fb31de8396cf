/** One clock for all countdowns, so that those to the same moment always say the same. */
const readers = new Set<() => void>();
let lastTick = 0;
let timer: ReturnType<typeof setInterval> | undefined;

const second = 1000;

function tick() {
  lastTick = Date.now();
  readers.forEach(reader => reader());
}

export const clock = {
  now: () => (timer ? lastTick : Date.now()),
  /** Calls the reader once a second, until what is given back is called. */
  follow(reader: () => void) {
    if (!timer) lastTick = Date.now();
    timer ??= setInterval(tick, second);
    readers.add(reader);
    return () => {
      readers.delete(reader);
      if (readers.size) return;
      clearInterval(timer);
      timer = undefined;
    };
  },
};

/** Phones sleep, and players set their clock: what is far off is looked at again meanwhile. */
const longestWait = 60 * second;

/** Calls once when the moment has passed, but never within the first second, until what is given back is called. */
export function whenPassed(moment: number, react: () => void) {
  let alarm: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    const left = Math.max(second, Math.min(moment + 1 - Date.now(), longestWait));
    alarm = setTimeout(() => (moment < Date.now() ? react() : wait()), left);
  };
  // There is no waiting for one that can't be read.
  if (!Number.isNaN(moment)) wait();
  return () => clearTimeout(alarm);
}
