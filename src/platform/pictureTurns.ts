/** After so long without one on its way, in milliseconds, the pictures in sight are complete. */
const calm = 2000;

const onTheirWay = new Set<object>();
const readers = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let areOthersDue = false;

function waitForCalm() {
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (onTheirWay.size) return;
    areOthersDue = true;
    readers.forEach(tell => tell());
  }, calm);
}

/** When the client starts, the pictures in sight come first, and those of the other tabs after all of them. */
export const pictureTurns = {
  /** Notes one in sight, until what is given back is called. */
  begin() {
    if (areOthersDue) return () => {};
    const picture = {};
    onTheirWay.add(picture);
    return () => {
      if (onTheirWay.delete(picture) && !onTheirWay.size) waitForCalm();
    };
  },
  areOthersDue: () => areOthersDue,
  onChange(reader: () => void) {
    readers.add(reader);
    return () => void readers.delete(reader);
  },
};
