import {useState} from 'react';
import {View} from 'react-native';

import {
  LoadFailure,
  LoadingSpinner,
  LongList,
  PressableOpacity,
  Text,
  useExpandEntry,
  UserImageWithFallback,
} from '@/components';
import {EntryViewTypes} from '@/constants/presentation';
import {t, tSSR} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import type {LeaderboardUser, ScoreGroup} from '@/services/records';
import {scaledWidth} from '@/theme';

import {useGetLeaderboard} from '../useGetLeaderboard';
import {styles} from './standings.styles';
import {useFetchLatestLeaderboard} from './useFetchLatestLeaderboard';

type Props = ScreenProps & {
  /** Defaults to `defaults.settings.groupId` in the remote config. */
  groupId?: string;
  contestId: string;
  /** Initial version of the leaderboard. Realtime events announce newer ones. */
  pass: number;
  score: number;
};

/** Lists the players in a contest who have the given score. */
export function LeaderboardScoreGroup({groupId, contestId, pass, score}: Props) {
  const [group, setGroup] = useState<ScoreGroup>();
  const {getLeaderboardScoreGroup, isLoading} = useGetLeaderboard({contestId, groupId});
  const expandEntry = useExpandEntry({contestId, view: EntryViewTypes.OTHERS});
  const [initialPass] = useState(pass);
  const {error, retry} = useFetchLatestLeaderboard({
    contestId,
    pass: initialPass,
    fetchLeaderboard: latestPass => getLeaderboardScoreGroup({pass: latestPass, score}),
    onResponse: ({leaderboardScoreGroup}) => setGroup(leaderboardScoreGroup),
  });

  if (!group && error) {
    return (
      <View style={styles.screen}>
        <LoadFailure error={error} retry={retry} />
      </View>
    );
  }
  if (!group && isLoading) {
    return (
      <View style={styles.screen}>
        <View style={styles.loading}>
          <LoadingSpinner loading size="small" />
        </View>
      </View>
    );
  }
  if (!group) {
    return (
      <View style={styles.screen}>
        <Text style={styles.message}>{t('entries.pickEm.leaderboardScoreGroup.loadingError')}</Text>
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      {/* The list stays mounted behind the spinner to keep its scroll position. */}
      <View
        collapsable={false}
        aria-hidden={isLoading}
        style={[styles.groupContent, isLoading && styles.hidden]}
      >
        <View style={styles.groupTitleBlock}>
          <Text style={styles.groupContentTitle}>{tSSR(group.title)}</Text>
        </View>
        <View style={styles.users}>
          <LongList
            reachesScreenBottom
            rows={group.users ?? []}
            getId={({entryId}) => entryId}
            renderRow={user => (
              <UserRow user={user} onPress={() => expandEntry({entryId: user.entryId, user})} />
            )}
            footer={<View style={styles.listFooter} />}
          />
        </View>
      </View>
      <LoadingSpinner loading={isLoading} size="small" />
    </View>
  );
}

const UserRow = ({user, onPress}: {user: LeaderboardUser; onPress: () => void}) => (
  <PressableOpacity onPress={onPress} style={styles.user}>
    <UserImageWithFallback image={user.image} size={scaledWidth(52)} style={styles.userImage} />
    <Text numberOfLines={1} style={styles.username}>
      {user.username}
    </Text>
  </PressableOpacity>
);
