import {LeaderboardTypes} from '@/constants/schema';
import {useClientBackendService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

/** Reads how a contest's players stand in one of its passes. */
export function useGetLeaderboard({contestId, groupId}: {contestId: string; groupId?: string}) {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const board = (pass: number) => ({
    contestId,
    pass,
    type: LeaderboardTypes.scoreGroups,
    groupId: groupId ?? configService.getValue<string>('defaults.settings.groupId'),
  });
  return useOperation({
    getLeaderboard: async (pass: number) => {
      const reply = await clientBackendService.getContestLeaderboard(board(pass));
      return {leaderboard: reply?.leaderboard};
    },
    getLeaderboardScoreGroup: async ({pass, score}: {pass: number; score: number}) => {
      const reply = await clientBackendService.getContestLeaderboardScoreGroup({...board(pass), score});
      return {leaderboardScoreGroup: reply?.leaderboardScoreGroup};
    },
  });
}
