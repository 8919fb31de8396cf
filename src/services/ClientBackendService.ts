/*
 * Turns typed calls for lobbies, contests, entries and player data into requests, and returns the
 * promises that `networkingService` gives back. REST reads take a path from `endpoints` and go
 * through the private `get`, while GraphQL reads add variables to an imported query and go through
 * `graphqlQuery`. Both helpers put the inherited `baseURL` in front of the path. The wheel layout
 * call is the exception: it posts directly because its input is an object sent in the body. The
 * class adds no instance state and catches no errors, so methods can be called in any order and
 * failures are left to the caller.
 */
import {Product} from '@/constants/edition';
import {
  ContestRenderTypes,
  LobbyContestsFormat,
  OverUnderSectionTypes,
  Sorting,
  type ContestStatus,
  type EntryStatus,
  type EntryTypes,
  type EvergreenContestRenderTypes,
  type LeaderboardTypes,
  type QuestionStatus,
} from '@/constants/schema';

import {defaultEntryTypes, liveEntryStatuses} from './entryDefaults';
import {EvergreenAdminContest, EvergreenContest, EvergreenContestV2} from './graphQL/evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from './graphQL/freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from './graphQL/leaderboards';
import {LongRunningQuestions} from './graphQL/longRunningQuestions';
import {SquadContestGraphQLQuery} from './graphQL/squadContest';
import {HostedService} from './HostedService';
import {networkingService} from './networking';
import type {GraphQLRequest} from './networking/NetworkingService';
import {path} from './path';
import type {
  ContestsLobby,
  DepositConfiguration,
  EntriesResponse,
  EntryHistoryResponse,
  EntryPrizes,
  EntryResponse,
  EvergreenContestResponse,
  LeaderboardResponse,
  LeaderboardScoreGroupResponse,
  LongRunningQuestionsResponse,
  MultiLineContestResponse,
  MultiLineQuestionResponse,
  MultiLineVerificationResponse,
  FreeContestResponse,
  PickEmLobbyResponse,
  RecentSpinsResponse,
  RecentWinsResponse,
  RewardsResponse,
  SquadContestResponse,
  TransactionHistoryResponse,
  UserLevels,
  UserRestrictions,
  UserStats,
  WalletBalanceResponse,
  WheelLayoutResponse,
  WithdrawalConfiguration,
} from './records';

type UserParams = {userId: string};
type PageParams = {
  /** Starts at 1. */
  page: number;
  count: number;
};
/**
 * The GraphQL methods that take this send `contestId` as the variable `id`.
 */
type ContestQuestionsParams = {contestId: string; questionStatuses: QuestionStatus[]};
/**
 * Without a `groupId`, the variable is passed on as undefined, not replaced by a default group.
 */
type FreeContestParams = {id: string; groupId?: string};
/**
 * Shared by both leaderboard queries, which pass these names on unchanged as GraphQL variables.
 */
type LeaderboardParams = {contestId: string; groupId?: string; type: LeaderboardTypes; pass: number};

/** Fetches lobbies, contests, entries, and player data. All requests are read-only. */
export class ClientBackendService extends HostedService {
  /**
   * Paths must start with a slash because they are appended to `baseURL` as plain strings. Entries
   * that need an ID are functions, the others are constants.
   */
  static endpoints = {
    graphQL: '/api/v1/graphql',
    pickEmLobby: '/api/v1/lobby/pickEm',
    contestsLobby: '/api/v1/lobby/contests',
    // The `path` tag percent-encodes inserted values, so an ID such as `c/1` becomes `c%2F1` and
    // stays one path segment. A plain template string would split it in two.
    multiLineContest: (contestId: string) => path`/api/v1/contests/multiLine/${contestId}`,
    // Both arguments are strings, so swapping them still compiles but builds the wrong path.
    multiLineQuestion: (contestId: string, questionId: string) =>
      path`/api/v1/contests/multiLine/${contestId}/${questionId}`,
    multiLineWheelsLayout: '/api/v1/contests/multiLine/wheelLayout',
    multiLineVerification: (contestId: string) => path`/api/v1/admin/contests/${contestId}/verification`,
    entry: (contestId: string, entryId: string) => path`/api/v1/contests/${contestId}/entry/${entryId}`,
    liveEntries: (userId: string) => path`/api/v1/entries/user/${userId}/live`,
    entryHistory: (userId: string) => path`/api/v1/entries/user/${userId}/history`,
    entryHistoryFTP: (userId: string) => path`/api/v1/entries/user/${userId}/ftp-history`,
    recentWins: '/api/v1/community/wins',
    recentSpins: '/api/v1/community/spins',
    userRewards: (userId: string) => path`/api/v1/rewards/user/${userId}`,
    userLevels: (userId: string) => path`/api/v1/loyalty/levels/user/${userId}`,
    depositConfig: (userId: string) => path`/api/v1/payments/deposit/user/${userId}`,
    withdrawalConfig: (userId: string) => path`/api/v1/payments/withdrawal/user/${userId}`,
    walletBalance: (userId: string) => path`/api/v1/wallet/user/${userId}/balance`,
    transactionHistory: (userId: string) => path`/api/v1/wallet/user/${userId}/transactions`,
    userRestrictions: (userId: string) => path`/api/v1/user/${userId}/restrictions`,
    userStats: (userId: string) => path`/api/v1/user/${userId}/stats`,
  };

  // Lobbies and contests

  getContestsLobby({contestStatuses}: {contestStatuses: ContestStatus[]}) {
    // The edition decides the layout, not the caller: `sports_tessel` asks for the sectioned
    // format and other editions fall back to the default one. The response type is the same for
    // both.
    const format = Product.select<LobbyContestsFormat>({
      default: LobbyContestsFormat.DEFAULT,
      sports_tessel: LobbyContestsFormat.SECTIONED,
    });
    return this.get<ContestsLobby>(ClientBackendService.endpoints.contestsLobby, {contestStatuses, format});
  }

  /**
   * Filters by status like `getContestsLobby`, but sends no `format`, so the edition has no
   * influence here.
   */
  getPickEmLobby({contestStatuses}: {contestStatuses: ContestStatus[]}) {
    return this.get<PickEmLobbyResponse>(ClientBackendService.endpoints.pickEmLobby, {contestStatuses});
  }

  /**
   * `_id` goes into the path, while the other two values go into the query. `renderType` falls
   * back to `multiLine` only if it's omitted or undefined.
   */
  getMultiLineContest({
    _id,
    questionStatus,
    renderType = ContestRenderTypes.multiLine,
  }: {
    _id: string;
    questionStatus: QuestionStatus;
    renderType?: ContestRenderTypes;
  }) {
    return this.get<MultiLineContestResponse>(ClientBackendService.endpoints.multiLineContest(_id), {
      questionStatus,
      renderType,
    });
  }

  /**
   * Narrows `getMultiLineContest` to one question by adding its ID as a further path segment. It
   * has no `renderType`.
   */
  getMultiLineQuestion({
    contestId,
    questionId,
    questionStatus,
  }: {
    contestId: string;
    questionId: string;
    questionStatus: QuestionStatus;
  }) {
    return this.get<MultiLineQuestionResponse>(
      ClientBackendService.endpoints.multiLineQuestion(contestId, questionId),
      // This endpoint calls the parameter `status`, not `questionStatus`.
      {status: questionStatus},
    );
  }

  /**
   * The path is under `/api/v1/admin`, unlike the others here, but the call uses the same `get`
   * helper and passes nothing extra.
   */
  getMultiLineVerification({_id}: {_id: string}) {
    return this.get<MultiLineVerificationResponse>(ClientBackendService.endpoints.multiLineVerification(_id));
  }

  /**
   * Sends a POST to carry the `prize` object in the body, so it can't use `get`. `isReadOnly`
   * tells the networking layer that this POST only reads data, which the HTTP method alone
   * wouldn't show. The type requires just `options`, but other properties of the object passed in
   * are sent too.
   */
  getMultiLineWheelsLayout({prize}: {prize: Pick<EntryPrizes, 'options'>}) {
    return networkingService.post<WheelLayoutResponse>({
      url: this.baseURL + ClientBackendService.endpoints.multiLineWheelsLayout,
      data: {prize},
      isReadOnly: true,
    });
  }

  /**
   * The imported query is spread into a new object, so the shared constant is never changed.
   * `variables` comes after the spread and therefore wins over a property of the same name.
   */
  getSquadContest({contestId, questionStatuses}: ContestQuestionsParams) {
    return this.graphqlQuery<SquadContestResponse>({
      ...SquadContestGraphQLQuery,
      variables: {id: contestId, questionStatuses},
    });
  }

  getMultiSportContest({id, groupId}: FreeContestParams) {
    return this.graphqlQuery<FreeContestResponse>({
      ...MultiSportContestGraphQLQuery,
      variables: {id, groupId},
    });
  }

  /**
   * Differs from `getMultiSportContest` only in the query. Parameters, variables and response type
   * are the same, so a change to one usually concerns both.
   */
  getGameScoreContest({id, groupId}: FreeContestParams) {
    return this.graphqlQuery<FreeContestResponse>({
      ...GameScoreContestGraphQLQuery,
      variables: {id, groupId},
    });
  }

  /**
   * Which optional arguments count depends on the edition. For `global`, `isAdmin` picks the query
   * and `renderType` is ignored. For the default, `renderType` is sent with a fixed section type
   * and `isAdmin` is ignored. For example, `{isAdmin: true, renderType}` on `global` sends
   * `EvergreenAdminContest` with just `id` and `questionStatuses`.
   */
  getEvergreenContest({
    contestId,
    questionStatuses,
    isAdmin,
    renderType,
  }: ContestQuestionsParams & {isAdmin?: boolean; renderType?: EvergreenContestRenderTypes}) {
    // These two variables are common to all three queries. Anything added here reaches each of
    // them, so an edition-specific variable belongs in its own branch below.
    const variables = {id: contestId, questionStatuses};
    return this.graphqlQuery<EvergreenContestResponse>(
      Product.select<GraphQLRequest>({
        default: {
          ...EvergreenContestV2,
          variables: {...variables, overUnderSectionType: OverUnderSectionTypes.playerGrouping, renderType},
        },
        global: {...(isAdmin ? EvergreenAdminContest : EvergreenContest), variables},
      }),
    );
  }

  getLongRunningQuestions({contestId, questionStatuses}: ContestQuestionsParams) {
    return this.graphqlQuery<LongRunningQuestionsResponse>({
      ...LongRunningQuestions,
      variables: {id: contestId, questionStatuses},
    });
  }

  // Entries

  getEntryRest({contestId, entryId}: {contestId: string; entryId: string}) {
    return this.get<EntryResponse>(ClientBackendService.endpoints.entry(contestId, entryId));
  }

  /**
   * The defaults apply only to omitted or undefined filters. An empty array is passed on as it is
   * and doesn't bring them back.
   */
  getLiveEntries({
    userId,
    statuses = liveEntryStatuses,
    entryTypes = defaultEntryTypes,
  }: UserParams & {statuses?: EntryStatus[]; entryTypes?: EntryTypes[]}) {
    return this.get<EntriesResponse>(ClientBackendService.endpoints.liveEntries(userId), {
      statuses,
      entryTypes,
    });
  }

  /**
   * Unlike in `getLiveEntries`, the entry types have no default, so the caller must choose them
   * along with the page.
   */
  getEntryHistoryRest({
    userId,
    entryTypes,
    page,
    count,
  }: UserParams & PageParams & {entryTypes: EntryTypes[]}) {
    return this.get<EntryHistoryResponse>(ClientBackendService.endpoints.entryHistory(userId), {
      entryTypes,
      page,
      count,
    });
  }

  /**
   * Takes no paging or type filter, and its result has the same type as `getLiveEntries`, not the
   * one from `getEntryHistoryRest`.
   */
  getFTPEntryHistoryRest({userId}: UserParams) {
    return this.get<EntriesResponse>(ClientBackendService.endpoints.entryHistoryFTP(userId));
  }

  /**
   * This query names its variable `contestId`, where the contest queries above use `id`. GraphQL
   * matches variables by name, so the two can't be interchanged.
   */
  getContestLeaderboard({groupId, type, pass, contestId}: LeaderboardParams) {
    return this.graphqlQuery<LeaderboardResponse>({
      ...LeaderboardGraphQLQuery,
      variables: {groupId, type, pass, contestId},
    });
  }

  /**
   * Takes the same selection as `getContestLeaderboard` plus a `score`, so callers can reuse those
   * parameters to look up one score.
   */
  getContestLeaderboardScoreGroup({
    groupId,
    type,
    pass,
    contestId,
    score,
  }: LeaderboardParams & {score: number}) {
    return this.graphqlQuery<LeaderboardScoreGroupResponse>({
      ...LeaderboardScoreGroupGraphQLQuery,
      variables: {groupId, type, pass, contestId, score},
    });
  }

  getRecentWins() {
    return this.get<RecentWinsResponse>(ClientBackendService.endpoints.recentWins);
  }

  getRecentSpins() {
    return this.get<RecentSpinsResponse>(ClientBackendService.endpoints.recentSpins);
  }

  // Players

  getUserRewards({userId}: UserParams) {
    return this.get<RewardsResponse>(ClientBackendService.endpoints.userRewards(userId));
  }

  getUserLevels({userId}: UserParams) {
    return this.get<UserLevels>(ClientBackendService.endpoints.userLevels(userId));
  }

  getDepositConfig({userId}: UserParams) {
    return this.get<DepositConfiguration>(ClientBackendService.endpoints.depositConfig(userId));
  }

  getWithdrawalConfig({userId}: UserParams) {
    return this.get<WithdrawalConfiguration>(ClientBackendService.endpoints.withdrawalConfig(userId));
  }

  getUserBalance({userId}: UserParams) {
    return this.get<WalletBalanceResponse>(ClientBackendService.endpoints.walletBalance(userId));
  }

  /**
   * `page` and `count` are required, but the order defaults to descending.
   */
  getTransactionHistory({
    userId,
    page,
    count,
    sort = Sorting.DESCENDING,
  }: UserParams & PageParams & {sort?: Sorting}) {
    return this.get<TransactionHistoryResponse>(ClientBackendService.endpoints.transactionHistory(userId), {
      page,
      count,
      sort,
    });
  }

  getUserRestrictions({userId}: UserParams) {
    return this.get<UserRestrictions>(ClientBackendService.endpoints.userRestrictions(userId));
  }

  getUserStats({userId}: UserParams) {
    return this.get<UserStats>(ClientBackendService.endpoints.userStats(userId));
  }

  /**
   * All GraphQL queries share one URL, so `data` alone decides what is fetched. `Data` is the
   * caller's statement about the response and has to match the query, since nothing here compares
   * them.
   */
  graphqlQuery<Data>(data: GraphQLRequest) {
    return networkingService.graphQL<Data>({
      url: this.baseURL + ClientBackendService.endpoints.graphQL,
      data,
    });
  }

  /**
   * Reads `baseURL` on each call instead of storing full URLs, so a changed host applies from the
   * next request. Without `params`, undefined is passed on.
   */
  private get<Body>(endpoint: string, params?: Record<string, unknown>) {
    return networkingService.get<Body>({url: this.baseURL + endpoint, params});
  }
}

export const clientBackendService = new ClientBackendService();
