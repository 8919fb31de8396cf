import {createContext} from 'react';

/** Closes the popup that contains the component. Returns false if it's already closing. Undefined outside of popups. */
export const PopupDismissContext = createContext<(() => boolean) | undefined>(undefined);

/** Lets the content of a popup disable those of its buttons that set `useControlledDisabledState`. */
export const PopupButtonDisableContext = createContext<{
  disabled: boolean;
  setDisabled: (disabled: boolean) => void;
}>({disabled: false, setDisabled: () => {}});
