import type {ChangeEvent} from 'react';

/** A browser tells only the field itself. */
export const getCaretPosition = ({target}: ChangeEvent<HTMLInputElement>) => target.selectionEnd ?? undefined;

export const setInputSelection = (field: HTMLInputElement, from: number, to = from) =>
  field.setSelectionRange(from, to);
