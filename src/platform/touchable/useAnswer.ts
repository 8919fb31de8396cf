import {useLayoutEffect, useRef} from 'react';

const soon = (task: () => void) => void Promise.resolve().then(task);

/** Something was typed that isn't drawn yet. */
let isTypingUndrawn = false;

export function noteTyping() {
  isTypingUndrawn = true;
  soon(() => (isTypingUndrawn = false));
}

/**
 * A busy phone hands on keys together with the press that follows them, and React draws only after all of it: what answers
 * the press would still know the amount that stood there before. Then the answer is left to what is drawn with the new one.
 */
export function useAnswer<Event>(answer?: (event: Event) => void) {
  const latest = useRef(answer);
  useLayoutEffect(() => {
    latest.current = answer;
    return () => void (latest.current = undefined);
  }, [answer]);

  return (event: Event) => {
    if (isTypingUndrawn) soon(() => latest.current?.(event));
    else answer?.(event);
  };
}
