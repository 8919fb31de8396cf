import {useLayoutEffect, useRef} from 'react';

/** For so long phones may still have an earlier text, in milliseconds. */
const CATCHING_UP = 1000;

/**
 * When a field is to show another text than was typed and the next key comes before it, phones drop that text and tell of
 * the key behind an earlier one. Makes of it what was meant.
 */
export function useFastTypingFix(shown: string) {
  const earlier = useRef([shown]);
  const changedAt = useRef(-Infinity);
  /** A busy phone tells of several keys before anything is drawn: each goes behind the last. */
  const latest = useRef(shown);
  useLayoutEffect(() => {
    latest.current = shown;
  });
  useLayoutEffect(() => {
    earlier.current.push(shown);
    changedAt.current = performance.now();
  }, [shown]);

  return (text: string) => {
    const isCatchingUp = performance.now() - changedAt.current < CATCHING_UP;
    const isNextKey = text !== '' && earlier.current.includes(text.slice(0, -1));
    earlier.current = [text];
    latest.current = isCatchingUp && isNextKey ? latest.current + text.slice(-1) : text;
    return latest.current;
  };
}
