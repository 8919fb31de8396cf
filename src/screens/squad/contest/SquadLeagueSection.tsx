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
  /** Shows the buttons that select another statistic. */
  canChangeStatistic: boolean;
};

/** Shows the athletes who can be picked for the league's selected statistic. */
export function SquadLeagueSection({
  section: {league, statistics = []},
  contestId,
  leagueIndex,
  canChangeStatistic,
}: Props) {
  const dispatch = useAppDispatch();
  const activeIndex = useReduxSelector(selectSquadActiveStatistics({contestId}))[leagueIndex] ?? 0;
  return (
    <View style={styles.screen}>
      {canChangeStatistic && (
        <StatSelection
          statistics={statistics.map(({statistic: stat, title}) => ({stat, title}))}
          selectedStatIndex={activeIndex}
          onPress={statisticIndex => dispatch(setActiveLeagueStatistic({contestId, statisticIndex}))}
        />
      )}
      <PageSwitcher lazy page={activeIndex}>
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
            canChangeStatistic={canChangeStatistic}
          />
        ))}
      </PageSwitcher>
    </View>
  );
}
