import {useEffect, useRef} from 'react';

/** Returns a ref that is true while the component is mounted. Check it after an `await`. */
export function useIsMounted() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
