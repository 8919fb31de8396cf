import type {KeyboardMetrics} from 'react-native';

import {vendorService} from '../vendor';
import {subscribe} from './changes';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics; startCoordinates?: KeyboardMetrics};

export type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /** iOS tells before the keyboard moves, Android afterwards. */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribe('Show', listener),
  onHide: listener => subscribe('Hide', listener),
});
