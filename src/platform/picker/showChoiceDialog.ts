import {ActionSheetIOS} from 'react-native';

export type ChoiceDialog = {title: string; choices: string[]; cancelText: string};

/** Resolves to the index of the choice, or to undefined if the player cancels. */
export const showChoiceDialog = ({title, choices, cancelText}: ChoiceDialog) =>
  new Promise<number | undefined>(resolve =>
    ActionSheetIOS.showActionSheetWithOptions(
      {title, options: [...choices, cancelText], cancelButtonIndex: choices.length},
      index => resolve(index < choices.length ? index : undefined),
    ),
  );
