import type {ChangeEvent} from 'react';

/** Reads the caret position from the field, because browser events don't include it. */
export const getCaretPosition = ({target}: ChangeEvent<HTMLInputElement>) => target.selectionEnd ?? undefined;

export const setInputSelection = (field: HTMLInputElement, start: number, end = start) =>
  field.setSelectionRange(start, end);
