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
import {describeEntry, describeFreeEntry, describeSpin} from '../views/entries';
import {describeLobby} from '../views/lobby';
import {describeMultiLineContest, describeQuestion, describeVerification} from '../views/multiLine';
import {describeDeposits, describeLevels, describeRewards, describeWithdrawals} from '../views/player';
import type {World} from '../world';
import {getMaxMultiplier} from '../world/pricing';
import {describeWheel, isBigWin, wheels, type WheelKind} from '../world/wheel';
import {findContest} from './contests';

/** Cuts one page out; how far it goes stands in the headers, as texts. */
function paged<Item>({query}: SandboxRequest, items: Item[], describe: (page: Item[]) => unknown) {
  const page = Math.max(1, Number(query.get('page') ?? 1));
  const count = Math.max(1, Number(query.get('count') ?? 25));
  const totalPages = Math.ceil(items.length / count);
  return createResponse(200, describe(items.slice((page - 1) * count, page * count)), {
    'pagination-hasmoreresults': String(page < totalPages),
    'pagination-page': String(page),
    'pagination-count': String(count),
    'pagination-totalpages': String(totalPages),
  });
}

const newestFirst = (a: ContestEntry, b: ContestEntry) => (a.createdAt < b.createdAt ? 1 : -1);

const freeEntriesOf = ({owner}: SandboxRequest, world: World) =>
  world.freeContests.entries
    .filter(({player}) => player === owner)
    .map(entry => describeFreeEntry(entry, world));

/** All of a player's entries, paid and free, as the client's lists show them. */
function entriesOf(request: SandboxRequest, world: World) {
  const types = getListParameter(request.query, 'entryTypes');
  return [
    ...world.entries
      .findByPlayer(request.owner)
      .filter(({status}) => status !== 'rejected')
      .map(entry => describeEntry(entry, world)),
    ...freeEntriesOf(request, world),
  ]
    .filter(({type}) => !types.length || types.includes(type))
    .toSorted(newestFirst);
}

const isSettled = ({status}: ContestEntry) => status === 'closed' || status === 'canceled';

export const clientBackend: Routes = {
  'GET /api/v1/lobby/contests': ({query, origin}, world) =>
    describeLobby(world, {
      origin,
      isSectioned: query.get('format') === 'sectioned',
      statuses: getListParameter(query, 'contestStatuses'),
    }),

  'GET /api/v1/lobby/pickEm': ({headers}) => {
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
    const contest = findContest(params.contestId);
    if (contest.type !== 'multiLine') throw new ApiError(404, 'clientBackend.1', 'Another kind of contest');
    const statuses = [query.get('questionStatus') ?? 'available'];
    return {
      data: {multiLineContest: describeMultiLineContest(contest, statuses, world, getEdition(headers))},
    };
  },

  'GET /api/v1/contests/multiLine/:contestId/:questionId': ({params, query, headers}, {questions}) => {
    const statuses = [query.get('status') ?? 'available'];
    const question = questions
      .findByContest(params.contestId!, statuses, getEdition(headers))
      .find(({id}) => id === params.questionId);
    if (!question) throw new ApiError(404, 'clientBackend.2', 'The question is gone');
    return {question: describeQuestion(question)};
  },

  'POST /api/v1/contests/multiLine/wheelLayout': ({body}) => {
    const kind: WheelKind = body?.prize?.options?.wheel;
    if (!(kind in wheels)) throw new ApiError(400, 'clientBackend.1', 'No such wheel');
    return {layout: wheels[kind]};
  },

  'GET /api/v1/admin/contests/:contestId/verification': (request, world) => {
    checkOperator(request);
    const resolved = world.questions.findByContest(request.params.contestId!, ['resolved']);
    return {questions: resolved.map(question => describeVerification(question, world))};
  },

  /** Entries are shown to others too: winners like to be seen. */
  'GET /api/v1/contests/:contestId/entry/:entryId': ({params: {contestId, entryId}}, world) => {
    const paid = world.entries.find(entryId!);
    if (paid && paid.contest.id === contestId) return {entry: describeEntry(paid, world)};
    const free = world.freeContests.entries.find(({id}) => id === entryId);
    if (free?.contest.seed.id !== contestId) throw new ApiError(404, 'clientBackend.1', 'No such entry');
    return {entry: describeFreeEntry(free!, world)};
  },

  'GET /api/v1/entries/user/:userId/live': (request, world) => {
    const statuses = getListParameter(request.query, 'statuses');
    return {entries: entriesOf(request, world).filter(({status}) => statuses.includes(status))};
  },

  'GET /api/v1/entries/user/:userId/history': (request, world) =>
    paged(request, entriesOf(request, world).filter(isSettled), entries => ({entries})),

  'GET /api/v1/entries/user/:userId/ftp-history': (request, world) => ({
    entries: freeEntriesOf(request, world).filter(isSettled),
  }),

  'GET /api/v1/community/wins': (_, world) => ({
    entries: world.entries.all
      .filter(({contest, indicator}) => contest.renderType === 'multiLine' && indicator === 'win')
      .toSorted((a, b) => b.settled! - a.settled!)
      .slice(0, 20)
      .map(entry => describeEntry(entry, world)),
  }),

  'GET /api/v1/community/spins': (_, world) => ({
    entries: world.entries.all
      .filter(({spin}) => spin && isBigWin(spin))
      .toSorted((a, b) => getMaxMultiplier(b.spin!.paytable) - getMaxMultiplier(a.spin!.paytable))
      .slice(0, 20)
      .map(entry => describeSpin(entry, world)),
    contest: {
      contestId: contestSeeds.wheels.id,
      title: contestSeeds.wheels.title,
      maxMultiplier: describeWheel().maxMultiplier,
    },
  }),

  'GET /api/v1/rewards/user/:userId': ({owner}, world) => describeRewards(owner, world),

  'GET /api/v1/loyalty/levels/user/:userId': ({owner}, world) => describeLevels(owner, world),

  'GET /api/v1/payments/deposit/user/:userId': ({owner}) => describeDeposits(owner),

  'GET /api/v1/payments/withdrawal/user/:userId': ({owner}) => describeWithdrawals(owner),

  'GET /api/v1/wallet/user/:userId/balance': ({owner: {id}}, {money}) => ({
    currentBalance: money.getBalance(id),
    bonusBalance: money.getWallet(id).bonus,
    withdrawableBalance: money.withdrawable(id),
  }),

  'GET /api/v1/wallet/user/:userId/transactions': (request, world) => {
    const booked = world.money.transactions.filter(({playerId}) => playerId === request.owner.id);
    const sorted = request.query.get('sort') === 'asc' ? booked : booked.toReversed();
    return paged(request, sorted, page => ({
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
    const deposit = world.payments.getCompletedDeposits(owner).at(-1);
    const entry = world.entries.findByPlayer(owner).at(-1);
    return {
      deposits: {lastDepositDate: deposit && world.clock.toIsoDate(deposit.time)},
      paidEntries: {lastEntryDate: entry && world.clock.toIsoDate(entry.created)},
    };
  },
};
