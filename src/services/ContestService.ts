/*
 * Turns contest actions into HTTP requests: creating and editing entries, pricing picks, reading
 * questions and choices, and changing questions as an admin. Each method takes its URL from the
 * static `endpoints` table, shapes the body or query, and returns what `networkingService`
 * returns, so failures reach the caller unhandled. The service keeps no state, so its methods can
 * be called in any order. The two limit setters read the signed-in user's ID from the store, while
 * `getMaxEntryFee` gets a user ID from its caller.
 */
import type {PickEmPrizeTypes, QuestionStatus, TrackingStatus} from '@/constants/schema';
import type {ContestViews} from '@/constants/services';
import type {Leagues} from '@/constants/sports';
import {getSignedInUserId} from '@/store';
import type {Decimal} from '@/utils/decimals';

import {networkingService} from './networking';
import {path} from './path';
import type {
  Cents,
  CreatedEntryResponse,
  CreatedFreeEntryResponse,
  CreateEntryRequest,
  CreateFreeEntryRequest,
  EntrySelections,
  FreeEntrySelections,
  MaxEntryFeeReply,
  MultiLineChoiceView,
  MultiLinePrizesReply,
  MultiLinePrizesRequest,
  OpenEnum,
  PendingEntryResponse,
  PrizesPerGroup,
  QuestionLockBehavior,
  QuestionStatusChange,
  QuestionStatusView,
  SquadThreshold,
  SquadThresholdsResponse,
  WalletDetails,
} from './records';

type Entry = {contestId: string; entryId: string};
type Question = {contestId: string; questionId: string};
/**
 * The contest ID goes into the URL path, but the group identifier goes into the query string, so
 * that one request covers a whole group of questions.
 */
type QuestionGroup = {contestId: string; groupIdentifier: string};

/**
 * Input shared by the pricing methods. They take a single `groupId` and send it as a one-element
 * `groupIds` array. Aborting `controller` lets a caller drop a price request that is out of date,
 * for example after the selections change.
 */
type PricingParams = {
  contestId: string;
  groupId: string;
  selections: EntrySelections;
  controller?: AbortController;
};

/** A new status for a question, or for tracking its verification. If both are given, only `newStatus` is sent. */
export type StatusChange =
  | {newStatus: QuestionStatus; newTrackingStatus?: TrackingStatus}
  | {newStatus?: undefined; newTrackingStatus: TrackingStatus};

/**
 * Builds a body with exactly one key. The `StatusChange` union guarantees a tracking status
 * whenever `newStatus` is undefined, so the body is never without a status.
 */
const toStatusChangeBody = ({newStatus, newTrackingStatus}: StatusChange): QuestionStatusChange =>
  newStatus ? {newStatus} : {newTrackingStatus};

/**
 * Wraps a single reward for the API: 'r1' becomes {rewardIds: ['r1']}. A missing or empty ID gives
 * undefined instead of an object with an empty list.
 */
const toWalletDetails = (rewardId?: string): WalletDetails | undefined =>
  rewardId ? {rewardIds: [rewardId]} : undefined;

export class ContestService {
  /**
   * API versions are set per endpoint and differ even for the same resource: an entry is created
   * through v5, edited through v4 and read through v1. Change a version only for the endpoint
   * concerned.
   */
  static endpoints = {
    setGlobalWeeklyEntryLimit: (userId: string) =>
      path`/api/v1/contests/users/${userId}/global-weekly-entry-limit`,
    setGlobalEntryFeeLimit: (userId: string) => path`/api/v1/contests/users/${userId}/global-entry-fee-limit`,
    setQuestionStatus: ({contestId, questionId}: Question) =>
      path`/api/v3/contests/${contestId}/questions/${questionId}/status`,
    updateQuestion: ({contestId, questionId}: Question) =>
      path`/api/v3/contests/${contestId}/questions/${questionId}`,
    // Shared by paid and free entries, so a change here affects both `createContestEntry` and
    // `createPickEmContestEntry`.
    createContestEntry: (contestId: string) => path`/api/v5/contests/${contestId}/entries`,
    editContestEntry: ({contestId, entryId}: Entry) => path`/api/v4/contests/${contestId}/entries/${entryId}`,
    getQuestions: (contestId: string) => path`/api/v2/contests/${contestId}/questions`,
    getChoices: (contestId: string) => path`/api/v2/contests/${contestId}/choices`,
    getEntry: ({contestId, entryId}: Entry) => path`/api/v1/contests/${contestId}/entries/${entryId}`,
    getContest: (contestId: string) => path`/api/v2/contests/${contestId}`,
    executeRefreshTask: '/api/v1/sportdata/refresh/data',
    deleteQuestion: ({contestId, questionId}: Question) =>
      path`/api/v2/contests/${contestId}/questions/${questionId}`,
    bulkStatusChange: (contestId: string) => path`/api/v1/contests/${contestId}/questions/bulk-status-change`,
    bulkUpdate: (contestId: string) => path`/api/v1/contests/${contestId}/questions/bulk-patch`,
    getMaxEntryFee: (contestId: string, userId: string) =>
      path`/api/v1/contests/${contestId}/restrictions/users/${userId}/max-entry-fee`,
    getSquadEntryThresholds: (contestId: string) => path`/api/v1/contests/${contestId}/entries/thresholds`,
    getEvergreenEntryPaytables: (contestId: string, prizeType: string) =>
      path`/api/v1/contests/${contestId}/prizeTypes/${prizeType}/entries/paytables`,
    getMultiLinePrizes: (contestId: string) => path`/api/v1/contests/${contestId}/entries/prizes`,
  };

  /** Limits how many entries the player can create in any 7-day period. Null removes the limit. */
  setGlobalWeeklyEntryLimit({limit}: {limit: number | null | undefined}) {
    // `??` replaces only undefined and null, so a limit of 0 is sent as 0. With `||`, a limit of 0
    // would turn into null and remove the limit.
    return networkingService.post({
      url: ContestService.endpoints.setGlobalWeeklyEntryLimit(getSignedInUserId()),
      data: {limit: limit ?? null},
    });
  }

  /** Sets the player's maximum entry fee. Null removes the limit. */
  setEntryFeeLimitForUser({limit}: {limit: Cents | null | undefined}) {
    // The user ID is read on every call, so the limit applies to whoever is signed in at that
    // moment. As above, 0 stays 0 and undefined becomes null.
    return networkingService.post({
      url: ContestService.endpoints.setGlobalEntryFeeLimit(getSignedInUserId()),
      data: {limit: limit ?? null},
    });
  }

  // Entries

  createContestEntry({
    contestId,
    selections,
    groupIds,
    entryFee,
    xpointToken,
    prizeType,
    prizesPerGroup,
    thresholds,
    rewardId,
  }: Pick<CreateEntryRequest, 'selections' | 'prizeType' | 'prizesPerGroup'> & {
    contestId: string;
    /**
     * The tuple type requires at least one group, because the first group's ID becomes the key of
     * `thresholdsPerGroup`.
     */
    groupIds: [string, ...string[]];
    /** In cents. */
    entryFee: Decimal;
    /** Empty for internal testers, who can play from any location. */
    xpointToken: string;
    /**
     * Applied to the first group only, even if the entry has several groups.
     */
    thresholds?: SquadThreshold[];
    rewardId?: string;
  }) {
    // With groups ['g1', 'g2'] and thresholds T, `thresholdsPerGroup` is {g1: T}. Without
    // thresholds it stays undefined. The fee is sent as a string of cents, so a Decimal of 1000
    // becomes '1000', which is 10 dollars.
    const data: CreateEntryRequest = {
      groupIds,
      selections,
      entryFee: entryFee.toString(),
      prizeType,
      prizesPerGroup,
      thresholdsPerGroup: thresholds && {[groupIds[0]]: thresholds},
      walletDetails: toWalletDetails(rewardId),
    };
    // The location token travels in a header, not in the body. The long timeout matters because a
    // client that gives up early can't tell whether the entry was created.
    return networkingService.post<CreatedEntryResponse>({
      url: ContestService.endpoints.createContestEntry(contestId),
      headers: {xpoint: xpointToken},
      data,
      hasLongTimeout: true,
    });
  }

  /** Creates an entry for a free contest. */
  createPickEmContestEntry({contestId, selections, groupIds}: CreateFreeEntryRequest & {contestId: string}) {
    // Posts to the same URL as a paid entry, but without a fee, prize type or location token.
    return networkingService.post<CreatedFreeEntryResponse>({
      url: ContestService.endpoints.createContestEntry(contestId),
      data: {groupIds, selections},
    });
  }

  /**
   * The rest pattern separates the two IDs, which form the URL, from the selections, which are the
   * whole body.
   */
  editPickEmContestEntry({selections, ...entry}: Entry & {selections: FreeEntrySelections}) {
    return networkingService.patch({
      url: ContestService.endpoints.editContestEntry(entry),
      data: {selections},
    });
  }

  getPendingEntry(entry: Entry) {
    return networkingService.get<PendingEntryResponse>({url: ContestService.endpoints.getEntry(entry)});
  }

  // Pick prices and availability

  getMultiLineMultipliers({
    contestId,
    groupId,
    selections,
    prizeType,
    getApplicableWallets,
    rewardId,
    controller,
  }: PricingParams & {prizeType?: PickEmPrizeTypes; getApplicableWallets?: boolean; rewardId?: string}) {
    // A reward takes precedence over looking up wallets. With rewardId 'r1', the request names
    // that reward, asks for fee limits and leaves `getApplicableWallets` undefined, even if the
    // caller set it. With only `getApplicableWallets`, both flags are true and there are no wallet
    // details. With neither, all three fields are undefined, because `|| undefined` also turns
    // false into undefined.
    const data: MultiLinePrizesRequest = {
      groupIds: [groupId],
      selections,
      prizeType,
      getApplicableEntryFeeLimits: rewardId || getApplicableWallets ? true : undefined,
      walletDetails: toWalletDetails(rewardId),
      getApplicableWallets: (!rewardId && getApplicableWallets) || undefined,
    };
    // This is a POST because the selections travel in the body. `isReadOnly` marks it as a lookup,
    // in contrast to the POST that creates an entry.
    return networkingService.post<MultiLinePrizesReply>({
      url: ContestService.endpoints.getMultiLinePrizes(contestId),
      data,
      controller,
      isReadOnly: true,
    });
  }

  getSquadEntryThresholds({
    contestId,
    groupId,
    prizeType,
    selections,
    controller,
  }: PricingParams & {prizeType: PickEmPrizeTypes}) {
    return networkingService.post<SquadThresholdsResponse>({
      url: ContestService.endpoints.getSquadEntryThresholds(contestId),
      data: {groupIds: [groupId], prizeType, selections},
      controller,
      isReadOnly: true,
    });
  }

  /**
   * `userId` goes into the path and must be passed in, unlike in the limit setters. The other
   * pricing inputs form the body.
   */
  getMaxEntryFee({
    contestId,
    userId,
    groupId,
    prizeType,
    selections,
    prizesPerGroup,
    controller,
  }: PricingParams & {userId: string; prizeType: PickEmPrizeTypes; prizesPerGroup?: PrizesPerGroup}) {
    return networkingService.post<MaxEntryFeeReply>({
      url: ContestService.endpoints.getMaxEntryFee(contestId, userId),
      data: {groupIds: [groupId], prizeType, selections, prizesPerGroup},
      controller,
      isReadOnly: true,
    });
  }

  /**
   * Here the prize type is part of the path, so the body holds only the group and the selections.
   */
  getEvergreenEntryPaytables({
    contestId,
    groupId,
    prizeType,
    selections,
    controller,
  }: PricingParams & {prizeType: PickEmPrizeTypes}) {
    return networkingService.post({
      url: ContestService.endpoints.getEvergreenEntryPaytables(contestId, prizeType),
      data: {groupIds: [groupId], selections},
      controller,
    });
  }

  getQuestions({
    contestId,
    questionIds,
    view,
  }: {
    contestId: string;
    questionIds: string[];
    view?: ContestViews;
  }) {
    // The IDs are joined with commas into one query parameter: ['q1', 'q2'] becomes 'q1,q2', and
    // an empty list becomes an empty string.
    return networkingService.get<QuestionStatusView>({
      url: ContestService.endpoints.getQuestions(contestId),
      params: {questionIds: questionIds.join(), view},
    });
  }

  getChoices({contestId, choiceIds, view}: {contestId: string; choiceIds: string[]; view: ContestViews}) {
    return networkingService.get<MultiLineChoiceView>({
      url: ContestService.endpoints.getChoices(contestId),
      params: {choiceIds: choiceIds.join(), view},
    });
  }

  getContest({contestId}: {contestId: string}) {
    return networkingService.get({url: ContestService.endpoints.getContest(contestId)});
  }

  // Admin tools

  setQuestionStatus({contestId, questionId, ...change}: Question & StatusChange) {
    // `change` holds only the status fields, because both IDs were taken out of the argument
    // first.
    return networkingService.patch({
      url: ContestService.endpoints.setQuestionStatus({contestId, questionId}),
      data: toStatusChangeBody(change),
    });
  }

  /**
   * Sends `questionUpdate` unchanged. Its type accepts any field, so the compiler won't catch a
   * misspelled name.
   */
  updateQuestion({questionUpdate, ...question}: Question & {questionUpdate: Record<string, unknown>}) {
    return networkingService.patch({
      url: ContestService.endpoints.updateQuestion(question),
      data: questionUpdate,
    });
  }

  deleteQuestion(question: Question) {
    return networkingService.delete({url: ContestService.endpoints.deleteQuestion(question)});
  }

  /**
   * Takes the same status change as `setQuestionStatus`, but selects the questions by group
   * through the query.
   */
  bulkSetQuestionStatus({contestId, groupIdentifier, ...change}: QuestionGroup & StatusChange) {
    return networkingService.patch({
      url: ContestService.endpoints.bulkStatusChange(contestId),
      params: {questionGroupIdentifier: groupIdentifier},
      data: toStatusChangeBody(change),
    });
  }

  bulkUpdateQuestions({
    contestId,
    groupIdentifier,
    lockBehavior,
  }: QuestionGroup & {lockBehavior: QuestionLockBehavior}) {
    return networkingService.patch({
      url: ContestService.endpoints.bulkUpdate(contestId),
      params: {questionGroupIdentifier: groupIdentifier},
      data: {lockBehavior},
    });
  }

  /**
   * The options go into the query string and no body is sent. The data source and data flow are
   * fixed; callers choose only the league and whether to force the refresh.
   */
  executeRefreshTask({league, forceRefresh}: {league: OpenEnum<Leagues>; forceRefresh: boolean}) {
    return networkingService.post({
      url: ContestService.endpoints.executeRefreshTask,
      params: {dataSource: 'sportradar', league, dataFlow: 'tracking', forceRefresh},
    });
  }
}

export const contestService = new ContestService();
