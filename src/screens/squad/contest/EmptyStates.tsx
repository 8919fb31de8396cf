import {t, tSSR} from '@/i18n';
import {getLeagueNames, NoQuestions} from '@/screens/shared/NoQuestions';
import type {I18NType} from '@/utils';

const ofContest = 'squad.unavailable.contest';
const ofSection = 'squad.unavailable.section';

/** A contest without leagues. */
export const EmptySquadContest = ({title}: {title: string}) => (
  <NoQuestions title={t(`${ofContest}.title`, {title})} text={t(`${ofContest}.subtitle`)} />
);

type Props = {league: string; statistic?: string; statLabel?: I18NType};

/** A league without statistics, or a statistic without players. */
export function EmptySection({league, statistic, statLabel}: Props) {
  const {label, name} = getLeagueNames(league);
  const statText = statLabel && tSSR(statLabel);
  const [title, subtitle] = statistic
    ? (['statisticTitle', 'statisticSubtitle'] as const)
    : (['title', 'subtitle'] as const);
  return (
    <NoQuestions
      title={t(`${ofSection}.${title}`, {league: label, statLabel: statText})}
      text={t(`${ofSection}.${subtitle}`, {league: name, statLabel: statText})}
    />
  );
}
