import type {EntryStatus} from '@/constants/schema';

import type {OpenEnum} from './common';

/** If the contest ID is missing, the event can affect any contest. */
export type ContestEvent = {contestId?: string};

/** If the question ID is missing, the event can affect any question. */
export type QuestionEvent = ContestEvent & {questionId?: string};

export type EntriesStatusesEvent = QuestionEvent & {potentialNewEntryStatuses?: OpenEnum<EntryStatus>[]};

export type LeaderboardCreatedEvent = ContestEvent & {
  /** Number of the new leaderboard, often sent as a string. */
  pass?: number | string;
  changedQuestionIds?: string[];
};

/** The app uses only the first element. `heartbeat` is an interval in milliseconds. */
export type ContestStreamConfig = {heartbeat?: number}[];

/** The data of each live event by event name. The app doesn't use the data with the type `unknown`. */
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
