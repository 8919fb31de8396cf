import {ContentTypes} from '@/constants/application';
import {useConfigService} from '@/services';
import {useReduxSelector} from '@/store';

import {sseEventEmitter} from './emitters';
import {REALTIME_EVENTS, type RealtimeEvents} from './events';
import {ServerSentEventListener} from './streams/ServerSentEventListener';

const forwardAs =
  <Name extends keyof RealtimeEvents>(name: Name) =>
  (...values: RealtimeEvents[Name]) =>
    sseEventEmitter.emit(name, ...values);

const forwarding = {
  onContestHeartbeat: forwardAs(REALTIME_EVENTS.HEARTBEAT),
  onEntriesCountUpdated: forwardAs(REALTIME_EVENTS.ENTRIES_COUNT_UPDATED),
  onLeaderboardCreated: forwardAs(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT),
  onScoreboardUpdated: forwardAs(REALTIME_EVENTS.SCOREBOARD_UPDATED_EVENT),
  onContestStatusUpdated: forwardAs(REALTIME_EVENTS.CONTEST_STATUS_UPDATED),
  onContestUpdated: forwardAs(REALTIME_EVENTS.CONTEST_UPDATED),
  onClientBackendContestUpdated: forwardAs(REALTIME_EVENTS.CBE_CONTEST_UPDATED),
  onQuestionCreated: forwardAs(REALTIME_EVENTS.QUESTION_CREATED),
  onQuestionUpdated: forwardAs(REALTIME_EVENTS.QUESTION_UPDATED),
  onQuestionDeleted: forwardAs(REALTIME_EVENTS.QUESTION_DELETED),
  onEntriesStatusesUpdated: forwardAs(REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED),
  onBulkQuestionStatusUpdated: forwardAs(REALTIME_EVENTS.BULK_QUESTION_STATUS_UPDATED),
  onBulkQuestionsUpdated: forwardAs(REALTIME_EVENTS.BULK_QUESTIONS_UPDATED),
  onSportdataUpdated: forwardAs(REALTIME_EVENTS.SPORTDATA_UPDATED_EVENT),
  onReconnect: forwardAs(REALTIME_EVENTS.RECONNECT),
  onConnectionFailed: forwardAs(REALTIME_EVENTS.DISCONNECT),
};

/** Passes the backend's live events on to every screen. Visitors hear them too, with the anonymous token. */
export function SSEListener() {
  const configService = useConfigService();
  const {anonToken, accessToken, refreshToken} = useReduxSelector(state => state.authentication);
  const visitorToken = anonToken || '';

  return (
    <ServerSentEventListener
      apiUrl={configService.getUrl(ContentTypes.API)}
      contestServiceUrl={configService.getUrl(ContentTypes.CONTEST_SSE)}
      clientBackendUrl={configService.getUrl(ContentTypes.CBE_SSE)}
      clientBackendInterests={configService.getValue('defaults.clientBackendInterests', ['contestUpdates'])}
      anonToken={visitorToken}
      accessToken={accessToken || visitorToken}
      refreshToken={refreshToken || visitorToken}
      {...forwarding}
    />
  );
}
