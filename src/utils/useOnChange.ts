import {useEffect, useRef} from 'react';

import {isDefined} from './nullish';

/**
 * Calls `onChange` when the value changes. Ignores null and undefined, for example while data is loading. Memoize
 * objects, because they're compared by identity.
 */
export function useOnChange(value: unknown, onChange: () => void) {
  const lastValue = useRef(value);
  useEffect(() => {
    const previousValue = lastValue.current;
    lastValue.current = value;
    if (value !== previousValue && isDefined(previousValue) && isDefined(value)) onChange();
  }, [value, onChange]);
}
