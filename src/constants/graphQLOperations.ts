/**
 * Collects GraphQL operation names under constant keys. `LongRunningQuestions` is the one key
 * spelled like its value.
 */
export const GraphQLOperations = {
  SQUAD_CONTEST: 'SquadContest',
  PICK_EM_CONTEST: 'PickEmContest',
  LEADERBOARD_SCORE_GROUP: 'LeaderboardScoreGroup',
  LEADERBOARD: 'Leaderboard',
  GAME_SCORE_CONTEST: 'GameScoreContest',
  EVERGREEN_CONTEST: 'EvergreenContest',
  LongRunningQuestions: 'LongRunningQuestions',
} as const;
