import {useLayoutEffect, useRef} from 'react';

/** A focus that was left behind: on something covered, or on nothing because its screen is gone. */
const isLost = (active: Element | null) => !active || active === document.body || active.closest('[inert]');

/**
 * Keeps the keyboard where the player looks: a layer that appears takes the focus from what it covers, and when it is
 * gone, what had the focus before gets it back.
 */
export function useRestoreFocus(isCovered: boolean) {
  const layer = useRef<HTMLDivElement>(null);
  const focused = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    const element = layer.current;
    const active = document.activeElement;
    if (!element) return;
    if (isCovered) {
      focused.current = active instanceof HTMLElement && element.contains(active) ? active : null;
    } else if (isLost(active)) {
      (focused.current ?? element).focus({preventScroll: true});
    }
  }, [isCovered]);

  return layer;
}
