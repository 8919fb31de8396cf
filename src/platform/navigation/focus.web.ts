import {useLayoutEffect, useRef} from 'react';

/** Returns true if no element has focus, or if the focused element is covered. */
const isFocusLost = (activeElement: Element | null) =>
  !activeElement || activeElement === document.body || activeElement.closest('[inert]') !== null;

/**
 * Focuses a layer when it appears, and restores its focus when it's uncovered. Attach the returned ref to the layer.
 */
export function useRestoreFocus(isCovered: boolean) {
  const layer = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    const element = layer.current;
    const {activeElement} = document;
    if (!element) return;
    if (isCovered) {
      const hasFocus = activeElement instanceof HTMLElement && element.contains(activeElement);
      lastFocused.current = hasFocus ? activeElement : null;
    } else if (isFocusLost(activeElement)) {
      (lastFocused.current ?? element).focus({preventScroll: true});
    }
  }, [isCovered]);

  return layer;
}
