import type {ReactElement} from 'react';

/** Browsers close the keyboard automatically when the player taps outside of a text field. */
export const DismissKeyboardView = ({children}: {children: ReactElement; onDismiss?: () => void}) => children;
