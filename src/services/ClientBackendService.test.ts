/*
 * Pins down the request behind each backend call: REST calls by path and query, GraphQL calls by
 * the query document and its variables. The first table runs against the normally imported
 * service. The edition changes some requests, so the last part loads separate copies of the
 * service with another edition set and checks only the calls that differ.
 */
import {testRequests} from '@/testing/requests';

import {clientBackendService, type ClientBackendService} from './ClientBackendService';
import {EvergreenAdminContest, EvergreenContestV2} from './graphQL/evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from './graphQL/freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from './graphQL/leaderboards';
import {LongRunningQuestions} from './graphQL/longRunningQuestions';
import {SquadContestGraphQLQuery} from './graphQL/squadContest';

/**
 * The slash shows whether ids are encoded: in REST paths this one must appear as `u%2F1`.
 */
const userId = 'u/1';
/**
 * Appears as `c%2F1` in REST paths but unchanged in GraphQL variables, which are part of the JSON
 * body.
 */
const contestId = 'c/1';
/**
 * Two values, so the expected query holds an array under `contestStatuses[]`. Lists with one
 * value, such as `['pending']` for the live entries, are expected as a plain string. `as const` on
 * each element keeps the literal types while the array itself stays mutable.
 */
const contestStatuses = ['active' as const, 'upcoming' as const];
const questionStatuses = ['available' as const];
/**
 * The methods take `contestId`, but the GraphQL variables call it `id`, so the expected variables
 * are written out instead of reusing this object.
 */
const contestParams = {contestId, questionStatuses};
/**
 * Unlike `contestParams`, this object is expected in the variables unchanged, with `contestId`
 * keeping its name. The score group case adds `groupId` and `score` to it.
 */
const leaderboard = {type: 'scoreGroups' as const, pass: 7, contestId};
/**
 * All GraphQL calls share this endpoint, so only the body tells them apart.
 */
const graphQL = 'POST /api/v1/graphql';

// Each entry holds the call, the expected method and path, and optionally the expected query or
// body. Numbers in a query are compared as strings, so page 2 is expected as `'2'`. Several
// entries also cover values that the service fills in itself: the `multiLine` render type, the
// default statuses and entry types of live entries, and the descending order of transactions. The
// evergreen case passes `isAdmin` and still expects the regular query, which is the counterpart of
// the global edition's case below.
testRequests(
  {
    getContestsLobby: [
      () => clientBackendService.getContestsLobby({contestStatuses}),
      'GET /api/v1/lobby/contests',
      {query: {'contestStatuses[]': ['active', 'upcoming'], format: 'default'}},
    ],
    getPickEmLobby: [
      () => clientBackendService.getPickEmLobby({contestStatuses}),
      'GET /api/v1/lobby/pickEm',
      {query: {'contestStatuses[]': ['active', 'upcoming']}},
    ],
    getMultiLineContest: [
      () => clientBackendService.getMultiLineContest({_id: contestId, questionStatus: 'available'}),
      'GET /api/v1/contests/multiLine/c%2F1',
      {query: {questionStatus: 'available', renderType: 'multiLine'}},
    ],
    'getMultiLineContest for the wheel game': [
      () =>
        clientBackendService.getMultiLineContest({
          _id: contestId,
          questionStatus: 'locked',
          renderType: 'wheels',
        }),
      'GET /api/v1/contests/multiLine/c%2F1',
      {query: {questionStatus: 'locked', renderType: 'wheels'}},
    ],
    getMultiLineQuestion: [
      () =>
        clientBackendService.getMultiLineQuestion({
          contestId,
          questionId: 'q/1',
          questionStatus: 'available',
        }),
      'GET /api/v1/contests/multiLine/c%2F1/q%2F1',
      {query: {status: 'available'}},
    ],
    getMultiLineVerification: [
      () => clientBackendService.getMultiLineVerification({_id: contestId}),
      'GET /api/v1/admin/contests/c%2F1/verification',
    ],
    getMultiLineWheelsLayout: [
      () => clientBackendService.getMultiLineWheelsLayout({prize: {options: {a: 1}}}),
      'POST /api/v1/contests/multiLine/wheelLayout',
      {body: {prize: {options: {a: 1}}}},
    ],
    getEntryRest: [
      () => clientBackendService.getEntryRest({contestId, entryId: 'e/1'}),
      'GET /api/v1/contests/c%2F1/entry/e%2F1',
    ],
    getLiveEntries: [
      () => clientBackendService.getLiveEntries({userId, statuses: ['pending'], entryTypes: ['squad']}),
      'GET /api/v1/entries/user/u%2F1/live',
      {query: {'statuses[]': 'pending', 'entryTypes[]': 'squad'}},
    ],
    'getLiveEntries with the default statuses and types': [
      () => clientBackendService.getLiveEntries({userId}),
      'GET /api/v1/entries/user/u%2F1/live',
      {query: {'statuses[]': ['open', 'active'], 'entryTypes[]': ['evergreen', 'squad', 'multiLine']}},
    ],
    getEntryHistoryRest: [
      () => clientBackendService.getEntryHistoryRest({userId, entryTypes: ['squad'], page: 2, count: 25}),
      'GET /api/v1/entries/user/u%2F1/history',
      {query: {'entryTypes[]': 'squad', page: '2', count: '25'}},
    ],
    getFTPEntryHistoryRest: [
      () => clientBackendService.getFTPEntryHistoryRest({userId}),
      'GET /api/v1/entries/user/u%2F1/ftp-history',
    ],
    getRecentWins: [() => clientBackendService.getRecentWins(), 'GET /api/v1/community/wins'],
    getRecentSpins: [() => clientBackendService.getRecentSpins(), 'GET /api/v1/community/spins'],
    getUserRewards: [() => clientBackendService.getUserRewards({userId}), 'GET /api/v1/rewards/user/u%2F1'],
    getUserLevels: [
      () => clientBackendService.getUserLevels({userId}),
      'GET /api/v1/loyalty/levels/user/u%2F1',
    ],
    getDepositConfig: [
      () => clientBackendService.getDepositConfig({userId}),
      'GET /api/v1/payments/deposit/user/u%2F1',
    ],
    getWithdrawalConfig: [
      () => clientBackendService.getWithdrawalConfig({userId}),
      'GET /api/v1/payments/withdrawal/user/u%2F1',
    ],
    getUserBalance: [
      () => clientBackendService.getUserBalance({userId}),
      'GET /api/v1/wallet/user/u%2F1/balance',
    ],
    getTransactionHistory: [
      () => clientBackendService.getTransactionHistory({userId, page: 1, count: 10}),
      'GET /api/v1/wallet/user/u%2F1/transactions',
      {query: {page: '1', count: '10', sort: 'desc'}},
    ],
    getUserRestrictions: [
      () => clientBackendService.getUserRestrictions({userId}),
      'GET /api/v1/user/u%2F1/restrictions',
    ],
    getUserStats: [() => clientBackendService.getUserStats({userId}), 'GET /api/v1/user/u%2F1/stats'],
    getSquadContest: [
      () => clientBackendService.getSquadContest(contestParams),
      graphQL,
      {body: {...SquadContestGraphQLQuery, variables: {id: contestId, questionStatuses}}},
    ],
    getMultiSportContest: [
      () => clientBackendService.getMultiSportContest({id: contestId}),
      graphQL,
      {body: {...MultiSportContestGraphQLQuery, variables: {id: contestId}}},
    ],
    getGameScoreContest: [
      () => clientBackendService.getGameScoreContest({id: contestId, groupId: 'g1'}),
      graphQL,
      {body: {...GameScoreContestGraphQLQuery, variables: {id: contestId, groupId: 'g1'}}},
    ],
    getContestLeaderboard: [
      () => clientBackendService.getContestLeaderboard(leaderboard),
      graphQL,
      {body: {...LeaderboardGraphQLQuery, variables: leaderboard}},
    ],
    getContestLeaderboardScoreGroup: [
      () => clientBackendService.getContestLeaderboardScoreGroup({...leaderboard, groupId: 'g1', score: 12}),
      graphQL,
      {
        body: {
          ...LeaderboardScoreGroupGraphQLQuery,
          variables: {...leaderboard, groupId: 'g1', score: 12},
        },
      },
    ],
    getLongRunningQuestions: [
      () => clientBackendService.getLongRunningQuestions(contestParams),
      graphQL,
      {body: {...LongRunningQuestions, variables: {id: contestId, questionStatuses}}},
    ],
    getEvergreenContest: [
      () => clientBackendService.getEvergreenContest({...contestParams, isAdmin: true, renderType: 'wheels'}),
      graphQL,
      {
        body: {
          ...EvergreenContestV2,
          variables: {
            id: contestId,
            questionStatuses,
            overUnderSectionType: 'playerGrouping',
            renderType: 'wheels',
          },
        },
      },
    ],
  },
  {getHostedService: () => clientBackendService},
);

// Only calls whose requests depend on the edition are repeated here.
describe('other editions', () => {
  // Returns a fresh copy of the service whose modules were evaluated with the given edition. The
  // service imported at the top isn't affected.
  function loadServiceForEdition(edition: string) {
    // Must be set before the `require` below, because the variable is removed again before any
    // test runs. An edition read only at the time of a call would come too late.
    process.env.EXPO_PUBLIC_EDITION = edition;
    // The assertion is needed because TypeScript can't tell that the callback below assigns the
    // variable. `isolateModules` runs it synchronously, so the value is set before the function
    // returns.
    let service!: ClientBackendService;
    // Isolation gives `require` an empty module registry; otherwise it would return the copy that
    // is already loaded. A static import can't replace it, because imports run before the edition
    // is set.
    jest.isolateModules(() => (service = require('./ClientBackendService').clientBackendService));
    // Keeps the edition from leaking into modules that load later. Assigning `undefined` wouldn't
    // do, because Node.js turns it into the string `'undefined'`.
    delete process.env.EXPO_PUBLIC_EDITION;
    return service;
  }

  describe('Tessel', () => {
    // Runs while Jest collects the tests, not inside a test, because the table below is registered
    // with this instance.
    const service = loadServiceForEdition('sports_tessel');
    // The same call as in the first table, but this edition asks for the `sectioned` format
    // instead of `default`.
    testRequests(
      {
        'getContestsLobby with sections': [
          () => service.getContestsLobby({contestStatuses}),
          'GET /api/v1/lobby/contests',
          {query: {'contestStatuses[]': ['active', 'upcoming'], format: 'sectioned'}},
        ],
      },
      {getHostedService: () => service},
    );
  });

  describe('global', () => {
    // Loaded separately from the Tessel copy, so neither edition can influence the other.
    const service = loadServiceForEdition('global');
    // With `isAdmin`, this edition sends a different query document. Its variables contain only
    // the id and the question statuses: `renderType` is passed to the call but not expected in the
    // body, and neither is `overUnderSectionType`.
    testRequests(
      {
        'getEvergreenContest with the admin query': [
          () => service.getEvergreenContest({...contestParams, isAdmin: true, renderType: 'wheels'}),
          graphQL,
          {body: {...EvergreenAdminContest, variables: {id: contestId, questionStatuses}}},
        ],
      },
      {getHostedService: () => service},
    );
  });
});
