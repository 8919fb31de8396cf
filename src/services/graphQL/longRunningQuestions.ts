import {GraphQLOperations} from '@/constants/graphQLOperations';

import {fullGame, namedPlayer, playerImage, text, type GraphQLDocument} from './selectionSets';

/** Fetches a contest's resolved questions for admins to verify. */
export const LongRunningQuestions: GraphQLDocument = {
  operationName: GraphQLOperations.LongRunningQuestions,
  query: `
    query LongRunningQuestions($id: ID!, $questionStatuses: [QuestionStatus!]!) {
      questions(id: $id, questionStatuses: $questionStatuses) {
        __typename
        ... on SquadQuestion {
          _id
          contestId
          renderType
          league
          game {_id scheduled}
          gameInfo ${text}
          title ${text}
          statText ${text}
          liveStatValue
          playerImage ${playerImage}
          trackingStatus
        }
        ... on MatchupQuestionType {
          _id
          contestId
          renderType
          league
          statistic
          type
          periodClassifier
          trackingStatus
          status
          pickSelectionTitle ${text}
          choices {
            _id
            valueAdjustment
            disabled
            liveStatValue
            scoringResult
            playerImage ${playerImage}
            liveStatTitle ${text}
            player ${namedPlayer}
            game ${fullGame}
          }
        }
        ... on OverUnderQuestionType {
          _id
          contestId
          renderType
          statistic
          league
          line
          trackingStatus
          periodClassifier
          status
          playerImage ${playerImage}
          pickSelectionTitle ${text}
          pickSelectionSubTitle ${text}
          player ${namedPlayer}
          game ${fullGame}
          choices {
            _id
            type
            liveStatValue
            scoringResult
            liveStatTitle ${text}
          }
        }
      }
    }
  `,
};
