import {prepareForSubmit} from '@/navigation';
import {haptics} from '@/platform/haptics';
import {useThrottledPress} from '@/utils';

/** Returns a press handler for a pay button. Quick repeated presses call `pay` only once. */
export function usePayButtonHandler(pay: () => unknown) {
  const runThrottled = useThrottledPress();
  return () =>
    runThrottled(() => {
      prepareForSubmit();
      haptics.play('impactMedium');
      void pay();
    });
}
