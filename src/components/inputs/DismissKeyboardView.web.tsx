import type {ReactElement} from 'react';

/** Renders only its children, because browsers close the keyboard when the player taps outside of a text field. */
export const DismissKeyboardView = ({children}: {children: ReactElement; onDismiss?: () => void}) => children;
