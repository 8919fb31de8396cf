import {useEffect, useEffectEvent} from 'react';

import {navigation} from '@/platform/navigation';

/** Calls `close` when the player presses the back button. By default, overlays ignore it. */
export function useOverlayBackPress(overlayId: string | undefined, close: () => void) {
  const onBackPress = useEffectEvent(close);
  useEffect(() => {
    if (!overlayId) return;
    return navigation.addListener('overlayAttemptedToDismiss', ({componentId, instanceId}) => {
      if (overlayId === componentId || overlayId === instanceId) onBackPress();
    });
  }, [overlayId]);
}
