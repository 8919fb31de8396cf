import {useState} from 'react';
import {View} from 'react-native';

import {
  LoadFailure,
  LoadingSpinner,
  PressableOpacity,
  RowErrorBoundary,
  Text,
  TextWrapper,
  UserImageWithFallback,
} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t, tSSR} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {Leaderboard, LeaderboardUser, ScoreGroup} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

import {useGetLeaderboard} from '../useGetLeaderboard';
import {styles} from './standings.styles';
import {useFetchLatestLeaderboard} from './useFetchLatestLeaderboard';

type Props = {
  contestId: string;
  /** Initial version of the leaderboard. Realtime events announce newer ones. */
  entryPass?: number;
};

/** Shows the leaderboard of a free contest. Players with the same score share a card. */
export function LeaderboardStandings({contestId, entryPass = 0}: Props) {
  const [leaderboard, setLeaderboard] = useState<Leaderboard>();
  const {getLeaderboard, isLoading} = useGetLeaderboard({contestId});
  const {error, retry} = useFetchLatestLeaderboard({
    contestId,
    pass: entryPass,
    fetchLeaderboard: getLeaderboard,
    onResponse: ({leaderboard: newLeaderboard}) => {
      if (newLeaderboard) setLeaderboard(newLeaderboard);
    },
  });
  const {push} = useNavigation();

  if (!leaderboard && error) return <LoadFailure error={error} retry={retry} />;
  if (!leaderboard && !isLoading) return null;
  return (
    <View style={styles.standings}>
      {leaderboard && (
        <View collapsable={false} aria-hidden={isLoading} style={isLoading && styles.hidden}>
          <View style={styles.titleBlock}>
            <Text style={styles.title}>{t('entries.pickEm.standingsTitle')}</Text>
          </View>
          {leaderboard.scoreGroups?.map(group => (
            <RowErrorBoundary key={group.score} row={group}>
              <ScoreGroupCard
                group={group}
                onPress={() => {
                  const {groupId, contestId, pass} = leaderboard;
                  void push({
                    name: NAVIGATION_SCREENS.ENTRIES.LEADERBOARD_SCORE_GROUP,
                    inputs: {groupId, contestId, pass, score: group.score},
                  });
                }}
              />
            </RowErrorBoundary>
          ))}
        </View>
      )}
      <LoadingSpinner loading={isLoading} color={COLORS.SECONDARY_TEXT} />
    </View>
  );
}

const ScoreGroupCard = ({
  group: {users = [], title, winnings, scoring},
  onPress,
}: {
  group: ScoreGroup;
  onPress: () => void;
}) => (
  <PressableOpacity onPress={onPress} style={styles.group}>
    <Avatars users={users.slice(0, 3)} />
    <View style={styles.groupInfo}>
      <Text style={styles.groupTitle}>{tSSR(title)}</Text>
      {winnings && <Text style={styles.winnings}>{tSSR(winnings)}</Text>}
    </View>
    <TextWrapper {...scoring} style={styles.score} alternateStyle={styles.unit} />
  </PressableOpacity>
);

const avatarPositions: {[count: number]: {top: number; left: number}[]} = {
  1: [{top: 18, left: 22}],
  2: [
    {top: 18, left: 0},
    {top: 18, left: 42},
  ],
  3: [
    {top: 0, left: 0},
    {top: 0, left: 42},
    {top: 36, left: 22},
  ],
};

const Avatars = ({users}: {users: LeaderboardUser[]}) => (
  <View style={styles.avatars}>
    {avatarPositions[users.length]?.map(({top, left}, index) => (
      <UserImageWithFallback
        key={users[index]?.userId}
        image={users[index]?.image}
        size={scaledWidth(52)}
        style={[styles.avatar, {top: scaledWidth(top), left: scaledWidth(left)}]}
      />
    ))}
  </View>
);
