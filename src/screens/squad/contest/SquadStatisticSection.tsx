import {memo, useCallback, useMemo, useRef} from 'react';
import {View} from 'react-native';

import {GameFilters, LongList, QuestionsSearchBar, SearchEmpty, Text, type LongListRef} from '@/components';
import {ContestRenderTypes} from '@/constants/schema';
import {tSSR} from '@/i18n';
import {useRerenderOnResize} from '@/platform/dimensions';
import {filterQuestions, useQuestionFilters} from '@/screens/shared/questionFilters';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import type {GameFilter, SquadQuestion} from '@/services/records';
import {selectShowAdminFeatures, useReduxSelector} from '@/store';
import type {I18NType} from '@/utils';

import {QuestionManagement} from '../admin/QuestionManagement';
import {SelectableSquadQuestion} from '../picks/SelectableSquadQuestion';
import {EmptySection} from './EmptyStates';
import {styles} from './SquadContest.styles';

type Props = {
  league: string;
  statistic: string;
  contestId: string;
  questions?: SquadQuestion[];
  gameFilters?: GameFilter[];
  explainer?: I18NType;
  statLabel: I18NType;
  hasChoice: boolean;
};

const emptyList: never[] = [];

/** The players of one statistic, whom the player narrows down to games or searches. */
export const SquadStatisticSection = memo(function SquadStatisticSection({
  league,
  statistic,
  contestId,
  questions = emptyList,
  gameFilters = emptyList,
  explainer,
  statLabel,
  hasChoice,
}: Props) {
  useRerenderOnResize();
  const narrowing = useQuestionFilters(gameFilters);
  const {searchTerm, selectedFilters, setSearchTerm, setDisableGames} = narrowing;
  // What stands above the players comes and goes with it and the games: no second tap is meant for the search.
  const isMoving = useHasJustChanged(`${hasChoice} ${selectedFilters.size > 0}`);
  const rows = useMemo(
    () => filterQuestions(questions, {selectedFilters, searchTerm}),
    [questions, selectedFilters, searchTerm],
  );
  const isManaged = useReduxSelector(selectShowAdminFeatures);
  const renderRow = useCallback(
    (question: SquadQuestion) => (
      <View style={styles.row}>
        <SelectableSquadQuestion question={question} contestId={contestId} />
        {isManaged && (
          <QuestionManagement
            key={question._id}
            question={question}
            statLabel={statLabel}
            contestRenderType={ContestRenderTypes.squad}
          />
        )}
      </View>
    ),
    [contestId, isManaged, statLabel],
  );
  const list = useRef<LongListRef>(null);
  const beginSearch = () => {
    setDisableGames(true);
    // What stands above makes way for the keyboard, and would take the field along, out of sight.
    list.current?.scrollToTop({animated: false});
  };
  if (!questions.length) {
    return <EmptySection league={league} statistic={statistic} statLabel={statLabel} />;
  }

  return (
    <LongList
      ref={list}
      rows={rows}
      renderRow={renderRow}
      header={
        <>
          {explainer && hasChoice && <Text style={styles.explainer}>{tSSR(explainer)}</Text>}
          {!selectedFilters.size && (
            <View collapsable={false} pointerEvents={isMoving ? 'box-only' : 'auto'}>
              <QuestionsSearchBar
                searchTerm={searchTerm}
                onChange={setSearchTerm}
                searchKey={league}
                league={league}
                type={ContestRenderTypes.squad}
                onFocus={beginSearch}
                onBlur={() => setDisableGames(false)}
              />
            </View>
          )}
          {gameFilters.length > 1 && (
            <View style={styles.games}>
              <GameFilters gameFilters={gameFilters} {...narrowing} />
            </View>
          )}
          <View style={styles.headerEnd} />
        </>
      }
      empty={<SearchEmpty searchTerm={searchTerm} />}
      footer={<View style={styles.end} />}
    />
  );
});
