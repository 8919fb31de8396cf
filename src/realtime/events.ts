import type {ValueOf} from '@/constants/enums';
import type {StreamEventData} from '@/services/records';

/** Which stream brings which live event, by its name on the wire. */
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

type StreamEvent = {[Name in StreamName]: ValueOf<(typeof streamEvents)[Name]>}[StreamName];

/** What screens can hear: what the streams bring, and how the streams themselves are. */
export const REALTIME_EVENTS = {
  ...streamEvents.contest,
  ...streamEvents.clientBackend,
  RECONNECT: 'reconnect',
  DISCONNECT: 'disconnect',
  /** All streams are open again. What they would have brought meanwhile is missing. */
  RESTORED: 'restored',
} as const;

type ConnectionEvents = {
  heartbeat: [];
  reconnect: [stream: StreamName, elapsedMs: number];
  disconnect: [error: unknown];
  restored: [at: number];
};

/** What the streams bring beside their heartbeat. */
export type StreamPayloads = {[Name in Exclude<StreamEvent, 'heartbeat'>]: StreamEventData[Name]};

/** What each event carries. */
export type RealtimeEvents = ConnectionEvents & {
  [Name in keyof StreamPayloads]: [data: StreamPayloads[Name]];
};
