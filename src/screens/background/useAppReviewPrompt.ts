import {useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {useReviewApp} from '@/screens/accounts/profile/useReviewApp';
import {useAppState} from '@/screens/shared/useAppState';
import {selectHasUnconfirmedPayment, store} from '@/store';
import {useDebouncedCallback} from '@/utils';

/** In milliseconds. Android tells dialogs of the system like absences, but they are answered sooner. */
const realAbsence = 10_000;

const isAtRest = () => !navigation.isAnythingOpen() && !selectHasUnconfirmedPayment(store.getState());

/** The store's question covers the client: it comes when a player is back, and interrupts nothing. */
export function useAppReviewPrompt(settlingTime: number) {
  const {askForAppReview} = useReviewApp();
  const leftAt = useRef(Infinity);
  const wasAway = useRef(false);

  const askSoon = useDebouncedCallback(() => {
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
