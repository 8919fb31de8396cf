import {View} from 'react-native';

import {PageSwitcher} from '@/components';
import type {SquadSectionType} from '@/services/records';
import {selectSquadActiveStatistics, useAppDispatch, useReduxSelector} from '@/store';
import {setActiveLeagueStatistic} from '@/store/squad';

import {styles} from './SquadContest.styles';
import {SquadStatisticSection} from './SquadStatisticSection';
import {StatSelection} from './StatSelection';

type Props = {
  section: SquadSectionType;
  contestId: string;
  leagueIndex: number;
  /** Whether another league or statistic can be chosen. */
  hasChoice: boolean;
};

/** A league's statistics, a page each. */
export function SquadLeagueSection({
  section: {league, statistics = []},
  contestId,
  leagueIndex,
  hasChoice,
}: Props) {
  const dispatch = useAppDispatch();
  const active = useReduxSelector(selectSquadActiveStatistics({contestId}))[leagueIndex] ?? 0;
  return (
    <View style={styles.screen}>
      {hasChoice && (
        <StatSelection
          statistics={statistics.map(({statistic: stat, title}) => ({stat, title}))}
          selectedStatIndex={active}
          onPress={statisticIndex => dispatch(setActiveLeagueStatistic({contestId, statisticIndex}))}
        />
      )}
      <PageSwitcher lazy page={active}>
        {statistics.map(({statistic, title, questions, gameFilters, explainer}) => (
          <SquadStatisticSection
            key={statistic}
            league={league}
            statistic={statistic}
            contestId={contestId}
            questions={questions}
            gameFilters={gameFilters}
            explainer={explainer}
            statLabel={title}
            hasChoice={hasChoice}
          />
        ))}
      </PageSwitcher>
    </View>
  );
}
