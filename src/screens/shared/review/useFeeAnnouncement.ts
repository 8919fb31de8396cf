import {useState} from 'react';

import {useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {useIsScreenInView} from '@/navigation';

import type {useFeeChoice} from './useFeeChoice';

/** Announces `texts` to screen readers. Also asks the player to choose a fee again if new prices have cleared it. */
export function useFeeAnnouncement(
  {mustChooseAgain, isPaying}: Pick<ReturnType<typeof useFeeChoice>, 'mustChooseAgain' | 'isPaying'>,
  ...texts: (string | false | undefined)[]
) {
  const currentText = [...texts, mustChooseAgain && t('pickSelection.review.chooseAgain')]
    .filter(Boolean)
    .join(' ');
  // Keep the last announcement while the screen is covered or a payment is in progress. Otherwise, screen readers would
  // repeat it afterward.
  const [announcedText, setAnnouncedText] = useState('');
  const canAnnounce = useIsScreenInView() && !isPaying;
  if (canAnnounce && announcedText !== currentText) setAnnouncedText(currentText);
  useScreenReaderAnnouncement(announcedText);
}
