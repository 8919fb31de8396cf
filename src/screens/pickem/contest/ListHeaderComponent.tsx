/*
 * Decides what appears above a league's questions: game filters, a search bar and an
 * advertisement. The three flags build on each other, so choosing a game or typing a term takes
 * parts away. The component holds no state of its own; the selection and the search term come in
 * as props, and callbacks report changes to the parent.
 */
import {memo} from 'react';
import {View} from 'react-native';

import {GameFilters, QuestionsSearchBar} from '@/components';
import {Product} from '@/constants/edition';
import {EverGreenSectionTypes} from '@/constants/schema';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {ContestAdvertisement, MultiLineSectionType} from '@/services/records';

import {ContestAd} from '../lines/ContestAd';
import {styles} from './MultiLineContest.styles';

type Props = Pick<MultiLineSectionType, 'gameFilters' | 'league' | 'periodClassifier'> & {
  selectedFilters: ReadonlySet<string>;
  setFilter: (gameId: string) => void;
  clearFilters: () => void;
  searchTerm: string;
  setSearchTerm: (term: string) => void;
  /**
   * True while the search bar has focus, and passed on to the game filters.
   */
  disableGames: boolean;
  setDisableGames: (isDisabled: boolean) => void;
  contestAdvertisement?: ContestAdvertisement;
};

/**
 * Minimum number of games for the game filters to appear. Operators (`global`) always need the filters to choose which
 * game to manage.
 */
const minGamesForFilters = Product.select({default: 2, global: 0});

/** Header of a league's question list, with game filters, a search bar, and an advertisement. */
export const ListHeaderComponent = memo(function ListHeaderComponent({
  gameFilters,
  league,
  periodClassifier,
  selectedFilters,
  setFilter,
  clearFilters,
  searchTerm,
  setSearchTerm,
  disableGames,
  setDisableGames,
  contestAdvertisement,
}: Props) {
  // `memo` skips renders while the props stay the same, so a resize has to trigger one itself.
  useRerenderOnResize();
  // A missing list counts as 0 games, which is below the default minimum of 2 but enough for
  // operators.
  const hasGames = (gameFilters?.length ?? 0) >= minGamesForFilters;
  // A selected game replaces the search bar, but only while the filters are visible.
  const showsSearch = !hasGames || !selectedFilters.size;
  // With 5 games, no selection and no term, all three parts show. Typing removes the
  // advertisement, and selecting a game removes both it and the search bar. A player with 1 game
  // keeps both whatever the selection or term.
  const showsAd = !hasGames || (showsSearch && !searchTerm);
  return (
    <>
      {hasGames && (
        <View style={styles.games}>
          <GameFilters
            gameFilters={gameFilters}
            selectedFilters={selectedFilters}
            searchTerm={searchTerm}
            disableGames={disableGames}
            setFilter={setFilter}
            clearFilters={clearFilters}
          />
        </View>
      )}
      {showsSearch && (
        <QuestionsSearchBar
          searchTerm={searchTerm}
          onChange={setSearchTerm}
          searchKey={`${league}-${periodClassifier}`}
          league={league}
          type={EverGreenSectionTypes.overUnder}
          onFocus={() => setDisableGames(true)}
          onBlur={() => setDisableGames(false)}
        />
      )}
      {showsAd && (
        <ContestAd
          contestAdvertisement={contestAdvertisement}
          activeLeague={league}
          activePeriodClassifier={periodClassifier}
        />
      )}
    </>
  );
});
