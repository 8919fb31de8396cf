import {useEffect, useState} from 'react';

/** Players who have waited for so long are offered another way. */
const PATIENCE = 6000;

export function useIsSlow(isWaiting: boolean, patience = PATIENCE) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setIsLate(true), patience);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isWaiting, patience]);
  return isLate;
}
