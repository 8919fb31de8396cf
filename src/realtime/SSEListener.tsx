/*
 * Ties one `StreamClient` to the lifetime of a component that draws nothing. After each render,
 * the client receives the current URLs, interests and token, while a second effect starts it and
 * connects it to app state and network changes. Effects run in the order of their declaration, so
 * the client has its inputs before `start` is called.
 */
import {useEffect, useState} from 'react';

import {ContentTypes} from '@/constants/remoteConfig';
import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';
import {useConfigService, useNetworkingService} from '@/services';
import {store, useReduxSelector, type RootState} from '@/store';

import {StreamClient} from './streams/StreamClient';

/** Signed-out users also receive live events, using the anonymous token. */
const selectStreamToken = ({authentication: {accessToken, anonToken}}: RootState) =>
  accessToken || anonToken || '';

/** Keeps the event streams open while mounted. */
export function SSEListener() {
  const configService = useConfigService();
  const networkingService = useNetworkingService();
  const accessToken = useReduxSelector(selectStreamToken);
  const [client] = useState(() => new StreamClient());

  useEffect(() => {
    client.update({
      urls: {
        contest: configService.getUrl(ContentTypes.CONTEST_SSE),
        clientBackend: configService.getUrl(ContentTypes.CBE_SSE),
      },
      interests: {
        clientBackend: configService.getValue('defaults.clientBackendInterests', ['contestUpdates']),
      },
      accessToken,
      // Read the new token from the store, because the `accessToken` captured by this render may
      // be outdated after the refresh.
      refreshAccessToken: async oldToken => {
        await networkingService.refreshSession(oldToken);
        return selectStreamToken(store.getState());
      },
    });
  });

  useEffect(() => {
    client.start();
    const unsubscribeAppState = appState.onChange(client.handleAppStateChange);
    const unsubscribeNetwork = onBackOnline(client.reconnectNow);
    return () => {
      unsubscribeAppState();
      unsubscribeNetwork();
      client.stop();
    };
  }, [client]);

  return null;
}
