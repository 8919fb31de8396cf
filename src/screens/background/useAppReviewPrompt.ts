import {useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
import {useAppState} from '@/screens/shared/useAppState';
import {selectHasUnconfirmedPayment, store} from '@/store';
import {useDebouncedCallback} from '@/utils';

/**
 * Minimum time in the background, in milliseconds. On Android, an OS dialog also moves the app to the background, but
 * players usually close it sooner.
 */
const minAbsence = 10_000;

const isPlayerIdle = () => !navigation.isAnythingOpen() && !selectHasUnconfirmedPayment(store.getState());

/** Asks for an app review when the player returns to the app with no open screen or unconfirmed payment. */
export function useAppReviewPrompt(debounceTime: number) {
  const {askForAppReview} = useReviewApp();
  /** Timestamp of the last change to the background, or `Infinity` if the prompt must not follow it. */
  const backgroundedAt = useRef(Infinity);
  const hasBeenAway = useRef(false);

  const showPromptDebounced = useDebouncedCallback(() => {
    if (hasBeenAway.current && isPlayerIdle()) void askForAppReview();
    hasBeenAway.current = false;
  }, debounceTime);

  useAppState({
    onBackground: () => {
      backgroundedAt.current = isPlayerIdle() ? Date.now() : Infinity;
    },
    onReturnToForeground: () => {
      const absence = Date.now() - backgroundedAt.current;
      if (absence >= minAbsence) hasBeenAway.current = true;
      backgroundedAt.current = Infinity;
      showPromptDebounced();
    },
  });
}
