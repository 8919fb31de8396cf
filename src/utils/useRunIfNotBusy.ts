import {useRef, useState} from 'react';

/** Runs one action at a time. Ignores calls while an action is running, for example after a double tap. */
export function useRunIfNotBusy() {
  /** A ref, because state updates too late if the player presses a button and the submit key at the same time. */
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
