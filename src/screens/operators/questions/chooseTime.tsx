import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation';

import {TimeChoice} from './TimeChoice';

type Question = {title: string; initial: Date; onChoose: (time: Date) => void};

/** Asks for a day and a time still to come, alike on phones and in browsers. */
export function chooseTime({title, initial, onChoose}: Question) {
  let chosen = initial;
  showPopup({
    title,
    children: <TimeChoice initial={initial} onChange={time => (chosen = time)} />,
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
