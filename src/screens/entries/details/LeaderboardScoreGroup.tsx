import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';

import {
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
import {useReplyOrder} from '@/utils';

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
  const [hasFailed, setHasFailed] = useState(false);
  const {getLeaderboardScoreGroup, isLoading} = useGetLeaderboard({contestId, groupId});
  const expandEntry = useExpandEntry({contestId, view: EntryViewTypes.OTHERS});
  const begin = useReplyOrder();

  const [first] = useState(pass);
  const read = useCallback(
    (pass: number) => {
      const turn = begin();
      void getLeaderboardScoreGroup({pass, score}).then(({error, leaderboardScoreGroup}) => {
        if (turn.isLate()) return;
        // What the player is told then is to close the page.
        if (error) return setHasFailed(true);
        turn.use();
        setGroup(leaderboardScoreGroup);
      });
    },
    [getLeaderboardScoreGroup, begin, score],
  );
  useEffect(() => read(first), [first, read]);
  useNewPass(contestId, read);

  if (isLoading) {
    return (
      <View style={styles.page}>
        <View style={styles.loading}>
          <LoadingSpinner loading size="small" />
        </View>
      </View>
    );
  }
  if (hasFailed || !group) {
    return (
      <View style={styles.page}>
        <Text style={styles.message}>{t('entries.pickEm.leaderboardScoreGroup.loadingError')}</Text>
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
