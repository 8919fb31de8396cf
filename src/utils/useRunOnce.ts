import {useRef, useState} from 'react';

/** Runs only the first action. Ignores all further calls. */
export function useRunOnce() {
  /** A ref, because state would update too late if two events arrived at the same time. */
  const hasStarted = useRef(false);
  const [hasRun, setHasRun] = useState(false);

  const runOnce = async (action: () => Promise<void>) => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    setHasRun(true);
    await action();
  };
  return {runOnce, hasRun};
}
