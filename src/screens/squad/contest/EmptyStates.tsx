import {t, tSSR} from '@/i18n';
import {getLeagueNames, NoQuestions} from '@/screens/shared/NoQuestions';
import type {I18NType} from '@/utils';

const contestTexts = 'squad.unavailable.contest';
const sectionTexts = 'squad.unavailable.section';

/** Message for a contest without leagues. */
export const EmptySquadContest = ({title}: {title: string}) => (
  <NoQuestions title={t(`${contestTexts}.title`, {title})} text={t(`${contestTexts}.subtitle`)} />
);

type Props = {league: string; statistic?: string; statLabel?: I18NType};

/** Message for a league without statistics, or for a statistic without athletes. */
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
