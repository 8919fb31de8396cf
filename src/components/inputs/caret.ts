import type {TextInput, TextInputChangeEvent} from 'react-native';

type Change = {nativeEvent: {selection?: {end: number}}};

/** Where the caret stands in the text that was just entered. */
export const getCaretPosition = (change: TextInputChangeEvent) =>
  (change as Change).nativeEvent.selection?.end;

/** Marks the text between two places. */
export const setInputSelection = (field: TextInput, from: number, to = from) => field.setSelection(from, to);
