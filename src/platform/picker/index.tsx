/*
 * Renders the field as a button that awaits `showChoiceDialog` and passes the chosen index to
 * `onChoose`. The dialog marks no current choice, so `selectedIndex` isn't used here.
 */
import {Touchable} from '../touchable';
import {showChoiceDialog} from './showChoiceDialog';
import type {PickerProps} from './types';

/** Opens a native list of choices when the player taps `children`. */
export function Picker({title, choices, text, onChoose, cancelText, disabled, style, children}: PickerProps) {
  const open = async () => {
    const index = await showChoiceDialog({title, choices, cancelText});
    // Compare with undefined, because index 0, the first choice, is falsy.
    if (index !== undefined) onChoose(index);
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
