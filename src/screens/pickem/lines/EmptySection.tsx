import {useEffect} from 'react';
import {View} from 'react-native';

import {NoQuestionsIcon, Text} from '@/components';
import type {EverGreenSectionTypes} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import {t} from '@/i18n';
import type {Open} from '@/services/records';
import {scaledWidth} from '@/theme';

import {themedStyles} from './sections.styles';

const {styles} = themedStyles;

type Props = {
  league: Open<Leagues>;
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

  const named = (texts: string, name: string) =>
    t([`pickSelection.${texts}.${league}`, `pickSelection.${texts}.default`], {league: name});
  const label = named('leagueLabel', league);
  const unavailable = 'pickSelection.sectionTitles.unavailable';
  return (
    <View style={styles.emptySection}>
      <NoQuestionsIcon width={scaledWidth(327)} />
      <Text style={styles.emptyTitle}>{t(`${unavailable}.title`, {league: label})}</Text>
      <Text style={styles.emptyText}>
        {t(`${unavailable}.${type}`, {league: named('leagueText', label)})}
      </Text>
    </View>
  );
}
