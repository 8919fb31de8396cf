import type {Listener} from '.';

const isTextField = (target: unknown) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/**
 * Browsers don't report when the keyboard opens or closes. `Hide` listeners are called when focus leaves a text field,
 * and `Show` listeners are never called.
 */
export function subscribeToKeyboard(change: 'Show' | 'Hide', listener: Listener) {
  if (change === 'Show') return () => {};
  // Wait until the tap that moved focus has been handled, as on iOS and Android.
  const handleFocusOut = ({relatedTarget}: FocusEvent) => {
    if (!isTextField(relatedTarget)) setTimeout(() => listener({}));
  };
  document.addEventListener('focusout', handleFocusOut);
  return () => document.removeEventListener('focusout', handleFocusOut);
}

export const isKeyboardOpen = () => isTextField(document.activeElement);
