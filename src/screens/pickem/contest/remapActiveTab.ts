import type {LeagueTab} from '@/components';
import {PeriodClassifiers} from '@/constants/sports';

/** Returns the index of the selected tab in `newTabs`, or 0 if its league is gone. */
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
  // If the league also has a full-game tab, select the later of the two tabs.
  return Math.max(0, findLeagueTab(tab?.periodClassifier), findLeagueTab(PeriodClassifiers.fullGame));
}
