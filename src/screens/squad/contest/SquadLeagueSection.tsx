import {View} from 'react-native';

import {Pager} from '@/components';
import type {SquadSectionType} from '@/services/records';
import {
  selectHasMadeSquadSelection,
  selectSquadActiveStatistics,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import {setActiveLeagueStatistic} from '@/store/squad';

import {themedStyles} from './SquadContest.styles';
import {SquadStatisticSection} from './SquadStatisticSection';
import {StatSelection} from './StatSelection';

const {styles} = themedStyles;

type Props = {section: SquadSectionType; contestId: string; leagueIndex: number};

/** A league's statistics, a page each. While there is a squad it belongs to one of them, so nothing else is offered. */
export function SquadLeagueSection({section: {league, statistics = []}, contestId, leagueIndex}: Props) {
  const dispatch = useAppDispatch();
  const hasPicks = useReduxSelector(selectHasMadeSquadSelection({contestId}));
  const active = useReduxSelector(selectSquadActiveStatistics({contestId}))[leagueIndex] ?? 0;
  return (
    <View style={styles.screen}>
      {!hasPicks && (
        <StatSelection
          statistics={statistics.map(({statistic: stat, title}) => ({stat, title}))}
          selectedStatIndex={active}
          onPress={statisticIndex => dispatch(setActiveLeagueStatistic({contestId, statisticIndex}))}
        />
      )}
      <Pager lazy page={active}>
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
          />
        ))}
      </Pager>
    </View>
  );
}
