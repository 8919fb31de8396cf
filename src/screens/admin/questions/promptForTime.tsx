import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation';

import {TimePicker} from './TimePicker';

type Question = {title: string; initial: Date; onChoose: (time: Date) => void};

/** Asks for a day and a time still to come, alike on phones and in browsers. */
export function promptForTime({title, initial, onChoose}: Question) {
  let chosen = initial;
  showPopup({
    title,
    children: <TimePicker initial={initial} onChange={time => (chosen = time)} />,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: 'CANCEL'},
      {
        type: ButtonTypes.PRIMARY,
        text: 'SET TIME',
        useControlledDisabledState: true,
        onPress: () => onChoose(chosen),
      },
    ],
  });
}
