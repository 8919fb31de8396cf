import {useEffect} from 'react';

import type {EverGreenSectionTypes} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import {t} from '@/i18n';
import {getLeagueNames, NoQuestions} from '@/screens/shared/NoQuestions';
import type {OpenEnum} from '@/services/records';

type Props = {
  league: OpenEnum<Leagues>;
  type: EverGreenSectionTypes;
  /** Its page is the one in sight. */
  isActive: boolean;
  /** Slides the bar of leagues in or out. */
  toggleHeader?: (isVisible: boolean) => void;
};

/** Stands in for a league's questions while there are none. */
export function EmptySection({league, type, isActive, toggleHeader}: Props) {
  // What fits on the screen can't be scrolled to bring the bar back.
  useEffect(() => {
    if (isActive) toggleHeader?.(true);
    // oxlint-disable-next-line react/exhaustive-deps -- only coming into sight counts, not another function
  }, [isActive]);

  const {label, name} = getLeagueNames(league);
  const unavailable = 'pickSelection.sectionTitles.unavailable';
  return (
    <NoQuestions
      title={t(`${unavailable}.title`, {league: label})}
      text={t(`${unavailable}.${type}`, {league: name})}
    />
  );
}
