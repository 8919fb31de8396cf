import type {KeyboardMetrics} from 'react-native';

import {vendorService} from '../vendor';
import {isOpen, subscribe} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics; startCoordinates?: KeyboardMetrics};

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
