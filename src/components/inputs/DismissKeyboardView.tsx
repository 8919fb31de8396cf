import type {ReactElement} from 'react';
import {Keyboard, TouchableWithoutFeedback} from 'react-native';

/** A tap beside the fields closes the keyboard. */
export const DismissKeyboardView = ({children}: {children: ReactElement}) => (
  <TouchableWithoutFeedback accessible={false} onPress={() => Keyboard.dismiss()}>
    {children}
  </TouchableWithoutFeedback>
);
