import {useEffect, useState} from 'react';

function createVisit() {
  let controller = new AbortController();
  return {
    begin: () => void (controller = new AbortController()),
    end: () => controller.abort(),
    isOver: () => controller.signal.aborted,
    /** Calls off what was asked for the screen. */
    controller: () => controller,
  };
}

/** Whether the screen is still open, for what goes on without it. */
export function useVisit() {
  const [visit] = useState(createVisit);
  useEffect(() => {
    visit.begin();
    return visit.end;
  }, [visit]);
  return visit;
}
