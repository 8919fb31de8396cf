import {useEffect} from 'react';

import {getCurrentTree, onTreeRendered, waitForNavigation} from './container';
import {goBack} from './goBack';
import {getBlockingOverlay, onOverlaysChange} from './overlayStore';
import {countStepsBack} from './tree';

/**
 * Handles the browser's back button. Adds a history entry for each screen, modal, and popup that the player can close.
 * Otherwise, the button would leave the app.
 */
export function useBackButtonHandler() {
  useEffect(() => {
    let position = getHistoryPosition();

    const addMissingEntries = async () => {
      await waitForNavigation();
      const steps = countStepsBack(getCurrentTree()) + (getBlockingOverlay() ? 1 : 0);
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
      const wasHandled = goBack();
      if (wasHandled) void addMissingEntries();
      // Leave the app. Skip the remaining history entries, because their screens are already closed.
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

/** Returns the index of the current history entry. The app starts at 0. */
function getHistoryPosition(): number {
  const {position} = history.state ?? {};
  return typeof position === 'number' ? position : 0;
}
