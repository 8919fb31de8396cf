import {useEffect, useState} from 'react';

import {ContentTypes} from '@/constants/remoteConfig';
import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';
import {useConfigService, useNetworkingService} from '@/services';
import {store, useReduxSelector, type RootState} from '@/store';

import {StreamClient} from './streams/StreamClient';

/** Visitors hear live events too, with the anonymous token. */
const selectStreamToken = ({authentication: {accessToken, anonToken}}: RootState) =>
  accessToken || anonToken || '';

/** Draws nothing; while it is mounted, the backend's live events reach every screen. */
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
      refreshAccessToken: async expired => {
        await networkingService.refreshSession(expired);
        return selectStreamToken(store.getState());
      },
    });
  });

  useEffect(() => {
    client.start();
    const stops = [appState.onChange(client.handleAppStateChange), onBackOnline(client.handleBackOnline)];
    return () => {
      stops.forEach(stop => stop());
      client.stop();
    };
  }, [client]);

  return null;
}
