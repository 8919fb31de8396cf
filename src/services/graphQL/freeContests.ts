/*
 * Builds the GraphQL documents for two kinds of free contests. Both read the `pickEmContest`
 * field, under different operation names, and pass the optional `$groupId` only to the prize.
 */
import {GraphQLOperations} from '@/constants/graphQLOperations';

import {freePrize, howToPlay, image, lockBehavior, type GraphQLDocument} from './selectionSets';

/**
 * Inserted into the fragments of both question types, so a field added here must exist on
 * `ExactStatType` and on `GenericMultipleChoiceType`, or the server rejects the query.
 */
const multiSportQuestion = `
  _id
  contestId
  type
  renderType
  league
  status
  lockBehavior ${lockBehavior}
  title
  subTitle
  summaryTitle
  titleLine2
  trackingTitle
  theme {
    choiceColor
    fontColor
    image ${image}
  }
`;

/**
 * `__typename` tells the question types apart: exact stats come with a `range`, multiple choice
 * questions with `choices`.
 */
export const MultiSportContestGraphQLQuery: GraphQLDocument = {
  operationName: GraphQLOperations.PICK_EM_CONTEST,
  query: `
    query PickEmContest($id: ID!, $groupId: String) {
      pickEmContest(id: $id) {
        _id
        type
        scheduled
        title
        renderType
        howToPlay ${howToPlay}
        prize(groupId: $groupId) ${freePrize}
        questions {
          __typename
          ... on ExactStatType {
            ${multiSportQuestion}
            range {start end}
          }
          ... on GenericMultipleChoiceType {
            ${multiSportQuestion}
            choices {_id type title subtitle summary scoringResult}
          }
        }
      }
    }
  `,
};

/**
 * Selects details only for `GameScoreQuestionType`; a question of another type returns just its
 * `__typename`.
 */
export const GameScoreContestGraphQLQuery: GraphQLDocument = {
  operationName: GraphQLOperations.GAME_SCORE_CONTEST,
  query: `
    query GameScoreContest($id: ID!, $groupId: String) {
      pickEmContest(id: $id) {
        _id
        scheduled
        title
        renderType
        howToPlay ${howToPlay}
        prize(groupId: $groupId) ${freePrize}
        questions {
          __typename
          ... on GameScoreQuestionType {
            _id
            league
            scheduled
            range {start end}
            game {
              league
              scheduled
              homeTeam {_id name image ${image}}
              awayTeam {_id name image ${image}}
            }
          }
        }
        questionScoring {exactScore outcome max wrong}
      }
    }
  `,
};
