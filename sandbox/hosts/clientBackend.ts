/*
 * Answers a client's calls for the lobby, contests, entries, community feeds, rewards and wallet.
 * Each key joins an HTTP method and a path pattern, and each handler takes the request first and
 * the shared world second. A handler picks records from the world or the seeds and passes them to
 * view functions, which shape the body. Handlers return a plain object, except the paged lists,
 * which return a full response because they add headers. A lookup that finds nothing ends with a
 * thrown ApiError.
 */
import type {ContestEntry} from '@/services/records';

import {contestSeeds} from '../data/contests';
import {ApiError} from '../apiError';
import {
  checkOperator,
  getEdition,
  getListParameter,
  createResponse,
  type Routes,
  type SandboxRequest,
} from '../routing';
import {createMediaImage} from '../views/common';
import {serializeEntry, serializeFreeEntry, serializeSpin} from '../views/entries';
import {createLobby} from '../views/lobby';
import {
  serializeMultiLineContest,
  serializeMultiLineQuestion,
  serializeResolvedQuestion,
} from '../views/multiLine';
import {
  createDepositConfiguration,
  createWithdrawalConfiguration,
  serializeLevels,
  serializeRewards,
} from '../views/player';
import type {World} from '../world';
import {getMaxMultiplier} from '../world/pricing';
import {serializeWheel, isBigWin, wheels, type WheelKind} from '../world/wheel';
import {findContest} from './contests';

/** Returns one page of a list. The response headers contain the page number and the number of pages. */
function createPageResponse<Item>(
  {query}: SandboxRequest,
  items: Item[],
  createBody: (page: Item[]) => unknown,
) {
  // A missing page becomes 1, and zero or a negative number is raised to 1. Otherwise the slice
  // below could get a negative start, which counts from the end of the list.
  const page = Math.max(1, Number(query.get('page') ?? 1));
  const count = Math.max(1, Number(query.get('count') ?? 25));
  // For example, 60 items at 25 per page give 3 pages. Page 3 slices from 50 to 75, returns the
  // last 10 items and reports no more results. An empty list gives 0 pages and an empty first
  // page.
  const totalPages = Math.ceil(items.length / count);
  return createResponse(200, createBody(items.slice((page - 1) * count, page * count)), {
    'pagination-hasmoreresults': String(page < totalPages),
    'pagination-page': String(page),
    'pagination-count': String(count),
    'pagination-totalpages': String(totalPages),
  });
}

/**
 * Returns 1 when a is older than b, which moves a behind b.
 */
const newestFirst = (a: ContestEntry, b: ContestEntry) => (a.createdAt < b.createdAt ? 1 : -1);

/**
 * Compares player objects by identity, not by id, so the owner must be the same object that the
 * free entries refer to. The result keeps the stored order, so callers that need another order
 * must sort it.
 */
const getFreeEntries = ({owner}: SandboxRequest, world: World) =>
  world.freeContests.entries
    .filter(({player}) => player === owner)
    .map(entry => serializeFreeEntry(entry, world));

/** Returns the player's paid and free entries, newest first. Excludes rejected entries. */
function getAllEntries(request: SandboxRequest, world: World) {
  // An empty list of types means no filter, so both paid and free entries of every type come back.
  // The type filter runs after serialization because it reads the type that the views write, while
  // the rejected status is checked on the stored entry.
  const types = getListParameter(request.query, 'entryTypes');
  return [
    ...world.entries
      .findByPlayer(request.owner)
      .filter(({status}) => status !== 'rejected')
      .map(entry => serializeEntry(entry, world)),
    ...getFreeEntries(request, world),
  ]
    .filter(({type}) => !types.length || types.includes(type))
    .toSorted(newestFirst);
}

/**
 * Reads the status of a serialized entry. Both history routes use it, so a new final status has to
 * be added here to appear in either of them.
 */
const isSettled = ({status}: ContestEntry) => status === 'closed' || status === 'canceled';

/**
 * Handlers whose path contains :userId work with the owner that the request already carries and
 * don't read the raw parameter themselves.
 */
export const clientBackend: Routes = {
  'GET /api/v1/lobby/contests': ({query, origin}, world) =>
    createLobby(world, {
      origin,
      isSectioned: query.get('format') === 'sectioned',
      statuses: getListParameter(query, 'contestStatuses'),
    }),

  'GET /api/v1/lobby/pickEm': ({headers}) => {
    // The advertised contest depends on the edition: this one gets the squad contest, and any
    // other value, including none, gets the wheels contest. The outer contestId in the response is
    // the pick'em contest in both cases.
    const isTessel = getEdition(headers) === 'sports_tessel';
    const {id, renderType} = isTessel ? contestSeeds.squad : contestSeeds.wheels;
    return {
      data: {
        contestId: contestSeeds.pickEm.id,
        contestAdvertisement: {
          image: createMediaImage(`/advertisements/${renderType}.png`),
          contestId: id,
          renderType,
        },
      },
    };
  },

  'GET /api/v1/contests/multiLine/:contestId': ({params, query, headers}, world) => {
    // An unknown id already ends in findContest with its own error, so the next check only has to
    // deal with contests of another type. It also narrows the type for the serializer.
    const contest = findContest(params.contestId);
    if (contest.type !== 'multiLine') throw new ApiError(404, 'clientBackend.1', 'Another kind of contest');
    // The serializer takes a list of statuses, so the single value from the query is wrapped in an
    // array.
    const statuses = [query.get('questionStatus') ?? 'available'];
    return {
      data: {multiLineContest: serializeMultiLineContest(contest, statuses, world, getEdition(headers))},
    };
  },

  'GET /api/v1/contests/multiLine/:contestId/:questionId': ({params, query, headers}, {questions}) => {
    // The parameter is called status here but questionStatus in the route for the whole contest.
    const statuses = [query.get('status') ?? 'available'];
    // Searches only the questions returned for this contest, status and edition. A question
    // outside that result gives the 404 below even if its id exists.
    const question = questions
      .findByContest(params.contestId!, statuses, getEdition(headers))
      .find(({id}) => id === params.questionId);
    if (!question) throw new ApiError(404, 'clientBackend.2', 'The question is gone');
    return {question: serializeMultiLineQuestion(question)};
  },

  'POST /api/v1/contests/multiLine/wheelLayout': ({body}) => {
    // The type annotation doesn't check the body at run time. If any level is missing, kind is
    // undefined, which the in operator looks up as the key 'undefined', so the request ends with a
    // 400.
    const kind: WheelKind = body?.prize?.options?.wheel;
    if (!(kind in wheels)) throw new ApiError(400, 'clientBackend.1', 'No such wheel');
    return {layout: wheels[kind]};
  },

  'GET /api/v1/admin/contests/:contestId/verification': (request, world) => {
    // The result isn't used, so this check can stop the request only by throwing. It has to stay
    // ahead of the code that reads the resolved questions.
    checkOperator(request);
    const resolved = world.questions.findByContest(request.params.contestId!, ['resolved']);
    return {questions: resolved.map(question => serializeResolvedQuestion(question, world))};
  },

  /** Doesn't check who owns the entry, because players can view each other's entries. */
  'GET /api/v1/contests/:contestId/entry/:entryId': ({params: {contestId, entryId}}, world) => {
    // Looks for a paid entry first. If its contest differs from the one in the path, the search
    // goes on among the free entries, so a mismatched pair of ids ends with the same 404 as an
    // unknown entry.
    const paidEntry = world.entries.find(entryId!);
    if (paidEntry && paidEntry.contest.id === contestId) return {entry: serializeEntry(paidEntry, world)};
    const freeEntry = world.freeContests.entries.find(({id}) => id === entryId);
    if (!freeEntry || freeEntry.contest.seed.id !== contestId) {
      throw new ApiError(404, 'clientBackend.1', 'No such entry');
    }
    return {entry: serializeFreeEntry(freeEntry, world)};
  },

  'GET /api/v1/entries/user/:userId/live': (request, world) => {
    // Unlike the entry types in getAllEntries, an empty list here matches nothing, so the response
    // then contains no entries.
    const statuses = getListParameter(request.query, 'statuses');
    return {entries: getAllEntries(request, world).filter(({status}) => statuses.includes(status))};
  },

  'GET /api/v1/entries/user/:userId/history': (request, world) =>
    createPageResponse(request, getAllEntries(request, world).filter(isSettled), entries => ({entries})),

  'GET /api/v1/entries/user/:userId/ftp-history': (request, world) => ({
    entries: getFreeEntries(request, world).filter(isSettled),
  }),

  'GET /api/v1/community/wins': (_, world) => ({
    entries: world.entries.all
      .filter(({contest, indicator}) => contest.renderType === 'multiLine' && indicator === 'win')
      .toSorted((a, b) => b.settledAt! - a.settledAt!)
      .slice(0, 20)
      .map(entry => serializeEntry(entry, world)),
  }),

  'GET /api/v1/community/spins': (_, world) => ({
    entries: world.entries.all
      .filter(({spin}) => spin && isBigWin(spin))
      .toSorted((a, b) => getMaxMultiplier(b.spin!.paytable) - getMaxMultiplier(a.spin!.paytable))
      .slice(0, 20)
      .map(entry => serializeSpin(entry, world)),
    contest: {
      contestId: contestSeeds.wheels.id,
      title: contestSeeds.wheels.title,
      maxMultiplier: serializeWheel().maxMultiplier,
    },
  }),

  'GET /api/v1/rewards/user/:userId': ({owner}, world) => serializeRewards(owner, world),

  'GET /api/v1/loyalty/levels/user/:userId': ({owner}, world) => serializeLevels(owner, world),

  'GET /api/v1/payments/deposit/user/:userId': ({owner}) => createDepositConfiguration(owner),

  'GET /api/v1/payments/withdrawal/user/:userId': ({owner}) => createWithdrawalConfiguration(owner),

  'GET /api/v1/wallet/user/:userId/balance': ({owner: {id}}, {money}) => ({
    currentBalance: money.getListedTransactions(id).reduce((sum, {amount}) => sum + amount, 0),
    bonusBalance: money.getWallet(id).bonus,
    withdrawableBalance: money.withdrawable(id),
  }),

  'GET /api/v1/wallet/user/:userId/transactions': (request, world) => {
    const oldestFirst = world.money.getListedTransactions(request.owner.id);
    // Any sort value other than asc, or none, gives the newest first. toReversed makes a copy, so
    // the list from the money service keeps its order. The order must be set before paging,
    // because each page is a slice of this list.
    const transactions = request.query.get('sort') === 'asc' ? oldestFirst : oldestFirst.toReversed();
    return createPageResponse(request, transactions, page => ({
      transactions: page.map(({id, description, time, amount}) => ({
        _id: id,
        description,
        date: world.clock.toIsoDate(time),
        amount,
      })),
    }));
  },

  'GET /api/v1/user/:userId/restrictions': ({owner: {limits}}) => ({
    userDepositRestrictions: {limit: limits.monthlyDeposit},
    userContestRestrictions: {entryFeeLimit: limits.entryFee, weeklyEntriesLimit: limits.weeklyEntries},
  }),

  'GET /api/v1/user/:userId/stats': ({owner}, world) => {
    // Takes the last element as the latest, which relies on both lists being in chronological
    // order.
    const lastDeposit = world.payments.getCompletedDeposits(owner).at(-1);
    const lastEntry = world.entries.findByPlayer(owner).at(-1);
    // Without a deposit or an entry, the date stays undefined but the object around it is still
    // returned.
    return {
      deposits: {lastDepositDate: lastDeposit && world.clock.toIsoDate(lastDeposit.time)},
      paidEntries: {lastEntryDate: lastEntry && world.clock.toIsoDate(lastEntry.createdAt)},
    };
  },
};
