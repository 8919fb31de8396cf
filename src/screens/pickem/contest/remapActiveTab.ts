import type {LeagueTab} from '@/components';
import {PeriodClassifiers} from '@/constants/sports';

/**
 * Where the player's tab stands after the tabs have changed. Of that tab and its league's whole games the one further
 * on wins, and the first tab when the league is gone.
 */
export function remapActiveTab({
  before,
  after,
  active,
}: {
  before: LeagueTab[];
  after: LeagueTab[];
  active: number;
}) {
  const tab = before[active] ?? after[active];
  const find = (period?: string) =>
    after.findIndex(({league, periodClassifier}) => league === tab?.league && periodClassifier === period);
  return Math.max(0, find(tab?.periodClassifier), find(PeriodClassifiers.fullGame));
}
