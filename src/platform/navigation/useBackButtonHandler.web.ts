import {useEffect} from 'react';

import {getCurrentTree, onTreeRendered, waitForNavigation} from './container';
import {goBack} from './goBack';
import {getCoveringOverlay, onOverlaysChange} from './overlayStore';
import {countStepsBack} from './tree';

/**
 * Handles the browser's back button. The browser leaves the app if its history is empty, so this adds an entry with the
 * same URL for every screen, modal, and popup that the player can close. When one of these closes without the back
 * button, its entry stays. Once nothing is left to close, the next press skips these entries and leaves the app.
 */
export function useBackButtonHandler() {
  useEffect(() => {
    let position = getHistoryPosition();

    const addMissingEntries = async () => {
      await waitForNavigation();
      const steps = countStepsBack(getCurrentTree()) + (getCoveringOverlay() ? 1 : 0);
      while (position < steps) {
        position += 1;
        history.pushState({position}, '');
      }
    };

    const handlePopState = () => {
      const previousPosition = position;
      position = getHistoryPosition();
      const isForward = position >= previousPosition;
      if (isForward) return;
      if (goBack()) void addMissingEntries();
      else history.go(-position - 1);
    };

    addEventListener('popstate', handlePopState);
    const unsubscribers = [onTreeRendered(addMissingEntries), onOverlaysChange(addMissingEntries)];
    return () => {
      removeEventListener('popstate', handlePopState);
      unsubscribers.forEach(unsubscribe => unsubscribe());
    };
  }, []);
}

/** Returns how many entries this hook has added up to the current one. */
function getHistoryPosition(): number {
  const {position} = history.state ?? {};
  return typeof position === 'number' ? position : 0;
}
