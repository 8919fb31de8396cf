import {createContext} from 'react';

/** Closes the surrounding popup. Returns false if it's already closing. Undefined outside of popups. */
export const PopupDismissContext = createContext<(() => boolean) | undefined>(undefined);

/** Lets a popup's content disable the popup's buttons. Only affects buttons with `useControlledDisabledState`. */
export const PopupButtonDisableContext = createContext<{
  disabled: boolean;
  setDisabled: (disabled: boolean) => void;
}>({disabled: false, setDisabled: () => {}});
