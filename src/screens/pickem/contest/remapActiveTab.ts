import type {LeagueTab} from '@/components';
import {PeriodClassifiers} from '@/constants/sports';

/**
 * Returns the new index of the player's tab after the tabs have changed. Looks for the tab with the same league and
 * period, and for the full-game tab of the league. If both exist, the later one wins. If the league is gone, returns 0.
 */
export function remapActiveTab({
  previousTabs,
  newTabs,
  activeTab,
}: {
  previousTabs: LeagueTab[];
  newTabs: LeagueTab[];
  activeTab: number;
}) {
  const tab = previousTabs[activeTab] ?? newTabs[activeTab];
  const findLeagueTab = (period?: string) =>
    newTabs.findIndex(({league, periodClassifier}) => league === tab?.league && periodClassifier === period);
  return Math.max(0, findLeagueTab(tab?.periodClassifier), findLeagueTab(PeriodClassifiers.fullGame));
}
