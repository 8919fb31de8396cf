import {GraphQLOperations} from '@/constants/graphQLOperations';

import {
  questionGrouping,
  image,
  lockBehavior,
  playerImageFields,
  text,
  type GraphQLDocument,
} from './selectionSets';

export const SquadContestGraphQLQuery: GraphQLDocument = {
  operationName: GraphQLOperations.SQUAD_CONTEST,
  query: `
    query SquadContest($id: ID!, $questionStatuses: [QuestionStatus!]!) {
      squadContest(id: $id, questionStatuses: $questionStatuses) {
        _id
        status
        title
        renderType
        productIds
        sections {
          league
          status
          tabTitle ${text}
          icon ${image}
          statistics {
            statistic
            statLabel {i18nKey}
            gameFilters {
              gameId
              numQuestions
              title ${text}
              fullTitle ${text}
            }
            minLegs
            maxLegs
            minEntryFee
            maxEntryFee
            prizeInfo {tiers {tier multiplier}}
            title ${text}
            explainer ${text}
            questions {
              _id
              contestId
              statistic
              league
              searchTerms
              playerImage {${playerImageFields} bottomText ${text}}
              playerId
              teamId
              gameId
              lockTime
              title ${text}
              gameInfo ${text}
              timeInfo ${text}
              summaryTitle ${text}
              choice {_id}
              status
              productIds
              questionGrouping ${questionGrouping}
              sportsbookData
              lockBehavior ${lockBehavior}
            }
          }
        }
      }
    }
  `,
};
