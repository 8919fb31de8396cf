import {useAnnouncement} from '@/components';
import {t} from '@/i18n';
import {useIsScreenInView} from '@/navigation';

import type {useFeeChoice} from './useFeeChoice';

/** Reads out what is wrong with the amount, what it may win, and that it has to be chosen again. */
export function useFeeAnnouncement(
  {isToChooseAgain}: Pick<ReturnType<typeof useFeeChoice>, 'isToChooseAgain'>,
  ...texts: (string | false | undefined)[]
) {
  const told = [...texts, isToChooseAgain && t('pickSelection.review.chooseAgain')].filter(Boolean);
  useAnnouncement(useIsScreenInView() ? told.join(' ') : '');
}
