import {useEffect} from 'react';

import type {EverGreenSectionTypes} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import {t} from '@/i18n';
import {getLeagueNames, NoQuestions} from '@/screens/shared/NoQuestions';
import type {OpenEnum} from '@/services/records';

type Props = {
  league: OpenEnum<Leagues>;
  type: EverGreenSectionTypes;
  /** Whether the league's tab is selected. */
  isActive: boolean;
  /** Shows or hides the league tab bar. */
  toggleHeader?: (isVisible: boolean) => void;
};

/** Message for a league without questions. */
export function EmptySection({league, type, isActive, toggleHeader}: Props) {
  // Show the tab bar, because the player can't scroll up to reveal it on an empty page.
  useEffect(() => {
    if (isActive) toggleHeader?.(true);
    // oxlint-disable-next-line react/exhaustive-deps -- runs when the tab is selected, not when `toggleHeader` changes
  }, [isActive]);

  const {label, name} = getLeagueNames(league);
  const translations = 'pickSelection.sectionTitles.unavailable';
  return (
    <NoQuestions
      title={t(`${translations}.title`, {league: label})}
      text={t(`${translations}.${type}`, {league: name})}
    />
  );
}
