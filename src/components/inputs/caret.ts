import type {TextInput, TextInputChangeEvent} from 'react-native';

type Change = {nativeEvent: {selection?: {end: number}}};

/** Where the caret stands in the text that was just entered. */
export const caretAfter = (change: TextInputChangeEvent) => (change as Change).nativeEvent.selection?.end;

export const placeCaret = (field: TextInput, place: number) => field.setSelection(place, place);
