/*
 * Shows the filters of a contest page with invented games and leagues. The examples share state
 * and so work together: what is typed in the search bar also reaches the game filters, and the
 * games are disabled while the search bar has the focus.
 */
import {useState} from 'react';

import {GameFilters, LeaguesTabBar, PillButton, QuestionsSearchBar, SearchEmpty} from '@/components';
import {LeagueStatus, PickEmPrizeTypes} from '@/constants/schema';
import {Example} from '../Example';

const toTranslation = (i18nKey: string) => ({i18nKey});
const leagues = ['nba', 'nba-firstHalf', 'nfl', 'mlb', 'epl', 'ncaafb', 'pga', 'darts'];
/**
 * Index 4 is 'epl', which gives the bar one inactive league among active ones.
 */
const tabs = leagues.map((league, index) => ({
  league,
  tabTitle: toTranslation(league.toUpperCase()),
  status: index === 4 ? LeagueStatus.inactive : LeagueStatus.active,
}));
/**
 * Gives 0, 17, and 34 questions, so the first game covers the empty case. The title doubles as the
 * id, which is why the selection below starts with 'LAL @ DEN'.
 */
const games = ['BOS @ NYK', 'LAL @ DEN', 'MIA @ CHI'].map((title, index) => ({
  gameId: title,
  title: toTranslation(title),
  numQuestions: index * 17,
}));

export function Contests() {
  const [activeTab, setActiveTab] = useState(1);
  const [selectedGames, setSelectedGames] = useState<ReadonlySet<string>>(new Set(['LAL @ DEN']));
  const [searchTerm, setSearchTerm] = useState('');
  const [isSearching, setIsSearching] = useState(false);
  const toggleGame = (gameId: string) => {
    const otherGames = [...selectedGames].filter(id => id !== gameId);
    // Builds a new set each time, because React skips the update if it gets the same object again.
    // From {LAL @ DEN}, toggling 'BOS @ NYK' gives both games, and toggling 'LAL @ DEN' after that
    // leaves only 'BOS @ NYK'.
    setSelectedGames(new Set(selectedGames.has(gameId) ? otherGames : [...selectedGames, gameId]));
  };

  return (
    <>
      <Example name="LeaguesTabBar">
        <LeaguesTabBar fullTabs={tabs} activeTab={activeTab} onPress={setActiveTab} />
      </Example>
      <Example name="GameFilters">
        <GameFilters
          gameFilters={games}
          selectedFilters={selectedGames}
          searchTerm={searchTerm}
          disableGames={isSearching}
          setFilter={toggleGame}
          clearFilters={() => setSelectedGames(new Set())}
        />
      </Example>
      <Example name="QuestionsSearchBar">
        <QuestionsSearchBar
          searchTerm={searchTerm}
          onChange={setSearchTerm}
          searchKey="nba-firstHalf"
          league="nba"
          onFocus={() => setIsSearching(true)}
          onBlur={() => setIsSearching(false)}
        />
      </Example>
      <Example name="SearchEmpty">
        <SearchEmpty searchTerm="Nobody" />
      </Example>
      <Example name="PillButton">
        <PillButton title="Coverage" isSelected prizeType={PickEmPrizeTypes.flex} onPress={() => {}} />
      </Example>
    </>
  );
}
