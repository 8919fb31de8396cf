import type {GraphQLError, GraphQLSchema} from 'graphql';

import type {QuestionStatus} from '@/constants/schema';

import {contestSeeds} from '../data/contests';
import {schemaText} from '../graphql/schema';
import {getEdition, createResponse, type Routes} from '../routing';
import {describeFreeContest, describeLeaderboard, describeScoreGroup} from '../views/freeContests';
import {describeSquadContest} from '../views/squad';
import {describeLongRunning} from '../views/verification';
import type {World} from '../world';

type OfContest = {id: string; questionStatuses: QuestionStatus[]};
type Standings = {contestId: string; score: number};

const resolvers = (world: World, edition?: string) => ({
  squadContest: ({id, questionStatuses}: OfContest) =>
    id === contestSeeds.squad.id ? describeSquadContest(questionStatuses, world, edition) : null,

  pickEmContest: ({id}: {id: string}) => {
    const contest = world.freeContests.find(id);
    if (!contest) return null;
    const described = describeFreeContest(contest, world);
    return {
      ...described,
      prize: described.prize?.map(prize => ({
        ...prize,
        __typename: prize.type === 'jackpot' ? 'JackpotPrize' : 'TournamentPrize',
      })),
    };
  },

  leaderboard: ({contestId}: Standings) => {
    const contest = world.freeContests.find(contestId);
    return contest && describeLeaderboard(contest, world);
  },

  leaderboardScoreGroup: ({contestId, score}: Standings) => {
    const contest = world.freeContests.find(contestId);
    return contest && describeScoreGroup(contest, score, world);
  },

  questions: ({id, questionStatuses}: OfContest) =>
    describeLongRunning(world.questions.findByContest(id, questionStatuses), world),

  // The older game is no longer played anywhere.
  contest: () => null,
});

let schema: GraphQLSchema | undefined;

const fail = (message: string, code = 'clientBackend.1', status = 400) => ({
  errors: [{message, extensions: {code, status}}],
});

async function run({query = '', variables = {}, operationName = ''}, world: World, edition?: string) {
  // Loaded with the first query, so that the sandbox starts at once.
  const {buildSchema, execute, parse, validate}: typeof import('graphql') = require('graphql');
  schema ??= buildSchema(schemaText);
  try {
    const document = parse(query);
    const [mistake] = validate(schema, document);
    if (mistake) return fail(mistake.message);
    const {data, errors} = await execute({
      schema,
      document,
      operationName,
      variableValues: variables,
      rootValue: resolvers(world, edition),
    });
    return errors ? fail(errors[0]!.message) : {data};
  } catch (failure) {
    return fail((failure as GraphQLError).message);
  }
}

export const graphQL: Routes = {
  'POST /api/v1/graphql': async ({body, headers}, world) =>
    createResponse(200, await run(body, world, getEdition(headers)), {'is-graphql': 'true'}),
};
