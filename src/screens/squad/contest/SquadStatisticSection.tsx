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
  canChangeStatistic: boolean;
};

const emptyList: never[] = [];

/** Lists the athletes who can be picked for a statistic, with a search bar and game filters. */
export const SquadStatisticSection = memo(function SquadStatisticSection({
  league,
  statistic,
  contestId,
  questions = emptyList,
  gameFilters = emptyList,
  explainer,
  statLabel,
  canChangeStatistic,
}: Props) {
  useRerenderOnResize();
  const filters = useQuestionFilters(gameFilters);
  const {searchTerm, selectedFilters, setSearchTerm, setDisableGames} = filters;
  // The search bar moves when one of these values changes. Ignore taps on it briefly so that a double tap doesn't
  // focus it.
  const hasSearchJustMoved = useHasJustChanged(`${canChangeStatistic} ${selectedFilters.size > 0}`);
  const rows = useMemo(
    () => filterQuestions(questions, {selectedFilters, searchTerm}),
    [questions, selectedFilters, searchTerm],
  );
  const showsAdminFeatures = useReduxSelector(selectShowAdminFeatures);
  const renderRow = useCallback(
    (question: SquadQuestion) => (
      <View style={styles.row}>
        <SelectableSquadQuestion question={question} contestId={contestId} />
        {showsAdminFeatures && (
          <QuestionManagement
            key={question._id}
            question={question}
            statLabel={statLabel}
            contestRenderType={ContestRenderTypes.squad}
          />
        )}
      </View>
    ),
    [contestId, showsAdminFeatures, statLabel],
  );
  const list = useRef<LongListRef>(null);
  const startSearch = () => {
    setDisableGames(true);
    // The content above the list disappears during a search. Scroll to the top to keep the search bar visible.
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
          {explainer && canChangeStatistic && <Text style={styles.explainer}>{tSSR(explainer)}</Text>}
          {!selectedFilters.size && (
            <View collapsable={false} pointerEvents={hasSearchJustMoved ? 'box-only' : 'auto'}>
              <QuestionsSearchBar
                searchTerm={searchTerm}
                onChange={setSearchTerm}
                searchKey={league}
                league={league}
                type={ContestRenderTypes.squad}
                onFocus={startSearch}
                onBlur={() => setDisableGames(false)}
              />
            </View>
          )}
          {gameFilters.length > 1 && (
            <View style={styles.gameFilters}>
              <GameFilters gameFilters={gameFilters} {...filters} />
            </View>
          )}
          <View style={styles.headerSpacer} />
        </>
      }
      empty={<SearchEmpty searchTerm={searchTerm} />}
      footer={<View style={styles.footer} />}
    />
  );
});
