import {t, tSSR} from '@/i18n';
import {getLeagueNames, NoQuestions} from '@/screens/shared/NoQuestions';
import type {I18NType} from '@/utils';

const contestTexts = 'squad.unavailable.contest';
const sectionTexts = 'squad.unavailable.section';

/** Replaces the leagues in a contest that has none. */
export const EmptySquadContest = ({title}: {title: string}) => (
  <NoQuestions title={t(`${contestTexts}.title`, {title})} text={t(`${contestTexts}.subtitle`)} />
);

type Props = {league: string; statistic?: string; statLabel?: I18NType};

/** Replaces the content of a league without statistics, or the list of a statistic without athletes. */
export function EmptySection({league, statistic, statLabel}: Props) {
  const {label, name} = getLeagueNames(league);
  const statText = statLabel && tSSR(statLabel);
  const titleKey = statistic ? 'statisticTitle' : 'title';
  const subtitleKey = statistic ? 'statisticSubtitle' : 'subtitle';
  return (
    <NoQuestions
      title={t(`${sectionTexts}.${titleKey}`, {league: label, statLabel: statText})}
      text={t(`${sectionTexts}.${subtitleKey}`, {league: name, statLabel: statText})}
    />
  );
}
