/*
 * Pins down the HTTP requests that `contestService` sends. Each table entry pairs a call with the
 * expected method and path and, where needed, the query, body or location token, and
 * `testRequests` turns the table into tests. The fixtures come in pairs, one in the shape callers
 * pass and one in the shape expected on the wire, so the differences between them show what the
 * service converts. A separate block checks that pricing calls reject if their controller is
 * already aborted.
 */
import {Decimal} from '@/utils/decimals';

import {contestService} from './ContestService';
import {testRequests} from '@/testing/requests';

/**
 * The slash is deliberate: it must arrive as `c%2F1`. An ID inserted without encoding would add a
 * path segment and fail the test.
 */
const contestId = 'c/1';
const questionId = 'q/1';
/**
 * Spread into the calls for a single question, where both IDs are expected in the path and not in
 * the body.
 */
const question = {contestId, questionId};
const selections = {q1: {choiceId: 'a'}, q2: {choiceId: 'b'}};
/**
 * Covers three answer shapes: numbers per key, a typed value and a chosen option. They must arrive
 * unchanged, including the 0 for `t2`, which a truthiness check would lose.
 */
const freeSelections = {q1: {t1: 2, t2: 0}, q2: {choiceValue: '7'}, q3: {choiceId: 'a'}};
/**
 * Already keyed by group, so it's expected in the body exactly as passed in.
 */
const prizesPerGroup = {
  g1: {default: {'2': {multiplier: 3, correctAnswers: 2, eligibleAnswers: 2}}},
};
/**
 * Passed as a flat list, but expected in the body as `thresholdsPerGroup`, keyed by the entry's
 * group: `{g1: thresholds}`.
 */
const thresholds = [{tier: 1, multiplier: 2, start: 10}];
/**
 * Callers give a single `groupId`, which must be sent as the array `groupIds`, as in `pricing`
 * below.
 */
const picks = {contestId, groupId: 'g1', selections};
/**
 * The common body of the pricing requests. It leaves out `contestId`, which belongs in the path.
 */
const pricing = {groupIds: ['g1'], selections};
const lockBehavior = {type: 'time', details: {lockTime: '2030-01-01T00:00:00Z'}};
/**
 * The casts keep the types narrow. Without them, TypeScript would infer `string[]` instead of a
 * one-element tuple, and `string` instead of the literal `'default'`.
 */
const entry = {
  contestId,
  selections,
  groupIds: ['g1'] as [string],
  entryFee: new Decimal(1000),
  prizeType: 'default' as const,
};
/**
 * The decimal fee of 1000 is expected as the string `'1000'`, not as a JSON number.
 */
const entryBody = {groupIds: ['g1'], selections, entryFee: '1000', prizeType: 'default'};

// Several cases pin down choices between arguments. A selected reward `r1` is sent as
// `walletDetails: {rewardIds: ['r1']}` and replaces `getApplicableWallets`, while
// `getApplicableEntryFeeLimits` stays. If a question gets both a status and a tracking status,
// only `newStatus` is sent. ID lists are joined with commas in the given order, so `['b', 'a']`
// becomes `b,a`. `forceRefresh: false` must still appear in the query, and a limit of null must
// appear in the body. An empty location token is expected as an empty `xpoint`, separate from the
// body.
testRequests({
  setGlobalWeeklyEntryLimit: [
    () => contestService.setGlobalWeeklyEntryLimit({limit: 10}),
    'POST /api/v1/contests/users/me%2F1/global-weekly-entry-limit',
    {body: {limit: 10}},
  ],
  'setEntryFeeLimitForUser without a limit': [
    () => contestService.setEntryFeeLimitForUser({limit: null}),
    'POST /api/v1/contests/users/me%2F1/global-entry-fee-limit',
    {body: {limit: null}},
  ],
  'createContestEntry with a reward': [
    () => contestService.createContestEntry({...entry, xpointToken: 'here', prizesPerGroup, rewardId: 'r1'}),
    'POST /api/v5/contests/c%2F1/entries',
    {body: {...entryBody, prizesPerGroup, walletDetails: {rewardIds: ['r1']}}, xpoint: 'here'},
  ],
  'createContestEntry for a squad, without a location token': [
    () => contestService.createContestEntry({...entry, xpointToken: '', thresholds}),
    'POST /api/v5/contests/c%2F1/entries',
    {body: {...entryBody, thresholdsPerGroup: {g1: thresholds}}, xpoint: ''},
  ],
  createPickEmContestEntry: [
    () => contestService.createPickEmContestEntry({contestId, selections: freeSelections, groupIds: ['g1']}),
    'POST /api/v5/contests/c%2F1/entries',
    {body: {groupIds: ['g1'], selections: freeSelections}},
  ],
  editPickEmContestEntry: [
    () => contestService.editPickEmContestEntry({contestId, entryId: 'e/1', selections: freeSelections}),
    'PATCH /api/v4/contests/c%2F1/entries/e%2F1',
    {body: {selections: freeSelections}},
  ],
  getPendingEntry: [
    () => contestService.getPendingEntry({contestId, entryId: 'e/1'}),
    'GET /api/v1/contests/c%2F1/entries/e%2F1',
  ],
  'getMultiLineMultipliers without a prize type': [
    () => contestService.getMultiLineMultipliers(picks),
    'POST /api/v1/contests/c%2F1/entries/prizes',
    {body: pricing},
  ],
  'getMultiLineMultipliers with the applicable rewards': [
    () => contestService.getMultiLineMultipliers({...picks, prizeType: 'wheels', getApplicableWallets: true}),
    'POST /api/v1/contests/c%2F1/entries/prizes',
    {
      body: {...pricing, prizeType: 'wheels', getApplicableEntryFeeLimits: true, getApplicableWallets: true},
    },
  ],
  'getMultiLineMultipliers with a selected reward': [
    () => contestService.getMultiLineMultipliers({...picks, getApplicableWallets: true, rewardId: 'r1'}),
    'POST /api/v1/contests/c%2F1/entries/prizes',
    {body: {...pricing, getApplicableEntryFeeLimits: true, walletDetails: {rewardIds: ['r1']}}},
  ],
  getSquadEntryThresholds: [
    () => contestService.getSquadEntryThresholds({...picks, prizeType: 'default'}),
    'POST /api/v1/contests/c%2F1/entries/thresholds',
    {body: {...pricing, prizeType: 'default'}},
  ],
  getMaxEntryFee: [
    () => contestService.getMaxEntryFee({...picks, userId: 'u/1', prizeType: 'default', prizesPerGroup}),
    'POST /api/v1/contests/c%2F1/restrictions/users/u%2F1/max-entry-fee',
    {body: {...pricing, prizeType: 'default', prizesPerGroup}},
  ],
  getEvergreenEntryPaytables: [
    () => contestService.getEvergreenEntryPaytables({...picks, prizeType: 'flex'}),
    'POST /api/v1/contests/c%2F1/prizeTypes/flex/entries/paytables',
    {body: pricing},
  ],
  'getQuestions with only the statuses': [
    () => contestService.getQuestions({contestId, questionIds: ['q1', 'q2'], view: 'statusOnly'}),
    'GET /api/v2/contests/c%2F1/questions',
    {query: {questionIds: 'q1,q2', view: 'statusOnly'}},
  ],
  getQuestions: [
    () => contestService.getQuestions({contestId, questionIds: ['q1']}),
    'GET /api/v2/contests/c%2F1/questions',
    {query: {questionIds: 'q1'}},
  ],
  getChoices: [
    () => contestService.getChoices({contestId, choiceIds: ['b', 'a'], view: 'multiLine'}),
    'GET /api/v2/contests/c%2F1/choices',
    {query: {choiceIds: 'b,a', view: 'multiLine'}},
  ],
  getContest: [() => contestService.getContest({contestId}), 'GET /api/v2/contests/c%2F1'],
  'setQuestionStatus with a status and a tracking status': [
    () =>
      contestService.setQuestionStatus({
        ...question,
        newStatus: 'locked',
        newTrackingStatus: 'readyToVerify',
      }),
    'PATCH /api/v3/contests/c%2F1/questions/q%2F1/status',
    {body: {newStatus: 'locked'}},
  ],
  updateQuestion: [
    () => contestService.updateQuestion({...question, questionUpdate: {productIds: ['global']}}),
    'PATCH /api/v3/contests/c%2F1/questions/q%2F1',
    {body: {productIds: ['global']}},
  ],
  deleteQuestion: [
    () => contestService.deleteQuestion(question),
    'DELETE /api/v2/contests/c%2F1/questions/q%2F1',
  ],
  bulkSetQuestionStatus: [
    () =>
      contestService.bulkSetQuestionStatus({
        contestId,
        groupIdentifier: 'g&1',
        newTrackingStatus: 'readyToVerify',
      }),
    'PATCH /api/v1/contests/c%2F1/questions/bulk-status-change',
    {query: {questionGroupIdentifier: 'g&1'}, body: {newTrackingStatus: 'readyToVerify'}},
  ],
  bulkUpdateQuestions: [
    () => contestService.bulkUpdateQuestions({contestId, groupIdentifier: 'g&1', lockBehavior}),
    'PATCH /api/v1/contests/c%2F1/questions/bulk-patch',
    {query: {questionGroupIdentifier: 'g&1'}, body: {lockBehavior}},
  ],
  executeRefreshTask: [
    () => contestService.executeRefreshTask({league: 'mlb', forceRefresh: false}),
    'POST /api/v1/sportdata/refresh/data',
    {query: {dataSource: 'sportradar', league: 'mlb', dataFlow: 'tracking', forceRefresh: 'false'}},
  ],
});

describe('with an aborted AbortController,', () => {
  const controller = new AbortController();
  // Aborted before any call, so the tests cover a signal that has already fired, not one that
  // fires while a request is running.
  controller.abort();
  const params = {...picks, prizeType: 'default' as const, controller};

  // The calls are wrapped in functions so that each starts inside its own test. Called directly,
  // they would all start while Jest is still collecting tests, and their rejections would have no
  // handler yet.
  test.each([
    ['getMultiLineMultipliers', () => contestService.getMultiLineMultipliers(params)],
    ['getSquadEntryThresholds', () => contestService.getSquadEntryThresholds(params)],
    ['getMaxEntryFee', () => contestService.getMaxEntryFee({...params, userId: 'u1'})],
    ['getEvergreenEntryPaytables', () => contestService.getEvergreenEntryPaytables(params)],
  ])('%s rejects', (_, sendRequest) => expect(sendRequest()).rejects.toMatchObject({errorCode: 2}));
});
