import {Touchable} from '../touchable';
import {chooseOne} from './chooseOne';
import type {PickerProps} from './types';

/** A field whose choices the system shows, the way it always does. */
export function Picker({title, choices, text, onChoose, cancelText, disabled, style, children}: PickerProps) {
  const open = async () => {
    const position = await chooseOne({title, choices, cancelText});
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
