import {LeagueStatus} from '@/constants/schema';
import type {SquadSectionType} from '@/services/records';

export type ActiveSquadTabs = {
  /** Index of the selected league. */
  league: number;
  /** Index of the selected statistic in each league, by league index. */
  statistics: {[league: number]: number};
};

/** Returns the tab indexes of a league and statistic, or undefined if either is missing or the league is inactive. */
export function findSquadTab(
  sections: SquadSectionType[],
  {league, statistic}: {league?: string; statistic?: string},
) {
  if (!league || !statistic) return undefined;
  const leagueIndex = sections.findIndex(
    section => section.league === league && section.status === LeagueStatus.active,
  );
  const statistics = sections[leagueIndex]?.statistics ?? [];
  const statisticIndex = statistics.findIndex(each => each.statistic === statistic);
  return statisticIndex < 0 ? undefined : {leagueIndex, statisticIndex};
}

/**
 * Returns the new indexes of the selected tabs after a refetch. If a selected tab was removed, selects the first one.
 */
export function remapActiveTabs(
  oldSections: SquadSectionType[],
  newSections: SquadSectionType[],
  activeTabs: ActiveSquadTabs,
): ActiveSquadTabs {
  const findLeagueIndex = (sections: SquadSectionType[], league?: string) =>
    sections.findIndex(section => section.league === league);

  const getStatisticIndex = ({league, statistics = []}: SquadSectionType) => {
    const oldLeagueIndex = findLeagueIndex(oldSections, league);
    const oldStatisticIndex = activeTabs.statistics[oldLeagueIndex] ?? 0;
    const selected = oldSections[oldLeagueIndex]?.statistics?.[oldStatisticIndex]?.statistic;
    return Math.max(
      0,
      statistics.findIndex(({statistic}) => statistic === selected),
    );
  };

  const selectedLeague = oldSections[activeTabs.league]?.league;
  return {
    league: Math.max(0, findLeagueIndex(newSections, selectedLeague)),
    statistics: Object.fromEntries(newSections.map((section, index) => [index, getStatisticIndex(section)])),
  };
}
