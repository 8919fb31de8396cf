import type {KeyboardMetrics, TextInput} from 'react-native';

import {vendorService} from '../vendor';
import {isOpen, subscribe} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics};

export type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /** iOS tells before the keyboard moves, Android afterwards. */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
  /** Browsers only know whether something can be typed. */
  isOpen(): boolean;
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribe('Show', listener),
  onHide: listener => subscribe('Hide', listener),
  isOpen,
});

/**
 * For what leads to a field without being one. A field keeps its focus when the player puts Android's keyboard away, and
 * to give it once more does nothing.
 */
export function focusInput(field: TextInput | null) {
  if (field?.isFocused() && !keyboard.isOpen()) field.blur();
  field?.focus();
}
