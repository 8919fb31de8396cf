import {parse, print, type FieldNode, type OperationDefinitionNode} from 'graphql';

import {EvergreenAdminContest, EvergreenContest, EvergreenContestV2} from './evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from './freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from './leaderboards';
import {LongRunningQuestions} from './longRunningQuestions';
import {SquadContestGraphQLQuery} from './squadContest';

const questionVariables = '$id: ID!, $questionStatuses: [QuestionStatus!]!';
const leaderboardVariables = '$groupId: ID, $type: LeaderboardTypes, $pass: Float!, $contestId: ID!';

test.each([
  ['SquadContest', SquadContestGraphQLQuery, questionVariables, 'squadContest'],
  ['PickEmContest', MultiSportContestGraphQLQuery, '$id: ID!, $groupId: String', 'pickEmContest'],
  ['GameScoreContest', GameScoreContestGraphQLQuery, '$id: ID!, $groupId: String', 'pickEmContest'],
  ['Leaderboard', LeaderboardGraphQLQuery, leaderboardVariables, 'leaderboard'],
  [
    'LeaderboardScoreGroup',
    LeaderboardScoreGroupGraphQLQuery,
    `${leaderboardVariables}, $score: Int!`,
    'leaderboardScoreGroup',
  ],
  ['LongRunningQuestions', LongRunningQuestions, questionVariables, 'questions'],
  [
    'EvergreenContest',
    EvergreenContestV2,
    `${questionVariables}, $overUnderSectionType: OverUnderSectionTypes, $renderType: EvergreenContestRenderTypes`,
    'contest',
  ],
  ['EvergreenContest', EvergreenAdminContest, questionVariables, 'contest'],
  ['EvergreenContest', EvergreenContest, questionVariables, 'contest'],
])(
  'the query %s has the expected name, variables, and root field',
  (name, {query, operationName}, variables, rootName) => {
    const {definitions} = parse(query);
    expect(definitions).toHaveLength(1);
    const operation = definitions[0] as OperationDefinitionNode;
    const rootField = operation.selectionSet.selections[0] as FieldNode;

    expect(operationName).toBe(name);
    expect(operation.name?.value).toBe(name);
    expect(operation.variableDefinitions?.map(print).join(', ')).toBe(variables);
    expect(rootField.name.value).toBe(rootName);
  },
);
