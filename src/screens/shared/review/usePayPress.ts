import {startAttempt} from '@/app/navigation';
import {haptics} from '@/platform/haptics';
import {useFirstPress} from '@/utils';

/** Presses that follow within it belong to the one before. */
const PRESS_LENGTH = 500;

/** Makes one press of several, and lets it be felt. */
export function usePayPress(pay: () => unknown) {
  const firstPress = useFirstPress(PRESS_LENGTH);
  return () =>
    firstPress(() => {
      startAttempt();
      haptics.play('impactMedium');
      void pay();
    });
}
