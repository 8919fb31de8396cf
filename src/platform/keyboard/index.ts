import type {KeyboardMetrics, TextInput} from 'react-native';

import {vendorService} from '../vendor';
import {openFor, subscribe} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics; startCoordinates?: KeyboardMetrics};

export type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /** iOS tells before the keyboard moves, Android afterwards. */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
  /** For what leads to a field without being one. */
  openFor(field: TextInput): void;
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribe('Show', listener),
  onHide: listener => subscribe('Hide', listener),
  openFor,
});
