import type {ValueOf} from '@/constants/enums';
import type {StreamEventData} from '@/services/records';

/** Event names by stream. */
export const streamEvents = {
  contest: {
    HEARTBEAT: 'heartbeat',
    ENTRIES_COUNT_UPDATED: 'entriesCountUpdated',
    LEADERBOARD_CREATED_EVENT: 'leaderboardCreatedEvent',
    SCOREBOARD_UPDATED_EVENT: 'scoreboardUpdatedEvent',
    CONTEST_STATUS_UPDATED: 'contestStatusUpdated',
    CONTEST_UPDATED: 'contestUpdated',
    QUESTION_CREATED: 'questionCreated',
    QUESTION_UPDATED: 'questionUpdated',
    QUESTION_DELETED: 'questionDeleted',
    ENTRIES_STATUSES_UPDATED: 'entriesStatusesUpdated',
    BULK_QUESTION_STATUS_UPDATED: 'bulkQuestionStatusUpdated',
    BULK_QUESTIONS_UPDATED: 'bulkQuestionsUpdated',
    SPORTDATA_UPDATED_EVENT: 'sportdataUpdated',
  },
  clientBackend: {CBE_CONTEST_UPDATED: 'cbeContestUpdated'},
} as const;

export type StreamName = keyof typeof streamEvents;

export type StreamEventName = {[Name in StreamName]: ValueOf<(typeof streamEvents)[Name]>}[StreamName];

/** All stream events, plus events about the connection itself. */
export const REALTIME_EVENTS = {
  ...streamEvents.contest,
  ...streamEvents.clientBackend,
  /** Emitted for each stream that reconnects. */
  RECONNECT: 'reconnect',
  /** Emitted when a stream fails. */
  DISCONNECT: 'disconnect',
  /** Emitted when all streams are open again after an interruption. Events may have been missed, so refetch data. */
  RESTORED: 'restored',
} as const;

type ConnectionEvents = {
  heartbeat: [];
  reconnect: [stream: StreamName, elapsedMs: number];
  disconnect: [error: unknown];
  /** `restoredAt` comes from `performance.now()`. */
  restored: [restoredAt: number];
};

/** Payload types by event name. Heartbeats have no payload. */
export type StreamPayloads = {[Name in Exclude<StreamEventName, 'heartbeat'>]: StreamEventData[Name]};

/** Listener arguments by event name. */
export type RealtimeEvents = ConnectionEvents & {
  [Name in keyof StreamPayloads]: [data: StreamPayloads[Name]];
};
