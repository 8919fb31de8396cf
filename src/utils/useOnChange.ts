import {useEffect, useRef} from 'react';

import {isDefined} from './nullish';

/**
 * Calls `onChange` when a value is replaced by another one. Ignores null and undefined, for example while data is
 * loading. Objects must be memoized, because they're compared by identity.
 */
export function useOnChange(value: unknown, onChange: () => void) {
  const lastValue = useRef(value);
  useEffect(() => {
    const previousValue = lastValue.current;
    lastValue.current = value;
    if (value !== previousValue && isDefined(previousValue) && isDefined(value)) onChange();
  }, [value, onChange]);
}
