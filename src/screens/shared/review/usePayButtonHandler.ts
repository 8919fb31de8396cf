import {prepareForSubmit} from '@/navigation';
import {haptics} from '@/platform/haptics';
import {useThrottledPress} from '@/utils';

/** Makes one press of several, and lets it be felt. */
export function usePayButtonHandler(pay: () => unknown) {
  const firstPress = useThrottledPress();
  return () =>
    firstPress(() => {
      prepareForSubmit();
      haptics.play('impactMedium');
      void pay();
    });
}
