import {useRef, useState} from 'react';

import {useDebouncedCallback} from '@/utils';

/** Height in points. Used until the payout page reports its height. */
const initialHeight = 300;
/** Padding in points. Added below the content of the payout page. */
const bottomPadding = 60;

/** Returns the height of the payout page. `setContentHeight` is debounced, because the page reports every change. */
export function usePageHeight() {
  const [height, setHeight] = useState(initialHeight);
  const latestHeight = useRef(initialHeight);
  const updateHeight = useDebouncedCallback(() => setHeight(latestHeight.current), 250, 1000);

  const setContentHeight = (contentHeight: number) => {
    latestHeight.current = contentHeight + bottomPadding;
    updateHeight();
  };
  return {height, setContentHeight};
}
