import {useCallback, useEffect, useState} from 'react';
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
import {useReplyOrder, type OperationError} from '@/utils';

import {useGetLeaderboard} from '../useGetLeaderboard';
import {themedStyles} from './standings.styles';
import {useNewPass} from './useNewPass';

const {styles} = themedStyles;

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
  const [failure, setFailure] = useState<{error: OperationError; pass: number}>();
  const {getLeaderboardScoreGroup, isLoading} = useGetLeaderboard({contestId, groupId});
  const expandEntry = useExpandEntry({contestId, view: EntryViewTypes.OTHERS});
  const begin = useReplyOrder();

  const [first] = useState(pass);
  const read = useCallback(
    (pass: number) => {
      const turn = begin();
      return getLeaderboardScoreGroup({pass, score}).then(({error, leaderboardScoreGroup}) => {
        if (turn.isLate()) return;
        if (error) return setFailure({error, pass});
        turn.use();
        setFailure(undefined);
        setGroup(leaderboardScoreGroup);
      });
    },
    [getLeaderboardScoreGroup, begin, score],
  );
  useEffect(() => void read(first), [first, read]);
  useNewPass(contestId, read);

  if (isLoading && !failure) {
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
        {failure ? (
          <LoadFailure error={failure.error} retry={() => read(failure.pass)} />
        ) : (
          <Text style={styles.message}>{t('entries.pickEm.leaderboardScoreGroup.loadingError')}</Text>
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <View style={styles.groupTitleBlock}>
        <Text style={styles.groupPageTitle}>{tSSR(group.title)}</Text>
      </View>
      <View style={styles.users}>
        <LongList
          rows={group.users ?? []}
          idOf={({entryId}) => entryId}
          renderRow={user => (
            <UserRow user={user} onPress={() => expandEntry({entryId: user.entryId, user})} />
          )}
          footer={<View style={styles.lastUser} />}
        />
      </View>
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
