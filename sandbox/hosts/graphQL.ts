/*
 * Answers GraphQL queries from the same world that the REST routes use. The route passes the body
 * to executeQuery, which parses the query, validates it against a schema built on first use and
 * executes it with resolvers bound to the current world and edition. Every failure inside that
 * sequence becomes an errors list in the body, so the HTTP status is 200 either way.
 */
import type {GraphQLError, GraphQLSchema} from 'graphql';

import type {QuestionStatus} from '@/constants/schema';

import {contestSeeds} from '../data/contests';
import {schemaText} from '../graphql/schema';
import {getEdition, createResponse, type Routes} from '../routing';
import {serializeFreeContest, serializeLeaderboard, serializeScoreGroup} from '../views/freeContests';
import {serializeSquadContest} from '../views/squad';
import {serializeLongRunningQuestions} from '../views/verification';
import type {World} from '../world';

type ContestArguments = {id: string; questionStatuses: QuestionStatus[]};
type LeaderboardArguments = {contestId: string; score: number};

/**
 * Created anew for each query, because the resolvers close over the world and the edition of that
 * request.
 */
const createResolvers = (world: World, edition?: string) => ({
  squadContest: ({id, questionStatuses}: ContestArguments) =>
    id === contestSeeds.squad.id ? serializeSquadContest(questionStatuses, world, edition) : null,

  // The added __typename tells graphql which concrete type each prize has, since its default type
  // resolver reads this field. Any type other than jackpot counts as a tournament prize.
  pickEmContest: ({id}: {id: string}) => {
    const contest = world.freeContests.find(id);
    if (!contest) return null;
    const serializedContest = serializeFreeContest(contest, world);
    return {
      ...serializedContest,
      prize: serializedContest.prize?.map(prize => ({
        ...prize,
        __typename: prize.type === 'jackpot' ? 'JackpotPrize' : 'TournamentPrize',
      })),
    };
  },

  // An unknown contest gives undefined, which graphql returns as null.
  leaderboard: ({contestId}: LeaderboardArguments) => {
    const contest = world.freeContests.find(contestId);
    return contest && serializeLeaderboard(contest, world);
  },

  leaderboardScoreGroup: ({contestId, score}: LeaderboardArguments) => {
    const contest = world.freeContests.find(contestId);
    return contest && serializeScoreGroup(contest, score, world);
  },

  questions: ({id, questionStatuses}: ContestArguments) =>
    serializeLongRunningQuestions(world.questions.findByContest(id, questionStatuses), world),

  // No screen in the app uses this query, so the sandbox doesn't simulate it.
  contest: () => null,
});

/**
 * Kept between requests so that the schema text is parsed only once.
 */
let schema: GraphQLSchema | undefined;

const createErrorResult = (message: string, code = 'clientBackend.1', status = 400) => ({
  errors: [{message, extensions: {code, status}}],
});

async function executeQuery(
  {query = '', variables = {}, operationName = ''},
  world: World,
  edition?: string,
) {
  // Load the package lazily so that the sandbox starts faster.
  const {buildSchema, execute, parse, validate}: typeof import('graphql') = require('graphql');
  schema ??= buildSchema(schemaText);
  try {
    const document = parse(query);
    // Only the first validation error is reported, and an invalid query is never executed.
    const [validationError] = validate(schema, document);
    if (validationError) return createErrorResult(validationError.message);
    const {data, errors} = await execute({
      schema,
      document,
      operationName,
      variableValues: variables,
      rootValue: createResolvers(world, edition),
    });
    // Any resolver error discards the partial data that graphql may have returned with it.
    return errors ? createErrorResult(errors[0]!.message) : {data};
  } catch (failure) {
    return createErrorResult((failure as GraphQLError).message);
  }
}

export const graphQL: Routes = {
  'POST /api/v1/graphql': async ({body, headers}, world) =>
    createResponse(200, await executeQuery(body, world, getEdition(headers)), {'is-graphql': 'true'}),
};
