import {TurboModuleRegistry, type TurboModule} from 'react-native';

import type {ChoiceDialog} from './showChoiceDialog';

/** The part of React Native's dialogs that its `Alert` doesn't offer: a list to choose from. */
type Dialogs = TurboModule & {
  showAlert(
    dialog: {title: string; items: string[]; cancelable: true},
    onError: (error: string) => void,
    onAction: (action: 'buttonClicked' | 'dismissed', position?: number) => void,
  ): void;
};

export const showChoiceDialog = ({title, choices}: ChoiceDialog) =>
  new Promise<number | undefined>(resolve =>
    TurboModuleRegistry.getEnforcing<Dialogs>('DialogManagerAndroid').showAlert(
      {title, items: choices, cancelable: true},
      () => resolve(undefined),
      (_, position) => resolve(position),
    ),
  );
