import {prepareForSubmit} from '@/navigation';
import {haptics} from '@/platform/haptics';
import {useFirstPress} from '@/utils';

/** Makes one press of several, and lets it be felt. */
export function usePayPress(pay: () => unknown) {
  const firstPress = useFirstPress();
  return () =>
    firstPress(() => {
      prepareForSubmit();
      haptics.play('impactMedium');
      void pay();
    });
}
