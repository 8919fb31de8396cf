import type {StreamEventData} from '@/services/records';

import type {StreamInputs} from './streams/inputs';
import {res} from './streams/res';

const {ContestEvents, ClientBackendEvents} = res;

/** What screens can hear of the live streams; events that are not listed here end at the relay. */
export const REALTIME_EVENTS = {
  HEARTBEAT: ContestEvents.HEARTBEAT,
  ENTRIES_COUNT_UPDATED: ContestEvents.ENTRIES_COUNT_UPDATED,
  LEADERBOARD_CREATED_EVENT: ContestEvents.LEADERBOARD_CREATED_EVENT,
  SCOREBOARD_UPDATED_EVENT: ContestEvents.SCOREBOARD_UPDATED_EVENT,
  CONTEST_STATUS_UPDATED: ContestEvents.CONTEST_STATUS_UPDATED,
  CONTEST_UPDATED: ContestEvents.CONTEST_UPDATED,
  CBE_CONTEST_UPDATED: ClientBackendEvents.ContestUpdated,
  QUESTION_CREATED: ContestEvents.QUESTION_CREATED,
  QUESTION_UPDATED: ContestEvents.QUESTION_UPDATED,
  QUESTION_DELETED: ContestEvents.QUESTION_DELETED,
  ENTRIES_STATUSES_UPDATED: ContestEvents.ENTRIES_STATUSES_UPDATED,
  BULK_QUESTION_STATUS_UPDATED: ContestEvents.BULK_QUESTION_STATUS_UPDATED,
  BULK_QUESTIONS_UPDATED: ContestEvents.BULK_QUESTIONS_UPDATED,
  SPORTDATA_UPDATED_EVENT: ContestEvents.SPORTDATA_UPDATED,
  RECONNECT: 'reconnect',
  DISCONNECT: 'disconnect',
} as const;

type ArgumentsOf<Callback extends 'onReconnect' | 'onConnectionFailed'> = Parameters<
  NonNullable<StreamInputs[Callback]>
>;

type ConnectionEvents = {
  heartbeat: [];
  reconnect: ArgumentsOf<'onReconnect'>;
  disconnect: ArgumentsOf<'onConnectionFailed'>;
};

type EventName = (typeof REALTIME_EVENTS)[keyof typeof REALTIME_EVENTS];

/** What each event carries. */
export type RealtimeEvents = ConnectionEvents & {
  [Name in Exclude<EventName, keyof ConnectionEvents>]: [data: StreamEventData[Name]];
};
