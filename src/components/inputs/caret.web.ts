import type {ChangeEvent} from 'react';

/** A browser tells only the field itself. */
export const caretAfter = ({target}: ChangeEvent<HTMLInputElement>) => target.selectionEnd ?? undefined;

export const placeCaret = (field: HTMLInputElement, from: number, to = from) =>
  field.setSelectionRange(from, to);
