import type {ReactElement} from 'react';

/** A browser takes the focus from a field by itself when something else is tapped. */
export const DismissKeyboardView = ({children}: {children: ReactElement; onDismiss?: () => void}) => children;
