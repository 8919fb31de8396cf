import type {Listener} from '.';

const isField = (target: unknown) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** Browsers don't tell of their keyboards, but who leaves a field is done with typing. */
export function subscribe(change: 'Show' | 'Hide', listener: Listener) {
  if (change === 'Show') return () => {};
  // What the player did to leave it comes first, as on phones.
  const onLeave = ({relatedTarget}: FocusEvent) => {
    if (!isField(relatedTarget)) setTimeout(() => listener({}));
  };
  document.addEventListener('focusout', onLeave);
  return () => document.removeEventListener('focusout', onLeave);
}

export const isOpen = () => isField(document.activeElement);
