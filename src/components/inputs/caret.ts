import type {TextInput, TextInputChangeEvent} from 'react-native';

/** React Native's type for change events is missing `selection`. */
type EventWithSelection = {nativeEvent: {selection?: {end: number}}};

/** Returns the caret position after the change. */
export const getCaretPosition = (event: TextInputChangeEvent) =>
  (event as EventWithSelection).nativeEvent.selection?.end;

/** Selects the text from `start` to `end`. Without `end`, moves the caret to `start`. */
export const setInputSelection = (field: TextInput, start: number, end = start) =>
  field.setSelection(start, end);
