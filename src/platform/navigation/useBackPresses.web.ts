import {useEffect} from 'react';

import {currentTree, onTreeDrawn, waitForNavigation} from './container';
import {goBack} from './goBack';
import {coveringOverlay, onOverlaysChange} from './overlayStore';
import {countStepsBack} from './tree';

/**
 * The browser's history has an entry of the same address for every step that can be taken back, so its back button
 * finds one to leave. Screens that close by themselves leave entries over: they are skipped once nothing is left to go
 * back to.
 */
export function useBackPresses() {
  useEffect(() => {
    let position = positionInHistory();

    const addMissingEntries = async () => {
      await waitForNavigation();
      const steps = countStepsBack(currentTree()) + (coveringOverlay() ? 1 : 0);
      while (position < steps) {
        position += 1;
        history.pushState({position}, '');
      }
    };

    const onMove = () => {
      const previous = position;
      position = positionInHistory();
      if (position >= previous) return;
      if (goBack()) void addMissingEntries();
      else history.go(-position - 1);
    };

    addEventListener('popstate', onMove);
    const subscriptions = [onTreeDrawn(addMissingEntries), onOverlaysChange(addMissingEntries)];
    return () => {
      removeEventListener('popstate', onMove);
      subscriptions.forEach(stop => stop());
    };
  }, []);
}

function positionInHistory(): number {
  const {position} = history.state ?? {};
  return typeof position === 'number' ? position : 0;
}
