import {ActionSheetIOS} from 'react-native';

export type Question = {title: string; choices: string[]; cancelText: string};

/** Resolves to the position of the choice, or to nothing when the player leaves it. */
export const chooseOne = ({title, choices, cancelText}: Question) =>
  new Promise<number | undefined>(resolve =>
    ActionSheetIOS.showActionSheetWithOptions(
      {title, options: [...choices, cancelText], cancelButtonIndex: choices.length},
      position => resolve(position < choices.length ? position : undefined),
    ),
  );
