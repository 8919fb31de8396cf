import type {KeyboardMetrics, TextInput} from 'react-native';

import {vendorService} from '../vendor';
import {isKeyboardOpen, subscribeToKeyboard} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics};

export type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /**
   * On iOS, calls the listener before the keyboard moves. On Android, calls it afterwards. Never called in browsers.
   */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
  /** In browsers, returns whether a text field has the focus. */
  isOpen(): boolean;
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribeToKeyboard('Show', listener),
  onHide: listener => subscribeToKeyboard('Hide', listener),
  isOpen: isKeyboardOpen,
});

/**
 * Focuses a text field and opens the keyboard, for example when the player taps the field's label. On Android, a field
 * keeps the focus when the player closes the keyboard, and `focus()` does nothing then. So the field has to lose the
 * focus first.
 */
export function focusInput(field: TextInput | null) {
  if (field?.isFocused() && !keyboard.isOpen()) field.blur();
  field?.focus();
}
