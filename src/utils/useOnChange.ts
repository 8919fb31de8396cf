import {useEffect, useRef} from 'react';

import {isDefined} from './nullish';

/** Calls back when a known value has become another one. Both keep their identity until then. */
export function useOnChange(value: unknown, onChange: () => void) {
  const last = useRef(value);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (value !== before && isDefined(before) && isDefined(value)) onChange();
  }, [value, onChange]);
}
