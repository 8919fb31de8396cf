/*
 * Ties each realtime event to the callback that receives it and derives the types for a
 * connection's settings from that table. The stream kinds and the callback names both come from
 * `forwardedEvents`, so a new entry there also adds an optional callback to `StreamInputs`. Apart
 * from the table, everything declared here exists only at compile time.
 */
import {res} from './res';

const {GroupEvents, ContestEvents, ClientBackendEvents} = res;

/**
 * The conditional looks redundant, but it makes TypeScript handle each member of a union
 * separately. Without it, `keyof` on a union of tables would give only the keys they share, and
 * the three streams share none.
 */
type ValueOfEach<Table> = Table extends unknown ? Table[keyof Table] : never;

/** The callback of each event. Those that steer the connection itself have none here. */
export const forwardedEvents = {
  group: {
    [GroupEvents.GroupUpdated]: 'onGroupUpdated',
    [GroupEvents.GroupCreated]: 'onGroupCreated',
    [GroupEvents.BulkGroupCreated]: 'onBulkGroupCreated',
    [GroupEvents.BulkGroupRenewed]: 'onBulkGroupRenewed',
    [GroupEvents.BulkGroupStatusUpdated]: 'onBulkGroupStatusUpdated',
    [GroupEvents.GroupStatusUpdated]: 'onGroupStatusUpdated',
    [GroupEvents.MembershipCreated]: 'onMembershipCreated',
    [GroupEvents.MembershipUpdated]: 'onMembershipUpdated',
    [GroupEvents.MembershipDeleted]: 'onMembershipDeleted',
    [GroupEvents.ProcessedContestClosed]: 'onProcessContestClosed',
  },
  contest: {
    [ContestEvents.LEADERBOARD_CREATED_EVENT]: 'onLeaderboardCreated',
    [ContestEvents.SCOREBOARD_UPDATED_EVENT]: 'onScoreboardUpdated',
    [ContestEvents.ENTRIES_COUNT_UPDATED]: 'onEntriesCountUpdated',
    [ContestEvents.ENTRY_CHOICE_COUNT_UPDATED]: 'onEntryChoiceCountUpdated',
    [ContestEvents.CONTEST_STATUS_UPDATED]: 'onContestStatusUpdated',
    [ContestEvents.CONTEST_UPDATED]: 'onContestUpdated',
    [ContestEvents.QUESTION_CREATED]: 'onQuestionCreated',
    [ContestEvents.QUESTION_UPDATED]: 'onQuestionUpdated',
    [ContestEvents.SPORTDATA_UPDATED]: 'onSportdataUpdated',
    [ContestEvents.ENTRIES_STATUSES_UPDATED]: 'onEntriesStatusesUpdated',
    [ContestEvents.QUESTION_DELETED]: 'onQuestionDeleted',
    [ContestEvents.BULK_QUESTION_STATUS_UPDATED]: 'onBulkQuestionStatusUpdated',
    [ContestEvents.BULK_QUESTIONS_UPDATED]: 'onBulkQuestionsUpdated',
  },
  clientBackend: {[ClientBackendEvents.ContestUpdated]: 'onClientBackendContestUpdated'},
} as const satisfies {
  /**
   * `satisfies` reports an event that has no entry here, while `as const` keeps the callback names
   * as literals. With a plain type annotation they would widen to `string`, and `EventCallback`
   * would no longer list them.
   */
  group: Record<ValueOfEach<typeof GroupEvents>, string>;
  contest: Record<Exclude<ValueOfEach<typeof ContestEvents>, 'config' | 'heartbeat'>, string>;
  clientBackend: Record<ValueOfEach<typeof ClientBackendEvents>, string>;
};

type ForwardedEvents = typeof forwardedEvents;
export type StreamKind = keyof ForwardedEvents;

export type EventCallback = ValueOfEach<ForwardedEvents[StreamKind]>;

export type StreamInputs = {
  /** The API host, for renewing a token that is about to expire. */
  apiUrl?: string;
  groupServiceUrl?: string;
  contestServiceUrl?: string;
  clientBackendUrl?: string;
  groupInterests?: string[];
  contestInterests?: string[];
  clientBackendInterests?: string[];
  accessToken?: string;
  anonToken?: string;
  refreshToken?: string;
  /**
   * Declared by hand because `heartbeat` is excluded from the table, so no callback is derived for
   * it.
   */
  onContestHeartbeat?: () => void;
  onReconnect?: (stream: StreamKind, elapsedMs: number) => void;
  /** The inputs hold all three tokens: never log them. */
  onConnectionFailed?: (error: unknown, inputs: StreamInputs, state: object) => void;
} & {[Callback in EventCallback]?: (data: any) => void};
