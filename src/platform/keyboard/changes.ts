import {Keyboard, Platform, type TextInput} from 'react-native';

import type {Listener} from '.';

export function subscribe(change: 'Show' | 'Hide', listener: Listener) {
  const moment = Platform.OS === 'ios' ? 'Will' : 'Did';
  const subscription = Keyboard.addListener(`keyboard${moment}${change}`, listener);
  return () => subscription.remove();
}

/** A field keeps its focus when the player puts Android's keyboard away, and to give it once more does nothing. */
export function openFor(field: TextInput) {
  if (field.isFocused() && !Keyboard.isVisible()) field.blur();
  field.focus();
}
