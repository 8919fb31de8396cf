import {ActionSheetIOS} from 'react-native';

export type ChoiceDialog = {title: string; choices: string[]; cancelText: string};

/** Resolves to the position of the choice, or to nothing when the player leaves it. */
export const showChoiceDialog = ({title, choices, cancelText}: ChoiceDialog) =>
  new Promise<number | undefined>(resolve =>
    ActionSheetIOS.showActionSheetWithOptions(
      {title, options: [...choices, cancelText], cancelButtonIndex: choices.length},
      position => resolve(position < choices.length ? position : undefined),
    ),
  );
