import {useState} from 'react';

import {useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {useIsScreenInView} from '@/navigation';

import type {useFeeChoice} from './useFeeChoice';

/** Reads out what is wrong with the amount, what it may win, and that it has to be chosen again. */
export function useFeeAnnouncement(
  {isToChooseAgain, isPaying}: Pick<ReturnType<typeof useFeeChoice>, 'isToChooseAgain' | 'isPaying'>,
  ...texts: (string | false | undefined)[]
) {
  const current = [...texts, isToChooseAgain && t('pickSelection.review.chooseAgain')]
    .filter(Boolean)
    .join(' ');
  // Another page above holds back what is new, and makes nothing news again as it goes. So does a payment, which goes by
  // what was read out before the press.
  const [told, setTold] = useState('');
  if (useIsScreenInView() && !isPaying && told !== current) setTold(current);
  useScreenReaderAnnouncement(told);
}
