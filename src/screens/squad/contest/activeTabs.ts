import {LeagueStatus} from '@/constants/schema';
import type {SquadSectionType} from '@/services/records';

/** Where the player stands in a contest. */
export type ActiveSquadTabs = {
  league: number;
  /** By league, the statistic that was chosen there. */
  statistics: {[league: number]: number};
};

/** The league and the statistic that a link names, if both can be played. */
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
 * The same place after the contest has changed: leagues and statistics come, go and move. What is gone gives way to
 * the first.
 */
export function remapActiveTabs(
  before: SquadSectionType[],
  after: SquadSectionType[],
  {league, statistics}: ActiveSquadTabs,
): ActiveSquadTabs {
  const positionOf = (sections: SquadSectionType[], name?: string) =>
    sections.findIndex(section => section.league === name);
  const statisticIn = (section: SquadSectionType) => {
    const old = positionOf(before, section.league);
    const chosen = before[old]?.statistics?.[statistics[old] ?? 0]?.statistic;
    return Math.max(0, section.statistics?.findIndex(({statistic}) => statistic === chosen) ?? 0);
  };
  return {
    league: Math.max(0, positionOf(after, before[league]?.league)),
    statistics: Object.fromEntries(after.map((section, index) => [index, statisticIn(section)])),
  };
}
