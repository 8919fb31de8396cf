import type {TextInput, TextInputChangeEvent} from 'react-native';

/** React Native's types lack the `selection` that change events contain. */
type EventWithSelection = {nativeEvent: {selection?: {end: number}}};

/** Returns the caret position in the text that the player just entered. */
export const getCaretPosition = (event: TextInputChangeEvent) =>
  (event as EventWithSelection).nativeEvent.selection?.end;

/** Selects the text between two positions. With one position, it moves the caret there. */
export const setInputSelection = (field: TextInput, start: number, end = start) =>
  field.setSelection(start, end);
