import type {ReactElement} from 'react';

/** Browsers remove the focus from a text field when the user taps elsewhere. */
export const DismissKeyboardView = ({children}: {children: ReactElement; onDismiss?: () => void}) => children;
