/*
 * Shows a time picker in a popup and passes the picked time to the caller only through the SET
 * TIME button.
 */
import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation';

import {TimePicker} from './TimePicker';

type Prompt = {
  title: string;
  initialTime: Date;
  onConfirm: (time: Date) => void;
};

/** Opens a popup that asks the operator for a future date and time. */
export function promptForTime({title, initialTime, onConfirm}: Prompt) {
  // Starts at the initial time, so confirming before the picker reports a change still gives
  // `onConfirm` a valid starting value.
  let selectedTime = initialTime;
  const handleChange = (time: Date) => {
    selectedTime = time;
  };
  showPopup({
    title,
    children: <TimePicker initialTime={initialTime} onChange={handleChange} />,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: 'CANCEL'},
      {
        type: ButtonTypes.PRIMARY,
        text: 'SET TIME',
        useControlledDisabledState: true,
        onPress: () => onConfirm(selectedTime),
      },
    ],
  });
}
