import {parse, print, type FieldNode, type OperationDefinitionNode} from 'graphql';

import {EvergreenAdminContest, EvergreenContest, EvergreenContestV2} from './evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from './freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from './leaderboards';
import {LongRunningQuestions} from './longRunningQuestions';
import {SquadContestGraphQLQuery} from './squadContest';

const questionVariables = '$id: ID!, $questionStatuses: [QuestionStatus!]!';
const leaderboardVariables = '$groupId: ID, $type: LeaderboardTypes, $pass: Float!, $contestId: ID!';

test.each([
  ['SquadContestGraphQLQuery', SquadContestGraphQLQuery, 'SquadContest', questionVariables, 'squadContest'],
  [
    'MultiSportContestGraphQLQuery',
    MultiSportContestGraphQLQuery,
    'PickEmContest',
    '$id: ID!, $groupId: String',
    'pickEmContest',
  ],
  [
    'GameScoreContestGraphQLQuery',
    GameScoreContestGraphQLQuery,
    'GameScoreContest',
    '$id: ID!, $groupId: String',
    'pickEmContest',
  ],
  ['LeaderboardGraphQLQuery', LeaderboardGraphQLQuery, 'Leaderboard', leaderboardVariables, 'leaderboard'],
  [
    'LeaderboardScoreGroupGraphQLQuery',
    LeaderboardScoreGroupGraphQLQuery,
    'LeaderboardScoreGroup',
    `${leaderboardVariables}, $score: Int!`,
    'leaderboardScoreGroup',
  ],
  ['LongRunningQuestions', LongRunningQuestions, 'LongRunningQuestions', questionVariables, 'questions'],
  [
    'EvergreenContestV2',
    EvergreenContestV2,
    'EvergreenContest',
    `${questionVariables}, $overUnderSectionType: OverUnderSectionTypes, $renderType: EvergreenContestRenderTypes`,
    'contest',
  ],
  ['EvergreenAdminContest', EvergreenAdminContest, 'EvergreenContest', questionVariables, 'contest'],
  ['EvergreenContest', EvergreenContest, 'EvergreenContest', questionVariables, 'contest'],
])(
  '%s has the expected operation name, variables, and root field',
  (_, {query, operationName}, name, variables, rootName) => {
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
