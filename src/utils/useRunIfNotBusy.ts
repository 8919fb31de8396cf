import {useRef, useState} from 'react';

/** Runs one action at a time: whoever presses again meanwhile has pressed once. */
export function useRunIfNotBusy() {
  /** Known at once, so that a button and the keyboard's key together do one thing. */
  const isRunning = useRef(false);
  const [isBusy, setIsBusy] = useState(false);

  const runIfNotBusy = async <Result>(action: () => Promise<Result>) => {
    if (isRunning.current) return undefined;
    isRunning.current = true;
    setIsBusy(true);
    try {
      return await action();
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  };
  return {runIfNotBusy, isBusy};
}
