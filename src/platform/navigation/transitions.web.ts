import {useLayoutEffect, type RefObject} from 'react';

/** The edge that a screen slides in from. */
export type SlideOrigin = 'bottom' | 'side';

export const TRANSITION_MS = 220;

const offScreen: Record<SlideOrigin, Keyframe> = {
  bottom: {transform: 'translateY(100%)'},
  side: {transform: 'translateX(100%)'},
};
const onScreen: Keyframe = {transform: 'none'};

/** Slides a screen in when it mounts. When it unmounts, slides a static copy of it out. */
export function useSlideTransition(scene: RefObject<HTMLElement | null>, origin: SlideOrigin | undefined) {
  useLayoutEffect(() => {
    const element = scene.current;
    if (!element || !origin || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    element.animate([offScreen[origin], onScreen], {duration: TRANSITION_MS, easing: 'ease-out'});
    return () => {
      const copy = createStaticCopy(element);
      element.after(copy);
      const animation = copy.animate([onScreen, offScreen[origin]], {
        duration: TRANSITION_MS,
        easing: 'ease-in',
      });
      animation.onfinish = () => copy.remove();
    };
  }, [scene, origin]);
}

function createStaticCopy(element: HTMLElement) {
  const copy = document.importNode(element, true);
  copy.inert = true;
  copy.ariaHidden = 'true';

  // Clear copied iframes. Otherwise, their pages would reload, and a payment page would start over.
  copy.querySelectorAll('iframe').forEach(frame => {
    frame.removeAttribute('src');
    frame.removeAttribute('srcdoc');
    frame.style.background = 'none';
  });

  // Scroll positions aren't copied. Restore them once the copy is in the document.
  const copiedElements = copy.querySelectorAll('*');
  const scrollPositions = [...element.querySelectorAll('*')].map(({scrollTop}, index) => ({
    scrollTop,
    index,
  }));
  requestAnimationFrame(() =>
    scrollPositions
      .filter(({scrollTop}) => scrollTop)
      .forEach(({scrollTop, index}) => (copiedElements[index]!.scrollTop = scrollTop)),
  );
  return copy;
}
