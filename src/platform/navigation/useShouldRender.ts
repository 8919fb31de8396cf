import {NavigationContext} from '@react-navigation/native';
import {startTransition, useContext, useEffect, useState} from 'react';

/** A timer that comes later than this found the client at work, in milliseconds. */
const LATE = 15;
const BEAT = 25;
/** After so many beats on time, what is in sight has all it was waiting for, or waits for the network. */
const QUIET = 8;
/** Who never rests is waited for so many beats. */
const PATIENCE = 80;

const waiting = new Set<() => void>();
let isServed = false;

async function untilQuiet() {
  for (let beats = 0, quiet = 0; beats < PATIENCE && quiet < QUIET; beats += 1) {
    const start = performance.now();
    await new Promise(resolve => setTimeout(resolve, BEAT));
    quiet = performance.now() - start > BEAT + LATE ? 0 : quiet + 1;
  }
}

/** One by one, or whoever touches something meanwhile would wait for all of them. */
async function serve() {
  isServed = true;
  while (waiting.size) {
    await untilQuiet();
    const [next] = waiting;
    if (next) waiting.delete(next);
    next?.();
  }
  isServed = false;
}

/** What the player sees is drawn at once; what only other tabs show follows when there is time for it. */
export function useShouldRender() {
  const screen = useContext(NavigationContext);
  const [isDue, setIsDue] = useState(() => screen?.isFocused() ?? true);

  useEffect(() => {
    if (isDue) return;
    const begin = () => startTransition(() => setIsDue(true));
    waiting.add(begin);
    if (!isServed) void serve();
    const stopListening = screen?.addListener('focus', () => setIsDue(true));
    return () => {
      waiting.delete(begin);
      stopListening?.();
    };
  }, [isDue, screen]);
  return isDue;
}
