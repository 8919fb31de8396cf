import {useEffect, useEffectEvent} from 'react';

import {navigation} from '@/platform/navigation';

/** Calls `close` when the back button is pressed while the overlay is open. By default, overlays ignore the button. */
export function useOverlayBackPress(overlayId: string | undefined, close: () => void) {
  const onBackPress = useEffectEvent(close);
  useEffect(() => {
    if (!overlayId) return;
    return navigation.addListener('overlayAttemptedToDismiss', ({componentId, instanceId}) => {
      if (overlayId === componentId || overlayId === instanceId) onBackPress();
    });
  }, [overlayId]);
}
