/*
 * Handles entries, prize calculations, player limits and the operators' changes to questions.
 * Handlers check the request, find the contest or questions and leave the actual change to the
 * services in the world. Free contests live in the world and are looked up there, while other
 * contests come from the fixed seeds through findContest. The operator routes for questions share
 * one lookup, which also checks the caller's rights.
 */
import {contestSeeds, type ContestSeed} from '../data/contests';
import {getStateFromRequest} from '../location';
import {ApiError} from '../apiError';
import {checkOperator, getIdsParameter, type Handler, type Routes, type SandboxRequest} from '../routing';
import {serializeCreatedEntry} from '../views/createdEntry';
import type {World} from '../world';
import {prizeGroupId} from '../world/entries';
import {setLimit} from '../world/limits';
import {getMaxMultiplier} from '../world/pricing';

/**
 * Searches the seeds by their id, not by their key, and throws instead of returning undefined, so
 * callers can use the result without a check. An undefined id is accepted because route parameters
 * may be missing.
 */
export function findContest(id: string | undefined): ContestSeed {
  const contest = Object.values(contestSeeds).find(seed => seed.id === id);
  if (!contest) throw new ApiError(404, 'contest.6', 'No such contest');
  return contest;
}

const submitEntry: Handler = (request, world) => {
  const {params, body, player} = request;
  // Free contests are tried first because findContest throws when the id isn't among the seeds.
  // The two kinds also answer differently: a free entry returns just its id, a paid one the
  // serialized entry.
  const freeContest = world.freeContests.find(params.contestId!);
  if (freeContest) {
    const freeEntry = world.freeContests.submit(freeContest, player, body.selections);
    return {createdEntry: {_id: freeEntry.id}};
  }
  const entry = world.entries.submit(
    findContest(params.contestId),
    player,
    body,
    getStateFromRequest(request),
  );
  return {createdEntry: serializeCreatedEntry(entry)};
};

/**
 * Both entry limits pass these codes to setLimit. The monthly deposit limit has its own pair in
 * the payments routes.
 */
const limitErrorCodes = {notALimit: 'contest.108', lessStrict: 'contest.111'};

/** Returns the questions that an operator wants to change: either a single one or all questions in a group. */
function findRequestedQuestions(request: SandboxRequest, {questions}: World) {
  // Runs before any lookup, so every route that uses this function gets the operator check without
  // repeating it.
  checkOperator(request, 'contest.28');
  const {params, query, body} = request;
  const {contestId = '', questionId} = params;
  // The presence of this parameter, not the path, selects the group search. If it's there, a
  // questionId in the path is ignored.
  const group = query.get('questionGroupIdentifier');
  // The optional chaining matters because a request to delete questions may come without a body.
  // For a single question, both the question id and the contest id must match.
  const matches = group
    ? questions.findByGroup(contestId, group, body?.newStatus)
    : questions.all.filter(({id, contest}) => id === questionId && contest.id === contestId);
  // Callers can rely on at least one question, so a request that matches nothing fails instead of
  // silently succeeding.
  if (!matches.length) throw new ApiError(404, 'contest.13', 'No such question');
  return matches;
}

const changeQuestionStatuses: Handler = (request, world) => {
  const {newStatus, newTrackingStatus} = request.body;
  for (const question of findRequestedQuestions(request, world)) {
    // A new status takes precedence: if the body contains both values, the tracking status is
    // ignored.
    if (newStatus) world.questions.change(question, {status: newStatus});
    else world.questions.setTrackingStatus(question, newTrackingStatus);
  }
  return {};
};

const changeQuestions: Handler = (request, world) => {
  const {lockBehavior, productIds} = request.body;
  for (const question of findRequestedQuestions(request, world)) {
    // The two changes are independent, so one request can set the products, schedule the lock, do
    // both or do neither.
    if (productIds) world.questions.change(question, {productIds});
    if (lockBehavior) {
      world.questions.scheduleLock(question, world.clock.parseIsoDate(lockBehavior.details.lockTime));
    }
  }
  return {};
};

/**
 * The single and bulk PATCH paths share their handlers, because findRequestedQuestions already
 * tells the two cases apart.
 */
export const contests: Routes = {
  'POST /api/v5/contests/:contestId/entries': submitEntry,

  'PATCH /api/v4/contests/:contestId/entries/:entryId': ({params, body, player}, {freeContests}) => {
    // Only free contests can be edited through this route. The id of a seed contest that isn't
    // among them gives a 404.
    const contest = freeContests.find(params.contestId!);
    if (!contest) throw new ApiError(404, 'contest.6', 'No such contest');
    freeContests.edit(contest, player, params.entryId!, body.selections);
    return {};
  },

  'GET /api/v1/contests/:contestId/entries/:entryId': ({params, player}, {entries}) => {
    const entry = entries.find(params.entryId!);
    // Another player's entry gives the same error as a missing one. The comparison is by object
    // identity and also narrows entry for the next line.
    if (entry?.player !== player) throw new ApiError(404, 'contest.23', 'No such entry');
    return {entry: serializeCreatedEntry(entry)};
  },

  'POST /api/v1/contests/:contestId/entries/prizes': ({params, body, signedInPlayer}, {entries}) =>
    entries.calculatePrizes(findContest(params.contestId), body.selections, {
      player: signedInPlayer,
      rewardId: body.walletDetails?.rewardIds[0],
      wantsRewards: body.getApplicableWallets,
      wantsLimits: body.getApplicableEntryFeeLimits,
    }),

  'POST /api/v1/contests/:contestId/entries/thresholds': ({params, body}, {entries}) => ({
    thresholdsPerGroup: {
      [prizeGroupId]: entries.thresholds(findContest(params.contestId), body.selections),
    },
  }),

  'POST /api/v1/contests/:contestId/prizeTypes/:prizeType/entries/paytables': ({params, body}, {entries}) =>
    entries.calculatePrizes(findContest(params.contestId), body.selections),

  'POST /api/v1/contests/:contestId/restrictions/users/:userId/max-entry-fee': (
    {params, body, owner},
    {entries},
  ) => {
    // The maximum fee depends on the highest payout multiplier, and the source of that number
    // differs by contest type.
    const contest = findContest(params.contestId);
    if (contest.type === 'squad') {
      // Squad contests take the multiplier of the last threshold, so this relies on the order of
      // the list and on it having at least one element.
      const {multiplier} = entries.thresholds(contest, body.selections).at(-1)!;
      return {maxEntryFee: entries.getMaxFee(contest, owner, multiplier)};
    }
    const {prizesPerGroup} = entries.calculatePrizes(contest, body.selections);
    // Other contests take the largest multiplier in the default paytable of the prize group. The
    // optional chaining covers a selection for which that group has no prizes.
    const multiplier = getMaxMultiplier(prizesPerGroup[prizeGroupId]?.default);
    return {maxEntryFee: entries.getMaxFee(contest, owner, multiplier)};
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
    // The limit applies to the owner from the path, and the clock is passed in so that setLimit
    // works with the world's time.
    setLimit(owner, 'weeklyEntries', body.limit, clock, limitErrorCodes);
    return {};
  },

  'POST /api/v1/contests/users/:userId/global-entry-fee-limit': ({owner, body}, {clock}) => {
    setLimit(owner, 'entryFee', body.limit, clock, limitErrorCodes);
    return {};
  },

  'PATCH /api/v3/contests/:contestId/questions/:questionId/status': changeQuestionStatuses,
  'PATCH /api/v1/contests/:contestId/questions/bulk-status-change': changeQuestionStatuses,
  'PATCH /api/v3/contests/:contestId/questions/:questionId': changeQuestions,
  'PATCH /api/v1/contests/:contestId/questions/bulk-patch': changeQuestions,

  'DELETE /api/v2/contests/:contestId/questions/:questionId': (request, world) => {
    // Removes one question or a whole group, depending on the same query parameter as the PATCH
    // routes.
    findRequestedQuestions(request, world).forEach(question => world.questions.remove(question));
    return {};
  },

  'POST /api/v1/sportdata/refresh/data': (request, {events}) => {
    checkOperator(request, 'contest.28');
    events.emit('sportdataUpdated', {league: request.query.get('league')});
    return {};
  },
};
