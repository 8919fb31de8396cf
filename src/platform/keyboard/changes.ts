import {Keyboard, Platform} from 'react-native';

import type {Listener} from '.';

export function subscribe(change: 'Show' | 'Hide', listener: Listener) {
  const moment = Platform.OS === 'ios' ? 'Will' : 'Did';
  const subscription = Keyboard.addListener(`keyboard${moment}${change}`, listener);
  return () => subscription.remove();
}

export const isOpen = () => Keyboard.isVisible();
