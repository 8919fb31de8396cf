/*
 * Builds the GraphQL documents that load one evergreen contest by its ID, for players and for
 * admins. The query texts are assembled from string fragments when the module loads, so a field
 * added to a shared fragment is requested by both queries. They differ in where the questions
 * live: `EvergreenContestV2` nests them in the sections, whereas `EvergreenAdminContest` lists
 * them once on the contest and lets sections refer to them by ID.
 */
import {GraphQLOperations} from '@/constants/graphQLOperations';

import {
  fullGame,
  questionGrouping,
  image,
  lockBehavior,
  playerImage,
  statPopup,
  text,
  type GraphQLDocument,
} from './selectionSets';

// Fields shared by `EvergreenContestV2` and `EvergreenAdminContest`

const contest = `
  _id
  title
  renderType
  minLegs
  maxLegs
  minEntryFee
  payoutPerLegPerPrizeType
  minLegsPerPrizeType
  maxLegsPerPrizeType
  promotionalMaxEntryFee
  entryFeePerLegPerPrizeType
  restrictions {_id}
  returnToLobbyOnSubmit
`;

/**
 * Holds bare fields, so it must be inserted between braces. Constants such as `text` and
 * `statPopup` follow a field name directly and therefore bring their own braces.
 */
const matchup = `
  _id
  contestId
  renderType
  league
  statistic
  type
  periodClassifier
  title
  status
  sportsbookData
  productIds
  pickSelectionTitle ${text}
  statPopup ${statPopup}
  lockBehavior ${lockBehavior}
  questionGrouping ${questionGrouping}
`;

/**
 * Requests only the IDs of the game, player and team, so their details have to be looked up
 * elsewhere. `EvergreenContestV2` adds `questionTitle` next to this fragment; the admin query uses
 * it as it is.
 */
const matchupChoice = `
  _id
  valueAdjustment
  valueAdjustmentText ${text}
  disabled
  pickSelectionTitle ${text}
  gameInfo ${text}
  game {_id}
  player {_id team {_id}}
  playerImage ${playerImage}
  team {_id}
`;

/**
 * The two variables without an exclamation mark, `$overUnderSectionType` and `$renderType`, may be
 * left out; the ID and the statuses are required. Inside a league, the inline fragments decide
 * what a section contains: single and player sections carry `fullQuestions`, but a game section
 * has just question IDs next to its full game. Each fragment selects `type`, while `__typename` is
 * requested only for player sections, so code that tells sections apart has to rely on `type`.
 */
export const EvergreenContestV2: GraphQLDocument = {
  operationName: GraphQLOperations.EVERGREEN_CONTEST,
  query: `
    query EvergreenContest(
      $id: ID!
      $questionStatuses: [QuestionStatus!]!
      $overUnderSectionType: OverUnderSectionTypes
      $renderType: EvergreenContestRenderTypes
    ) {
      contest(
        id: $id
        questionStatuses: $questionStatuses
        overUnderSectionType: $overUnderSectionType
        renderType: $renderType
      ) {
        ${contest}
        sections {
          type
          leagues {
            league
            periodClassifier
            gameFilters {
              gameId
              title ${text}
              fullTitle ${text}
              numQuestions
            }
            tabTitle ${text}
            icon ${image}
            type
            status
            sections {
              ... on SingleSectionType {
                type
                fullQuestions {
                  __typename
                  ${matchup}
                  searchTerms
                  choices {
                    ${matchupChoice}
                    questionTitle ${text}
                  }
                }
              }
              ... on PlayerGroupingSectionType {
                __typename
                type
                playerImage ${playerImage}
                title ${text}
                gameInfo ${text}
                timeInfo ${text}
                promoData {isPromo lockTime}
                playerId
                teamId
                gameId
                periodClassifier
                lockTime
                fullQuestions {
                  _id
                  searchTerms
                  pickSelectionTitle ${text}
                  isPromo
                  statPopup ${statPopup}
                  choices {
                    _id
                    type
                    pickSelectionTitle ${text}
                    questionTitle ${text}
                  }
                }
              }
              ... on GameGroupingSectionType {
                type
                collapsible
                game ${fullGame}
                questions {_id}
              }
            }
          }
        }
        wheelsData {
          layout {value start end weight color}
          payoutTable {
            header ${text}
            rows ${text}
          }
        }
      }
    }
  `,
};

/**
 * Uses the same operation name as `EvergreenContestV2`, so the name alone doesn't tell the two
 * apart. Sections list only `_id` and `searchTerms` of their questions, which must be matched by
 * `_id` with the contest's `questions`. A question that is neither a matchup nor an over/under
 * comes back with nothing but its `__typename`. As `EvergreenContest` is the same object, a field
 * added here is also loaded wherever that name is used.
 */
export const EvergreenAdminContest: GraphQLDocument = {
  operationName: GraphQLOperations.EVERGREEN_CONTEST,
  query: `
    query EvergreenContest($id: ID!, $questionStatuses: [QuestionStatus!]!) {
      contest(id: $id, questionStatuses: $questionStatuses) {
        ${contest}
        productIds
        questions {
          __typename
          ... on MatchupQuestionType {
            ${matchup}
            choices {
              ${matchupChoice}
            }
          }
          ... on OverUnderQuestionType {
            _id
            contestId
            renderType
            statistic
            league
            periodClassifier
            line
            status
            promotionalLines {isActive type expiresAt}
            pickSelectionTitle ${text}
            pickSelectionSubTitle ${text}
            productIds
            sportsbookData
            statPopup ${statPopup}
            lockBehavior ${lockBehavior}
            questionGrouping ${questionGrouping}
            team {_id}
            game {_id}
            player {_id}
            playerImage ${playerImage}
            choices {
              _id
              type
              pickSelectionTitle ${text}
            }
          }
        }
        sections {
          type
          leagues {
            league
            tabTitle ${text}
            periodClassifier
            icon ${image}
            type
            status
            sections {
              __typename
              ... on SingleSectionType {
                type
                collapsible
                questions {_id searchTerms}
              }
              ... on GameGroupingSectionType {
                type
                collapsible
                numInGroup
                sectionStatus
                isPromo
                groupIdentifier
                sectionTitle ${text}
                lockBehavior ${lockBehavior}
                game {_id scheduled}
                questions {_id searchTerms}
              }
            }
          }
        }
      }
    }
  `,
};

/** Players and admins use the same query. */
export const EvergreenContest = EvergreenAdminContest;
