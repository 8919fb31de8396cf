import {useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
import {useAppState} from '@/screens/shared/useAppState';
import {selectIsPaying, store} from '@/store';
import {useDebounced} from '@/utils';

/** In milliseconds. Android tells dialogs of the system like absences, but they are answered sooner. */
const realAbsence = 10_000;

const isAtRest = () => !navigation.isAnythingOpen() && !selectIsPaying(store.getState());

/** The store's question covers the client: it comes when a player is back, and interrupts nothing. */
export function useRatingRequest(settlingTime: number) {
  const {askForAppReview} = useReviewApp();
  const leftAt = useRef(Infinity);
  const wasAway = useRef(false);

  const askSoon = useDebounced(() => {
    if (wasAway.current && isAtRest()) void askForAppReview();
    wasAway.current = false;
  }, settlingTime);

  useAppState({
    onBackground: () => {
      leftAt.current = isAtRest() ? Date.now() : Infinity;
    },
    onReturnToForeground: () => {
      wasAway.current ||= Date.now() - leftAt.current >= realAbsence;
      leftAt.current = Infinity;
      askSoon();
    },
  });
}
