import {Touchable} from '../touchable';
import {showChoiceDialog} from './showChoiceDialog';
import type {PickerProps} from './types';

/** A field whose choices the system shows, the way it always does. */
export function Picker({title, choices, text, onChoose, cancelText, disabled, style, children}: PickerProps) {
  const open = async () => {
    const position = await showChoiceDialog({title, choices, cancelText});
    if (position !== undefined) onChoose(position);
  };
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityValue={{text}}
      disabled={disabled}
      onPress={open}
      style={style}
    >
      {children}
    </Touchable>
  );
}
