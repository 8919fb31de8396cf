import {useEffect, useState} from 'react';

import {keyboard, type KeyboardChange} from '@/platform/keyboard';

const quietTime = 100;

/** Only a hide moves the keyboard's top edge down. */
function heightAfter({startCoordinates, endCoordinates}: KeyboardChange) {
  const isHide = startCoordinates && endCoordinates && endCoordinates.screenY > startCoordinates.screenY;
  return isHide ? 0 : (endCoordinates?.height ?? 0);
}

/**
 * How much of the screen the keyboard covers. It opens at once; an open one that changes is followed when it has
 * come to rest, or a screen would jump when the focus goes from one field to the next.
 */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);

  useEffect(() => {
    let known = 0;
    let resting: ReturnType<typeof setTimeout> | undefined;

    const stopWaiting = () => {
      clearTimeout(resting);
      resting = undefined;
    };
    const apply = (change: KeyboardChange) => {
      const next = heightAfter(change);
      if (next !== known) stopWaiting();
      known = next;
      setHeight(next);
    };
    const follow = (change: KeyboardChange) => {
      const isFirst = resting === undefined;
      const wasOpen = known > 0;
      stopWaiting();
      resting = setTimeout(() => {
        resting = undefined;
        if (wasOpen) apply(change);
      }, quietTime);
      if (!wasOpen && isFirst) apply(change);
    };

    const subscriptions = [keyboard.onShow(follow), keyboard.onHide(follow)];
    return () => {
      subscriptions.forEach(unsubscribe => unsubscribe());
      stopWaiting();
    };
  }, []);

  return height;
}
