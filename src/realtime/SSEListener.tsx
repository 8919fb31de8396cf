import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';
import {useReduxSelector} from '@/store';

import {sseEventEmitter} from './emitters';
import {REALTIME_EVENTS, type RealtimeEvents} from './events';
import {forwardedEvents, type StreamInputs} from './streams/inputs';
import {ServerSentEventListener} from './streams/ServerSentEventListener';

const forwardAs =
  <Name extends keyof RealtimeEvents>(name: Name) =>
  (...values: RealtimeEvents[Name]) =>
    sseEventEmitter.emit(name, ...values);

const forwarding: StreamInputs = {
  onContestHeartbeat: forwardAs(REALTIME_EVENTS.HEARTBEAT),
  onReconnect: forwardAs(REALTIME_EVENTS.RECONNECT),
  onConnectionFailed: forwardAs(REALTIME_EVENTS.DISCONNECT),
};

const namesForScreens: string[] = Object.values(REALTIME_EVENTS);
const isForScreens = (name: string): name is keyof RealtimeEvents => namesForScreens.includes(name);

const {contest, clientBackend} = forwardedEvents;
for (const [name, callback] of Object.entries({...contest, ...clientBackend})) {
  if (isForScreens(name)) forwarding[callback] = forwardAs(name);
}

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
