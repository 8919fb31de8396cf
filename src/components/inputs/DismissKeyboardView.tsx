import type {ReactElement} from 'react';
import {Keyboard, TouchableWithoutFeedback} from 'react-native';

type Props = {
  children: ReactElement;
  /** Closes the keyboard. Set this for web views, where `Keyboard.dismiss` has no effect. */
  onDismiss?: () => void;
};

/** Closes the keyboard when the player taps outside of the text fields. */
export const DismissKeyboardView = ({children, onDismiss = Keyboard.dismiss}: Props) => (
  <TouchableWithoutFeedback accessible={false} onPress={() => onDismiss()}>
    {children}
  </TouchableWithoutFeedback>
);
