import type {Listener} from '.';

const isTextField = (target: unknown) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** Browsers don't report their keyboard. Instead, `Hide` listeners are called when text fields lose the focus. */
export function subscribeToKeyboard(change: 'Show' | 'Hide', listener: Listener) {
  if (change === 'Show') return () => {};
  // Calls the listener after the handlers of the tap that has moved the focus, as on iOS and Android.
  const handleFocusOut = ({relatedTarget}: FocusEvent) => {
    if (!isTextField(relatedTarget)) setTimeout(() => listener({}));
  };
  document.addEventListener('focusout', handleFocusOut);
  return () => document.removeEventListener('focusout', handleFocusOut);
}

export const isKeyboardOpen = () => isTextField(document.activeElement);
