import {useEffect, useState} from 'react';

import {NAVIGATION_ROOTS} from '@/constants/screens';
import {firstTab, goToLobby, goToOnboarding} from '@/navigation';
import {lobbyPrefetch} from '@/screens/lobby/useFetchLobbyData';
import {pickEmLobbyPrefetch} from '@/screens/lobby/useGetPickEmLobby';
import {useFirebaseService, useLaunchService} from '@/services';
import {networkingService} from '@/services/networking';
import {selectAccessToken, store} from '@/store';
import {setLaunchURL} from '@/store/ui';
import {isTokenExpired, parseJwt, withTimeout} from '@/utils';

import {useCheckAppVersion} from './useCheckAppVersion';
import {useFetchRemoteConfig} from './useFetchRemoteConfig';
import {useInitiateI18n} from './useInitiateI18n';
import {useServerSwitchPrompt} from './useServerSwitchPrompt';

const remoteFlagsLimit = 10_000;
/** In milliseconds. So long the lobby waits for the session: if that has ended, it would flash up and be gone. */
const sessionLimit = 500;

const earlyFirstTab = firstTab === NAVIGATION_ROOTS.MORE_GAMES ? lobbyPrefetch : pickEmLobbyPrefetch;

/** Access tokens last for minutes. With an expired one the lobby's first requests would be refused, and sent again. */
async function refreshExpiredSession() {
  const token = selectAccessToken(store.getState());
  // Of one that can't be read only the servers know.
  if (token && parseJwt({token}) && isTokenExpired({token})) await networkingService.refreshSession(token);
}

/**
 * Gets the client ready while the spinner shows: launch link, configuration, texts, version, remote flags. Ends at
 * the lobby or the onboarding; the steps themselves put up the failure screens.
 */
export function useBootstrap() {
  const launchService = useLaunchService();
  const firebaseService = useFirebaseService();
  const {fetchRemoteConfig} = useFetchRemoteConfig();
  const {initiateI18n} = useInitiateI18n();
  const {checkAppVersion} = useCheckAppVersion();
  const {serverPrompt, confirmServerSwitch} = useServerSwitchPrompt();
  const [isBootstrapped, setIsBootstrapped] = useState(false);

  const readLaunchLink = async () => {
    const launchURL = await launchService.getLaunchURL();
    if (!launchURL || !(await confirmServerSwitch(launchURL))) return undefined;
    const {protocol, hostname, query} = launchURL;
    const {environment, configId} = query;
    store.dispatch(
      setLaunchURL({initialURL: JSON.stringify({protocol, hostname, query: {environment, configId}})}),
    );
    return launchURL;
  };

  useEffect(() => {
    const start = async () => {
      const flagsReady = withTimeout(firebaseService.initialize(), remoteFlagsLimit).catch(() => {});
      const launchURL = await readLaunchLink();
      await fetchRemoteConfig({
        launchURL,
        onSuccess: async fetched => {
          const textsReady = initiateI18n(fetched);
          const sessionReady = withTimeout(refreshExpiredSession(), sessionLimit).catch(() => {});
          if (selectAccessToken(store.getState())) earlyFirstTab.start();
          await textsReady;
          await checkAppVersion({
            config: fetched.config,
            onSuccess: async () => {
              await Promise.all([flagsReady, sessionReady]);
              setIsBootstrapped(true);
            },
          });
        },
      });
    };

    void start();
    // Start-up runs once for each main screen.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  // In an effect, so that whoever waits for the flag sees it before the root is gone, and a main screen that another
  // launch has replaced keeps quiet.
  useEffect(() => {
    if (!isBootstrapped) return;
    if (selectAccessToken(store.getState())) goToLobby();
    else goToOnboarding();
  }, [isBootstrapped]);

  return {isBootstrapped, serverPrompt};
}
