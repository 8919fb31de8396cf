import type {ReactElement} from 'react';
import {Keyboard, TouchableWithoutFeedback} from 'react-native';

type Props = {
  children: ReactElement;
  /** Also closes one that a web page's field has opened, which phones leave to the page. */
  onDismiss?: () => void;
};

/** A tap beside the fields closes the keyboard. */
export const DismissKeyboardView = ({children, onDismiss = Keyboard.dismiss}: Props) => (
  <TouchableWithoutFeedback accessible={false} onPress={() => onDismiss()}>
    {children}
  </TouchableWithoutFeedback>
);
