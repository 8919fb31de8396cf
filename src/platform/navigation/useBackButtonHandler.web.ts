import {useEffect} from 'react';

import {getCurrentTree, onTreeRendered, waitForNavigation} from './container';
import {goBack} from './goBack';
import {getCoveringOverlay, onOverlaysChange} from './overlayStore';
import {countStepsBack} from './tree';

/**
 * The browser's history has an entry of the same address for every step that can be taken back, so its back button
 * finds one to leave. Screens that close by themselves leave entries over: they are skipped once nothing is left to go
 * back to.
 */
export function useBackButtonHandler() {
  useEffect(() => {
    let position = positionInHistory();

    const addMissingEntries = async () => {
      await waitForNavigation();
      const steps = countStepsBack(getCurrentTree()) + (getCoveringOverlay() ? 1 : 0);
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
    const subscriptions = [onTreeRendered(addMissingEntries), onOverlaysChange(addMissingEntries)];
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
