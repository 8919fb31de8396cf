import type {EntryStatus} from '@/constants/schema';

import type {OpenEnum} from './common';

/** News that leave out what they are about may be about anything. */
export type ContestEvent = {contestId?: string};

export type QuestionEvent = ContestEvent & {questionId?: string};

export type EntriesStatusesEvent = QuestionEvent & {potentialNewEntryStatuses?: OpenEnum<EntryStatus>[]};

export type LeaderboardCreatedEvent = ContestEvent & {
  /** A whole number, often written as text. */
  pass?: number | string;
  changedQuestionIds?: string[];
};

/** Only the first element counts. Its heartbeat is in milliseconds. */
export type ContestStreamConfig = {heartbeat?: number}[];

/** What the events of the live streams carry, by their name on the wire. Nobody reads the unknown ones. */
export type StreamEventData = {
  contestUpdated: unknown;
  cbeContestUpdated: ContestEvent;
  contestStatusUpdated: ContestEvent;
  questionCreated: unknown;
  questionUpdated: QuestionEvent;
  questionDeleted: ContestEvent;
  bulkQuestionsUpdated: ContestEvent;
  bulkQuestionStatusUpdated: unknown;
  entriesStatusesUpdated: EntriesStatusesEvent;
  entriesCountUpdated: unknown;
  leaderboardCreatedEvent: LeaderboardCreatedEvent;
  scoreboardUpdatedEvent: unknown;
  sportdataUpdated: unknown;
};
