import {useLayoutEffect, useRef} from 'react';

/**
 * Keeps the keyboard where the player looks: a layer takes the focus when it appears, and gives it back to what had it
 * when it is uncovered again.
 */
export function useFocusOfLayer(isCovered: boolean) {
  const layer = useRef<HTMLDivElement>(null);
  const focused = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    const element = layer.current;
    const active = document.activeElement;
    if (!element) return;
    if (isCovered) {
      focused.current = active instanceof HTMLElement && element.contains(active) ? active : null;
    } else if (!element.contains(active)) {
      (focused.current ?? element).focus({preventScroll: true});
    }
  }, [isCovered]);

  return layer;
}
