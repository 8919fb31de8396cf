import {LeaderboardTypes} from '@/constants/schema';
import {useClientBackendService, useConfigService} from '@/services';
import {useOperation} from '@/utils';

/**
 * Returns functions that fetch a contest's leaderboard, or only the players with a given score. `pass` is the version
 * of the leaderboard.
 */
export function useGetLeaderboard({contestId, groupId}: {contestId: string; groupId?: string}) {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const getRequestParams = (pass: number) => ({
    contestId,
    pass,
    type: LeaderboardTypes.scoreGroups,
    groupId: groupId ?? configService.getValue<string>('defaults.settings.groupId'),
  });
  return useOperation({
    getLeaderboard: async (pass: number) => {
      const response = await clientBackendService.getContestLeaderboard(getRequestParams(pass));
      return {leaderboard: response?.leaderboard};
    },
    getLeaderboardScoreGroup: async ({pass, score}: {pass: number; score: number}) => {
      const request = {...getRequestParams(pass), score};
      const response = await clientBackendService.getContestLeaderboardScoreGroup(request);
      return {leaderboardScoreGroup: response?.leaderboardScoreGroup};
    },
  });
}
