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
  /** Which of the contest's leaderboards is shown at first; live events bring the later ones. */
  entryPass?: number;
};

/** How everybody in a free contest stands, those with the same score together. */
export function LeaderboardStandings({contestId, entryPass = 0}: Props) {
  const [leaderboard, setLeaderboard] = useState<Leaderboard>();
  const {getLeaderboard, isLoading} = useGetLeaderboard({contestId});
  const {error, retry} = useFetchLatestLeaderboard({
    contestId,
    pass: entryPass,
    fetchLeaderboard: getLeaderboard,
    onResponse: ({leaderboard: newer}) => newer && setLeaderboard(newer),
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
    <View style={styles.groupTexts}>
      <Text style={styles.groupTitle}>{tSSR(title)}</Text>
      {winnings && <Text style={styles.winnings}>{tSSR(winnings)}</Text>}
    </View>
    <TextWrapper {...scoring} style={styles.score} alternateStyle={styles.unit} />
  </PressableOpacity>
);

/** From the top and from the left, for as many as there are. */
const places = {
  1: [[18, 22]],
  2: [
    [18, 0],
    [18, 42],
  ],
  3: [
    [0, 0],
    [0, 42],
    [36, 22],
  ],
} as const;

const isPlaced = (count: number): count is keyof typeof places => count in places;

const Avatars = ({users}: {users: LeaderboardUser[]}) => (
  <View style={styles.avatars}>
    {isPlaced(users.length) &&
      places[users.length].map(([top, left], index) => (
        <UserImageWithFallback
          key={users[index]?.userId}
          image={users[index]?.image}
          size={scaledWidth(52)}
          style={[styles.avatar, {top: scaledWidth(top), left: scaledWidth(left)}]}
        />
      ))}
  </View>
);
