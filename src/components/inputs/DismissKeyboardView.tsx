import type {ReactElement} from 'react';
import {Keyboard, TouchableWithoutFeedback} from 'react-native';

type Props = {
  children: ReactElement;
  /** Closes the keyboard. Web views need their own function, because the default only closes it for native fields. */
  onDismiss?: () => void;
};

/** Closes the keyboard when the player taps outside of the text fields. */
export const DismissKeyboardView = ({children, onDismiss = Keyboard.dismiss}: Props) => (
  <TouchableWithoutFeedback accessible={false} onPress={() => onDismiss()}>
    {children}
  </TouchableWithoutFeedback>
);
