import {useLayoutEffect, type RefObject} from 'react';

export type Entrance = 'fromBelow' | 'fromTheSide';

export const TRANSITION_MS = 220;

const offScreen: Record<Entrance, Keyframe> = {
  fromBelow: {transform: 'translateY(100%)'},
  fromTheSide: {transform: 'translateX(100%)'},
};
const inPlace: Keyframe = {transform: 'none'};

/** Moves a scene in when it appears, and a picture of it out when it goes. */
export function useEntrance(scene: RefObject<HTMLElement | null>, entrance: Entrance | undefined) {
  useLayoutEffect(() => {
    const element = scene.current;
    if (!element || !entrance || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    element.animate([offScreen[entrance], inPlace], {duration: TRANSITION_MS, easing: 'ease-out'});
    return () => {
      const picture = pictureOf(element);
      element.after(picture);
      const leaving = picture.animate([inPlace, offScreen[entrance]], {
        duration: TRANSITION_MS,
        easing: 'ease-in',
      });
      leaving.onfinish = () => picture.remove();
    };
  }, [scene, entrance]);
}

function pictureOf(element: HTMLElement) {
  const picture = document.importNode(element, true);
  picture.inert = true;
  picture.ariaHidden = 'true';
  // A copied frame would load its page once more, and that of a payment provider begin anew.
  picture.querySelectorAll('iframe').forEach(frame => {
    frame.removeAttribute('src');
    frame.removeAttribute('srcdoc');
    frame.style.background = 'none';
  });
  // A copy stands at the top of its lists, which would be seen as a jump.
  const copies = picture.querySelectorAll('*');
  const scrolled = [...element.querySelectorAll('*')].map(({scrollTop}, index) => ({scrollTop, index}));
  requestAnimationFrame(() =>
    scrolled
      .filter(({scrollTop}) => scrollTop)
      .forEach(({scrollTop, index}) => (copies[index]!.scrollTop = scrollTop)),
  );
  return picture;
}
