import {GraphQLOperations} from '@/constants/graphQLOperations';

import {image, text, type GraphQLDocument} from './selectionSets';

const scoreGroup = `{
  score
  title ${text}
  scoring ${text}
  winnings ${text}
  users {
    userId
    username
    entryId
    image ${image}
  }
}`;

export const LeaderboardGraphQLQuery: GraphQLDocument = {
  operationName: GraphQLOperations.LEADERBOARD,
  query: `
    query Leaderboard($groupId: ID, $type: LeaderboardTypes, $pass: Float!, $contestId: ID!) {
      leaderboard(contestId: $contestId, groupId: $groupId, pass: $pass, type: $type) {
        type
        contestId
        groupId
        pass
        scoreGroups ${scoreGroup}
      }
    }
  `,
};

export const LeaderboardScoreGroupGraphQLQuery: GraphQLDocument = {
  operationName: GraphQLOperations.LEADERBOARD_SCORE_GROUP,
  query: `
    query LeaderboardScoreGroup(
      $groupId: ID
      $type: LeaderboardTypes
      $pass: Float!
      $contestId: ID!
      $score: Int!
    ) {
      leaderboardScoreGroup(
        contestId: $contestId
        groupId: $groupId
        pass: $pass
        type: $type
        score: $score
      ) ${scoreGroup}
    }
  `,
};
