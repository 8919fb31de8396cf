import {useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
import {useAppState} from '@/screens/shared/useAppState';
import {selectHasUnconfirmedPayment, store} from '@/store';
import {useDebouncedCallback} from '@/utils';

/**
 * Minimum time in the background, in milliseconds. Android also reports a change to the background while an OS dialog is
 * open, but players close dialogs sooner.
 */
const minAbsence = 10_000;

const isPlayerIdle = () => !navigation.isAnythingOpen() && !selectHasUnconfirmedPayment(store.getState());

/** Shows the app review prompt when the player returns, unless a screen is open or a payment is unconfirmed. */
export function useAppReviewPrompt(debounceTime: number) {
  const {askForAppReview} = useReviewApp();
  /** Timestamp, or `Infinity` if the player wasn't idle. Such an absence never counts. */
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
