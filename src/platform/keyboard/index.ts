import {Keyboard, Platform, type KeyboardEvent, type KeyboardMetrics} from 'react-native';

import {vendorService} from '../vendor';

export type KeyboardChange = {endCoordinates?: KeyboardMetrics; startCoordinates?: KeyboardMetrics};

type Listener = (change: KeyboardChange) => void;

export interface OnScreenKeyboard {
  /** iOS tells before the keyboard moves, Android afterwards. */
  onShow(listener: Listener): () => void;
  onHide(listener: Listener): () => void;
}

function subscribe(change: 'Show' | 'Hide', listener: (event: KeyboardEvent) => void) {
  const moment = Platform.OS === 'ios' ? 'Will' : 'Did';
  const subscription = Keyboard.addListener(`keyboard${moment}${change}`, listener);
  return () => subscription.remove();
}

export const keyboard = vendorService<OnScreenKeyboard>('keyboard', {
  onShow: listener => subscribe('Show', listener),
  onHide: listener => subscribe('Hide', listener),
});
