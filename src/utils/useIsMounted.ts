import {useEffect, useRef} from 'react';

/** Whether the caller is still there, for what ends after a wait. */
export function useIsMounted() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => void (isMounted.current = false);
  }, []);
  return isMounted;
}
