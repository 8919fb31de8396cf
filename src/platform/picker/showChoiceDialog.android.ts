/*
 * Shows the choices in Android's native dialog and turns its callbacks into a promise.
 */
import {TurboModuleRegistry, type TurboModule} from 'react-native';

import type {ChoiceDialog} from './showChoiceDialog';

/** React Native's native dialog module. `Alert` doesn't expose its lists of choices. */
type DialogManager = TurboModule & {
  showAlert(
    dialog: {title: string; items: string[]; cancelable: true},
    onError: (error: string) => void,
    onAction: (action: 'buttonClicked' | 'dismissed', index?: number) => void,
  ): void;
};

/**
 * Ignores `cancelText`, because the dialog has no cancel button and closes when the player
 * dismisses it. A dismissal passes no index, so it resolves to undefined, as does an error. If the
 * native module is missing, `getEnforcing` throws inside the executor, which rejects the promise.
 */
export const showChoiceDialog = ({title, choices}: ChoiceDialog) =>
  new Promise<number | undefined>(resolve =>
    TurboModuleRegistry.getEnforcing<DialogManager>('DialogManagerAndroid').showAlert(
      {title, items: choices, cancelable: true},
      () => resolve(undefined),
      (_, index) => resolve(index),
    ),
  );
