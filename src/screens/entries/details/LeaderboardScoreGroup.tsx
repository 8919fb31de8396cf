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
  /** The configured one when left out. */
  groupId?: string;
  contestId: string;
  pass: number;
  score: number;
};

/** Everybody in a contest who has this score. */
export function LeaderboardScoreGroup({groupId, contestId, pass, score}: Props) {
  const [group, setGroup] = useState<ScoreGroup>();
  const {getLeaderboardScoreGroup, isLoading} = useGetLeaderboard({contestId, groupId});
  const expandEntry = useExpandEntry({contestId, view: EntryViewTypes.OTHERS});
  const [first] = useState(pass);
  const {error, retry} = useFetchLatestLeaderboard({
    contestId,
    pass: first,
    fetchLeaderboard: newest => getLeaderboardScoreGroup({pass: newest, score}),
    onResponse: ({leaderboardScoreGroup}) => setGroup(leaderboardScoreGroup),
  });

  if (!group && isLoading && !error) {
    return (
      <View style={styles.page}>
        <View style={styles.loading}>
          <LoadingSpinner loading size="small" />
        </View>
      </View>
    );
  }
  if (!group) {
    return (
      <View style={styles.page}>
        {error ? (
          <LoadFailure error={error} retry={retry} />
        ) : (
          <Text style={styles.message}>{t('entries.pickEm.leaderboardScoreGroup.loadingError')}</Text>
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {/* The list stays beneath the spinner, so that its reader finds the place again. */}
      <View
        collapsable={false}
        aria-hidden={isLoading}
        style={[styles.groupPage, isLoading && styles.hidden]}
      >
        <View style={styles.groupTitleBlock}>
          <Text style={styles.groupPageTitle}>{tSSR(group.title)}</Text>
        </View>
        <View style={styles.users}>
          <LongList
            reachesScreenBottom
            rows={group.users ?? []}
            getId={({entryId}) => entryId}
            renderRow={user => (
              <UserRow user={user} onPress={() => expandEntry({entryId: user.entryId, user})} />
            )}
            footer={<View style={styles.lastUser} />}
          />
        </View>
      </View>
      <LoadingSpinner loading={isLoading} size="small" />
    </View>
  );
}

const UserRow = ({user, onPress}: {user: LeaderboardUser; onPress: () => void}) => (
  <PressableOpacity onPress={onPress} style={styles.user}>
    <UserImageWithFallback image={user.image} size={scaledWidth(52)} style={styles.userPicture} />
    <Text numberOfLines={1} style={styles.username}>
      {user.username}
    </Text>
  </PressableOpacity>
);
