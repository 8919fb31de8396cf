import {useEffect, useState} from 'react';

import {keyboard} from '@/platform/keyboard';

const quietTime = 100;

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
    const apply = (next: number) => {
      if (next !== known) stopWaiting();
      known = next;
      setHeight(next);
    };
    const follow = (next: number) => {
      const isFirst = resting === undefined;
      const wasOpen = known > 0;
      stopWaiting();
      resting = setTimeout(() => {
        resting = undefined;
        if (wasOpen) apply(next);
      }, quietTime);
      if (!wasOpen && isFirst) apply(next);
    };

    const subscriptions = [
      // Also told of an open one that gets lower, as iPhones' does between a name and a number.
      keyboard.onShow(({endCoordinates}) => follow(endCoordinates?.height ?? 0)),
      keyboard.onHide(() => follow(0)),
    ];
    return () => {
      subscriptions.forEach(unsubscribe => unsubscribe());
      stopWaiting();
    };
  }, []);

  return height;
}
