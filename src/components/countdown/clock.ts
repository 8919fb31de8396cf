/** One clock for all countdowns, so that those to the same moment always say the same. */
const readers = new Set<() => void>();
let lastTick = 0;
let timer: ReturnType<typeof setInterval> | undefined;

function tick() {
  lastTick = Date.now();
  readers.forEach(reader => reader());
}

export const clock = {
  now: () => (timer ? lastTick : Date.now()),
  /** Calls the reader once a second, until what is given back is called. */
  follow(reader: () => void) {
    if (!timer) lastTick = Date.now();
    timer ??= setInterval(tick, 1000);
    readers.add(reader);
    return () => {
      readers.delete(reader);
      if (readers.size) return;
      clearInterval(timer);
      timer = undefined;
    };
  },
};
