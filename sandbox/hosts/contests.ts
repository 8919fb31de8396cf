import {contestSeeds, type ContestSeed} from '../data/contests';
import {getStateFromRequest} from '../location';
import {ApiError} from '../apiError';
import {checkOperator, getIdsParameter, type Handler, type Routes, type SandboxRequest} from '../routing';
import {describeCreatedEntry} from '../views/createdEntry';
import type {World} from '../world';
import {prizeGroup} from '../world/entries';
import {setLimit} from '../world/limits';
import {getMaxMultiplier} from '../world/pricing';

export function findContest(id: string | undefined): ContestSeed {
  const contest = Object.values(contestSeeds).find(seed => seed.id === id);
  if (!contest) throw new ApiError(404, 'contest.6', 'No such contest');
  return contest;
}

const submitEntry: Handler = (request, world) => {
  const {params, body, player} = request;
  const free = world.freeContests.find(params.contestId!);
  if (free) return {createdEntry: {_id: world.freeContests.submit(free, player, body.selections).id}};
  const entry = world.entries.submit(
    findContest(params.contestId),
    player,
    body,
    getStateFromRequest(request),
  );
  return {createdEntry: describeCreatedEntry(entry)};
};

const limitCodes = {notALimit: 'contest.108', lessStrict: 'contest.111'};

/** The questions that an operator names, one by one or by their group. */
function questionsFor(request: SandboxRequest, {questions}: World) {
  checkOperator(request, 'contest.28');
  const {params, query, body} = request;
  const {contestId = '', questionId} = params;
  const group = query.get('questionGroupIdentifier');
  const found = group
    ? questions.findByGroup(contestId, group, body?.newStatus)
    : questions.all.filter(({id, contest}) => id === questionId && contest.id === contestId);
  if (!found.length) throw new ApiError(404, 'contest.13', 'No such question');
  return found;
}

const changeStatus: Handler = (request, world) => {
  const {newStatus, newTrackingStatus} = request.body;
  for (const question of questionsFor(request, world)) {
    if (newStatus) world.questions.change(question, {status: newStatus});
    else world.questions.setTrackingStatus(question, newTrackingStatus);
  }
  return {};
};

const changeQuestions: Handler = (request, world) => {
  const {lockBehavior, productIds} = request.body;
  for (const question of questionsFor(request, world)) {
    if (productIds) world.questions.change(question, {productIds});
    if (lockBehavior) {
      world.questions.scheduleLock(question, world.clock.parseIsoDate(lockBehavior.details.lockTime));
    }
  }
  return {};
};

export const contests: Routes = {
  'POST /api/v5/contests/:contestId/entries': submitEntry,

  'PATCH /api/v4/contests/:contestId/entries/:entryId': ({params, body, player}, {freeContests}) => {
    const contest = freeContests.find(params.contestId!);
    if (!contest) throw new ApiError(404, 'contest.6', 'No such contest');
    freeContests.edit(contest, player, params.entryId!, body.selections);
    return {};
  },

  'GET /api/v1/contests/:contestId/entries/:entryId': ({params, player}, {entries}) => {
    const entry = entries.find(params.entryId!);
    if (entry?.player !== player) throw new ApiError(404, 'contest.23', 'No such entry');
    return {entry: describeCreatedEntry(entry)};
  },

  'POST /api/v1/contests/:contestId/entries/prizes': ({params, body, visitor}, {entries}) =>
    entries.calculatePrizes(findContest(params.contestId), body.selections, {
      player: visitor,
      rewardId: body.walletDetails?.rewardIds[0],
      wantsRewards: body.getApplicableWallets,
      wantsLimits: body.getApplicableEntryFeeLimits,
    }),

  'POST /api/v1/contests/:contestId/entries/thresholds': ({params, body}, {entries}) => ({
    thresholdsPerGroup: {
      [prizeGroup]: entries.thresholds(findContest(params.contestId), body.selections),
    },
  }),

  'POST /api/v1/contests/:contestId/prizeTypes/:prizeType/entries/paytables': ({params, body}, {entries}) =>
    entries.calculatePrizes(findContest(params.contestId), body.selections),

  'POST /api/v1/contests/:contestId/restrictions/users/:userId/max-entry-fee': (
    {params, body, owner},
    {entries},
  ) => {
    const contest = findContest(params.contestId);
    const highest =
      contest.type === 'squad'
        ? entries.thresholds(contest, body.selections).at(-1)!.multiplier
        : getMaxMultiplier(
            entries.calculatePrizes(contest, body.selections).prizesPerGroup[prizeGroup]?.default,
          );
    return {maxEntryFee: entries.getMaxFee(contest, owner, highest)};
  },

  'GET /api/v2/contests/:contestId': ({params}) => ({contest: findContest(params.contestId)}),

  'GET /api/v2/contests/:contestId/questions': ({query}, {questions}) => ({
    questions: getIdsParameter(query, 'questionIds')
      .flatMap(id => questions.find(id) ?? [])
      .map(({id, status}) => ({_id: id, status})),
  }),

  'GET /api/v2/contests/:contestId/choices': ({query}, {questions}) => ({
    choices: questions
      .findChoices(getIdsParameter(query, 'choiceIds'))
      .map(({id, multiplier, probability}) => ({
        _id: id,
        status: 'available',
        choiceData: {multiplier, probability},
      })),
  }),

  'POST /api/v1/contests/users/:userId/global-weekly-entry-limit': ({owner, body}, {clock}) => {
    setLimit(owner, 'weeklyEntries', body.limit, clock, limitCodes);
    return {};
  },

  'POST /api/v1/contests/users/:userId/global-entry-fee-limit': ({owner, body}, {clock}) => {
    setLimit(owner, 'entryFee', body.limit, clock, limitCodes);
    return {};
  },

  'PATCH /api/v3/contests/:contestId/questions/:questionId/status': changeStatus,
  'PATCH /api/v1/contests/:contestId/questions/bulk-status-change': changeStatus,
  'PATCH /api/v3/contests/:contestId/questions/:questionId': changeQuestions,
  'PATCH /api/v1/contests/:contestId/questions/bulk-patch': changeQuestions,

  'DELETE /api/v2/contests/:contestId/questions/:questionId': (request, world) => {
    questionsFor(request, world).forEach(question => world.questions.remove(question));
    return {};
  },

  'POST /api/v1/sportdata/refresh/data': (request, {events}) => {
    checkOperator(request, 'contest.28');
    events.emit('sportdataUpdated', {league: request.query.get('league')});
    return {};
  },
};
