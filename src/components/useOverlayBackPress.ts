import {useEffect, useEffectEvent} from 'react';

import {navigation} from '@/platform/navigation';

/** Lets the back button close an overlay, which by itself keeps it from doing anything. */
export function useOverlayBackPress(overlayId: string | undefined, close: () => void) {
  const onBackPress = useEffectEvent(close);
  useEffect(() => {
    if (!overlayId) return;
    return navigation.addListener('overlayAttemptedToDismiss', ({componentId, instanceId}) => {
      if ([componentId, instanceId].includes(overlayId)) onBackPress();
    });
  }, [overlayId]);
}
