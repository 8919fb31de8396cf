import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';

import {LeagueStatus} from '@/constants/schema';
import {i18nService, localResourceBundle} from '@/i18n';
import {wrapper} from '@/testing/providers';

import {GameFilters} from './GameFilters';
import {LeaguesTabBar} from './LeaguesTabBar';
import {QuestionsSearchBar} from './QuestionsSearchBar';

const sandbox = globalThis.__sandbox!;

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => sandbox.reset());

describe('GameFilters', () => {
  const games = ['a', 'b', 'c'].map((gameId, numQuestions) => ({
    gameId,
    title: {i18nKey: `Game ${gameId}`},
    numQuestions,
  }));
  const renderFilters = (props: Partial<Parameters<typeof GameFilters>[0]>) => (
    <GameFilters
      gameFilters={games}
      selectedFilters={new Set()}
      setFilter={jest.fn()}
      clearFilters={jest.fn()}
      {...props}
    />
  );

  test('lets the player select and clear games, but disables the games during a search', async () => {
    const [setFilter, clearFilters] = [jest.fn(), jest.fn()];
    const {rerender} = render(renderFilters({setFilter}));
    expect(screen.queryByLabelText('Show all games')).toBeNull();
    expect(screen.queryByText('0')).toBeNull();
    await act(async () => void fireEvent.press(screen.getByRole('button', {name: /Game b/})));
    expect(setFilter.mock.calls).toEqual([['b']]);

    rerender(renderFilters({selectedFilters: new Set(['b']), clearFilters}));
    fireEvent.press(screen.getByLabelText('Show all games'));
    expect(clearFilters).toHaveBeenCalledTimes(1);

    for (const searchProps of [{searchTerm: 'x'}, {disableGames: true}]) {
      rerender(renderFilters({selectedFilters: new Set(['b']), setFilter, ...searchProps}));
      const game = screen.getByRole('button', {name: /Game b/, selected: true});
      fireEvent.press(game);
      expect(game).toBeDisabled();
    }
    expect(setFilter).toHaveBeenCalledTimes(1);
  });
});

test('QuestionsSearchBar logs the search term when the keyboard closes, and lets the player clear the term', async () => {
  const [onChange, onBlur] = [jest.fn(), jest.fn()];
  const renderSearchBar = (searchTerm: string) => (
    <QuestionsSearchBar
      searchTerm={searchTerm}
      searchKey="nba-firstHalf"
      league="nba"
      type="overUnder"
      onChange={onChange}
      onBlur={onBlur}
    />
  );
  const hideKeyboard = () => act(() => sandbox.emitEvent('keyboard.onHide', {}));
  const getLoggedSearches = () => sandbox.getCalls('analytics.logSearch');

  const {rerender} = render(renderSearchBar(''), {wrapper});
  hideKeyboard();
  expect(getLoggedSearches()).toEqual([]);
  fireEvent.changeText(screen.getByPlaceholderText('Search NBA1H...'), 'bos');
  rerender(renderSearchBar('bos'));
  hideKeyboard();
  expect(getLoggedSearches()).toEqual([['nba-firstHalf-bos']]);

  fireEvent.press(screen.getByLabelText('Clear search'));
  await waitFor(() => expect(onChange.mock.calls).toEqual([['bos'], ['']]));
  expect(onBlur).toHaveBeenCalled();
});

test('LeaguesTabBar calls scrollToTop when the active tab is pressed, and disables inactive leagues', async () => {
  const [onPress, scrollToTop] = [jest.fn(), jest.fn()];
  const tabs = ['NBA', 'NFL', 'MLB'].map((name, index) => ({
    league: name,
    tabTitle: {i18nKey: name},
    status: index === 2 ? LeagueStatus.inactive : LeagueStatus.active,
  }));
  const renderTabs = (count: number) => (
    <LeaguesTabBar
      fullTabs={tabs.slice(0, count)}
      activeTab={0}
      onPress={onPress}
      scrollToTop={scrollToTop}
    />
  );
  const {rerender} = render(renderTabs(3), {wrapper});
  for (const name of ['NBA', 'NFL', 'MLB']) {
    await act(async () => void fireEvent.press(screen.getByRole('tab', {name})));
  }
  expect(onPress.mock.calls).toEqual([[1]]);
  expect(scrollToTop.mock.calls).toEqual([[0]]);

  rerender(renderTabs(1));
  expect(screen.queryByRole('tab')).toBeNull();
});
