import {useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
import {useAppState} from '@/screens/shared/useAppState';
import {selectHasUnconfirmedPayment, store} from '@/store';
import {useDebouncedCallback} from '@/utils';

/**
 * Duration in milliseconds. Shorter absences don't count, because Android system dialogs also put the app in the
 * background.
 */
const minAbsence = 10_000;

const isPlayerIdle = () => !navigation.isAnythingOpen() && !selectHasUnconfirmedPayment(store.getState());

/** Asks for an app review when the player returns to the app, unless a screen is open or a payment is unconfirmed. */
export function useAppReviewPrompt(debounceTime: number) {
  const {askForAppReview} = useReviewApp();
  /** When the app moved to the background, or `Infinity` if the prompt must not appear. */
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
