/*
 * Builds the operators' home screen from the lobby's contests in the store and lists of leagues
 * and users from the configuration. Small hooks each return list sections as plain data, and the
 * screen joins them, drops the empty ones and renders the rest below the contest tiles. Rows
 * either push another screen, dispatch a settings change, open an external page or start a refresh
 * task.
 */
import {View} from 'react-native';

import {List, PressableOpacity, ScrollView, StatusBarSpace, type ListSection} from '@/components';
import {getBuildEnvironment} from '@/constants/environments';
import {ContestTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {Leagues} from '@/constants/sports';
import {t} from '@/i18n';
import {adminDashboardOptions, useNavigation} from '@/navigation';
import {useConfigService} from '@/services';
import type {LobbyContest} from '@/services/records';
import {selectLobbyContests, selectShowAdminFeatures, useAppDispatch, useReduxSelector} from '@/store';
import {resetSettings, setShowAdminFeatures} from '@/store/settings';
import {openExternalUrl} from '@/utils';

import {ContestTile} from './ContestTile';
import {styles} from './dashboards.styles';
import {useExecuteRefreshTask} from './useExecuteRefreshTask';

const {ADMIN, MY_CONTESTS} = NAVIGATION_SCREENS;

/**
 * Typed as strings so that `includes` accepts any contest type, including those not listed here.
 */
const managedContestTypes: string[] = [ContestTypes.evergreen, ContestTypes.multiLine, ContestTypes.squad];

/**
 * Shows a tile for each lobby contest of a managed type. The key joins id and render type, because
 * the id alone would clash if a contest were listed under two render types. An empty lobby title
 * falls back to the contest's own.
 */
function ContestTiles() {
  const {push} = useNavigation();
  // Without contests in the store, no tiles are shown, and the tools below remain usable.
  const contests = useReduxSelector(selectLobbyContests) ?? [];
  const openContest = ({_id: contestId, title, renderType}: LobbyContest) =>
    void push({name: ADMIN.CONTEST, inputs: {contestId, title, renderType}});
  return (
    <View style={styles.tiles}>
      {contests
        .filter(({type}) => managedContestTypes.includes(type))
        .map(contest => (
          <PressableOpacity key={`${contest._id}:${contest.renderType}`} onPress={() => openContest(contest)}>
            <ContestTile
              forTracking
              title={contest.lobby?.title || contest.title}
              image={contest.lobby?.image}
            />
          </PressableOpacity>
        ))}
    </View>
  );
}

/**
 * Calls hooks, so it has to run on every render and in the same order.
 */
function useToolsSection(): ListSection {
  const {push} = useNavigation();
  const dispatch = useAppDispatch();
  const showAdminFeatures = useReduxSelector(selectShowAdminFeatures);
  // The page's address depends on the build environment. Without one, the row stays visible but
  // disabled.
  const {testerBuildsPage} = getBuildEnvironment();
  return {
    key: 'tools',
    data: [
      {
        key: 'userDashboard',
        text: t('profile.admin.userDashboard'),
        onPress: () => void push({name: ADMIN.USER_SELECTION}),
      },
      {
        key: 'lobbyHeroes',
        text: 'Lobby Heroes',
        onPress: () => void push({name: ADMIN.LOBBY_HEROES}),
      },
      {
        key: 'sportsbookTasks',
        text: 'Sportsbook Refresh Tasks',
        onPress: () => void push({name: ADMIN.SPORTSBOOK_TASKS}),
      },
      {
        key: 'adminFeatures',
        text: `${showAdminFeatures ? 'Hide' : 'Show'} Admin Features`,
        rightIcon: 'none',
        // Stores the opposite of the value read in this render. If the features are shown, the row
        // says 'Hide' and a press stores false.
        onPress: () => dispatch(setShowAdminFeatures({showAdminFeatures: !showAdminFeatures})),
      },
      {
        key: 'testerBuilds',
        text: 'Open Steerable Builds Page',
        rightIcon: 'external',
        disabled: !testerBuildsPage,
        onPress: () => void openExternalUrl(testerBuildsPage),
      },
    ],
  };
}

/**
 * Creates a regular and a forced section with one row per league, so two leagues give four rows.
 * Both sections share one `isLoading`, so a running task disables all of these rows and not just
 * the pressed one.
 */
function useRefreshTaskSections(): ListSection[] {
  // Falls back to MLB alone if the configuration has no list of leagues.
  const leagues = useConfigService().getValue<string[]>('defaults.settings.admin.leagues', [Leagues.mlb]);
  const {executeRefreshTask, isLoading} = useExecuteRefreshTask();
  const createSection = (kind: 'Regular' | 'Forced'): ListSection => ({
    key: kind,
    data: leagues.map(league => ({
      key: league,
      text: `Run ${kind} Refresh for ${league.toUpperCase()}`,
      rightIcon: 'none',
      disabled: isLoading,
      onPress: () => void executeRefreshTask({league, forceRefresh: kind === 'Forced'}),
    })),
  });
  return [createSection('Regular'), createSection('Forced')];
}

/**
 * Links to the entries of the users named in the configuration. The default is an empty list,
 * which leaves a section without rows for the screen to drop.
 */
function useUserEntriesSection(): ListSection {
  const {push} = useNavigation();
  const users = useConfigService().getValue<{userId: string; username: string}[]>(
    'defaults.settings.admin.users',
    [],
  );
  return {
    key: 'users',
    data: users.map(({userId, username}) => {
      // Used for the row and again for the top bar of the opened screen, so that both read the
      // same.
      const title = `${username}'s entries`;
      return {
        key: userId,
        text: title,
        onPress: () =>
          void push({
            name: MY_CONTESTS.OTHER_USER,
            inputs: {userId},
            options: adminDashboardOptions({title}),
          }),
      };
    }),
  };
}

/** Home screen for operators. Lists the lobby's contests and the admin tools. */
export function AdminDashboard() {
  const dispatch = useAppDispatch();
  const settings: ListSection = {
    key: 'settings',
    data: [
      {
        key: 'reset',
        text: t('profile.admin.resetSettings'),
        rightIcon: 'none',
        onPress: () => dispatch(resetSettings()),
      },
    ],
  };
  // The order here is the order on screen. The hooks are called unconditionally, as React
  // requires, and sections without rows are filtered out only when rendering.
  const sections = [useToolsSection(), ...useRefreshTaskSections(), useUserEntriesSection(), settings];
  return (
    <View style={styles.screen}>
      <StatusBarSpace />
      <ScrollView>
        <ContestTiles />
        <List data={sections.filter(({data}) => data.length)} />
      </ScrollView>
    </View>
  );
}

// Only use the top bar options. The others hide the bottom bar, which this tab needs.
const {topBar} = adminDashboardOptions({title: 'Admin Dashboard'});
AdminDashboard.options = {topBar};
