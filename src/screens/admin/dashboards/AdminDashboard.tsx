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

const managedTypes: string[] = [ContestTypes.evergreen, ContestTypes.multiLine, ContestTypes.squad];

function Contests() {
  const {push} = useNavigation();
  const contests = useReduxSelector(selectLobbyContests) ?? [];
  const open = ({_id: contestId, title, renderType}: LobbyContest) =>
    void push({name: ADMIN.CONTEST, inputs: {contestId, title, renderType}});
  return (
    <View style={styles.tiles}>
      {contests
        .filter(({type}) => managedTypes.includes(type))
        .map(contest => (
          <PressableOpacity key={`${contest._id}:${contest.renderType}`} onPress={() => open(contest)}>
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

function useTools(): ListSection {
  const {push} = useNavigation();
  const dispatch = useAppDispatch();
  const showAdminFeatures = useReduxSelector(selectShowAdminFeatures);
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

function useRefreshTasks(): ListSection[] {
  const leagues = useConfigService().getValue<string[]>('defaults.settings.admin.leagues', [Leagues.mlb]);
  const {executeRefreshTask, isLoading} = useExecuteRefreshTask();
  const tasks = (kind: 'Regular' | 'Forced'): ListSection => ({
    key: kind,
    data: leagues.map(league => ({
      key: league,
      text: `Run ${kind} Refresh for ${league.toUpperCase()}`,
      rightIcon: 'none',
      disabled: isLoading,
      onPress: () => void executeRefreshTask({league, forceRefresh: kind === 'Forced'}),
    })),
  });
  return [tasks('Regular'), tasks('Forced')];
}

function useUsers(): ListSection {
  const {push} = useNavigation();
  const users = useConfigService().getValue<{userId: string; username: string}[]>(
    'defaults.settings.admin.users',
    [],
  );
  return {
    key: 'users',
    data: users.map(({userId, username}) => {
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

/** The operators' home: every contest of the lobby, and everything else that they look after. */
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
  const menu = [useTools(), ...useRefreshTasks(), useUsers(), settings];
  return (
    <View style={styles.screen}>
      <StatusBarSpace />
      <ScrollView>
        <Contests />
        <List data={menu.filter(({data}) => data.length)} />
      </ScrollView>
    </View>
  );
}

// As a tab's root it shows the tabs.
const {topBar} = adminDashboardOptions({title: 'Admin Dashboard'});
AdminDashboard.options = {topBar};
