import type {KeyboardMetrics, TextInput} from 'react-native';

import {vendorService} from '../vendor';
import {isKeyboardOpen, subscribeToKeyboard} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics};

export type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /** Calls the listener before the keyboard opens on iOS, after it has opened on Android, and never in browsers. */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
  /** In browsers, returns whether a text field has focus. */
  isOpen(): boolean;
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribeToKeyboard('Show', listener),
  onHide: listener => subscribeToKeyboard('Hide', listener),
  isOpen: isKeyboardOpen,
});

/** Focuses a text field and opens the keyboard, for example when the player taps the field's label. */
export function focusInput(field: TextInput | null) {
  // On Android, a field stays focused when the player closes the keyboard, and `focus()` then does nothing.
  if (field?.isFocused() && !keyboard.isOpen()) field.blur();
  field?.focus();
}
