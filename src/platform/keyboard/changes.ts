/*
 * Passes React Native's keyboard events to listeners and reports whether the keyboard is open.
 */
import {Keyboard, Platform} from 'react-native';

import type {Listener} from '.';

export function subscribeToKeyboard(change: 'Show' | 'Hide', listener: Listener) {
  // Android doesn't emit `keyboardWillShow` and `keyboardWillHide`.
  const phase = Platform.OS === 'ios' ? 'Will' : 'Did';
  // `Show` becomes `keyboardWillShow` on iOS and `keyboardDidShow` on Android.
  const subscription = Keyboard.addListener(`keyboard${phase}${change}`, listener);
  return () => subscription.remove();
}

export const isKeyboardOpen = () => Keyboard.isVisible();
