import {createContext} from 'react';

/** Closes the popup that the caller is drawn in, if it is in one. False when it was closing already. */
export const PopupDismissContext = createContext<(() => boolean) | undefined>(undefined);

/** The flag that a popup's content shares with those of its buttons that wait for it. */
export const PopupButtonDisableContext = createContext<{
  disabled: boolean;
  setDisabled: (disabled: boolean) => void;
}>({disabled: false, setDisabled: () => {}});
