import type {EntryStatus} from '@/constants/schema';

import type {OpenEnum} from './common';

/** Without a contest ID, the event can affect any contest. */
export type ContestEvent = {contestId?: string};

/** Without a question ID, the event can affect any question. */
export type QuestionEvent = ContestEvent & {questionId?: string};

export type EntriesStatusesEvent = QuestionEvent & {potentialNewEntryStatuses?: OpenEnum<EntryStatus>[]};

export type LeaderboardCreatedEvent = ContestEvent & {
  /** Number of the new leaderboard, often sent as a string. */
  pass?: number | string;
  changedQuestionIds?: string[];
};

/** The app uses only the first element. `heartbeat` is an interval in milliseconds. */
export type ContestStreamConfig = {heartbeat?: number}[];

/** Live event data by event name. The app ignores data of type `unknown`. */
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
