import type {ChangeEvent} from 'react';

/** Change events of browsers have no `selection`, so read the caret position from the field. */
export const getCaretPosition = ({target}: ChangeEvent<HTMLInputElement>) => target.selectionEnd ?? undefined;

export const setInputSelection = (field: HTMLInputElement, start: number, end = start) =>
  field.setSelectionRange(start, end);
