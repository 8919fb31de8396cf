import {parse, print, type FieldNode, type OperationDefinitionNode} from 'graphql';

import {EvergreenAdminContest, EvergreenContest, EvergreenContestV2} from './evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from './freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from './leaderboards';
import {LongRunningQuestions} from './longRunningQuestions';
import {SquadContestGraphQLQuery} from './squadContest';

const questions = '$id: ID!, $questionStatuses: [QuestionStatus!]!';
const leaderboard = '$groupId: ID, $type: LeaderboardTypes, $pass: Float!, $contestId: ID!';

test.each([
  [SquadContestGraphQLQuery, 'SquadContest', questions, 'squadContest'],
  [MultiSportContestGraphQLQuery, 'PickEmContest', '$id: ID!, $groupId: String', 'pickEmContest'],
  [GameScoreContestGraphQLQuery, 'GameScoreContest', '$id: ID!, $groupId: String', 'pickEmContest'],
  [LeaderboardGraphQLQuery, 'Leaderboard', leaderboard, 'leaderboard'],
  [
    LeaderboardScoreGroupGraphQLQuery,
    'LeaderboardScoreGroup',
    `${leaderboard}, $score: Int!`,
    'leaderboardScoreGroup',
  ],
  [LongRunningQuestions, 'LongRunningQuestions', questions, 'questions'],
  [
    EvergreenContestV2,
    'EvergreenContest',
    `${questions}, $overUnderSectionType: OverUnderSectionTypes, $renderType: EvergreenContestRenderTypes`,
    'contest',
  ],
  [EvergreenAdminContest, 'EvergreenContest', questions, 'contest'],
  [EvergreenContest, 'EvergreenContest', questions, 'contest'],
])('query %#: %s', ({query, operationName}, name, variables, root) => {
  const {definitions} = parse(query);
  expect(definitions).toHaveLength(1);
  const operation = definitions[0] as OperationDefinitionNode;
  const field = operation.selectionSet.selections[0] as FieldNode;

  expect(operationName).toBe(name);
  expect(operation.name?.value).toBe(name);
  expect(operation.variableDefinitions?.map(print).join(', ')).toBe(variables);
  expect(field.name.value).toBe(root);
});
