import {useEffect, useState} from 'react';

import {NAVIGATION_ROOTS} from '@/constants/screens';
import {firstTabId, goToLobby, goToOnboarding} from '@/navigation';
import {lobbyPrefetch} from '@/screens/lobby/useFetchLobbyData';
import {pickEmLobbyPrefetch} from '@/screens/lobby/useGetPickEmLobby';
import {useFirebaseService, useLaunchService} from '@/services';
import {networkingService} from '@/services/networking';
import {selectAccessToken, store} from '@/store';
import {setLaunchURL} from '@/store/ui';
import {isTokenExpired, parseJwt, withTimeout} from '@/utils';

import {useCheckAppVersion} from './useCheckAppVersion';
import {useFetchRemoteConfig, type FetchedConfig} from './useFetchRemoteConfig';
import {useInitiateI18n} from './useInitiateI18n';
import {useServerSwitchPrompt} from './useServerSwitchPrompt';

/** In milliseconds. */
const remoteFlagsTimeout = 10_000;
/**
 * How long startup waits for the session refresh, in milliseconds. If the session has ended, the player should be
 * logged out before the lobby appears.
 */
const sessionTimeout = 500;

const firstTabPrefetch = firstTabId === NAVIGATION_ROOTS.MORE_GAMES ? lobbyPrefetch : pickEmLobbyPrefetch;

/** Refreshes an expired access token so that the server doesn't reject the lobby's first requests. */
async function refreshExpiredSession() {
  const token = selectAccessToken(store.getState());
  if (!token) return;
  // `isTokenExpired` returns true for tokens that can't be parsed, but the server may still accept them.
  const canParseToken = parseJwt({token}) !== null;
  if (canParseToken && isTokenExpired({token})) await networkingService.refreshSession(token);
}

/**
 * Starts the app: reads the launch link, loads the configuration and the translations, and checks the app version. Then
 * opens the lobby or the onboarding screen.
 */
export function useBootstrap() {
  const launchService = useLaunchService();
  const firebaseService = useFirebaseService();
  const {fetchRemoteConfig} = useFetchRemoteConfig();
  const {initiateI18n} = useInitiateI18n();
  const {checkAppVersion} = useCheckAppVersion();
  const {serverPrompt, confirmServerSwitch} = useServerSwitchPrompt();
  const [isBootstrapped, setIsBootstrapped] = useState(false);

  const start = async () => {
    const flagsReady = withTimeout(firebaseService.initialize(), remoteFlagsTimeout).catch(() => {});
    const launchURL = await readLaunchLink();
    await fetchRemoteConfig({
      launchURL,
      onSuccess: fetched => void continueWithConfig(fetched, flagsReady),
    });
  };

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

  const continueWithConfig = async (fetched: FetchedConfig, flagsReady: Promise<unknown>) => {
    const translationsReady = initiateI18n(fetched);
    const sessionReady = withTimeout(refreshExpiredSession(), sessionTimeout).catch(() => {});
    if (selectAccessToken(store.getState())) firstTabPrefetch.start();
    await translationsReady;
    await checkAppVersion({
      config: fetched.config,
      onSuccess: async () => {
        await Promise.all([flagsReady, sessionReady]);
        setIsBootstrapped(true);
      },
    });
  };

  useEffect(() => {
    void start();
    // Runs only when the component mounts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  // Navigate in an effect, which doesn't run if this screen has unmounted in the meantime.
  useEffect(() => {
    if (!isBootstrapped) return;
    if (selectAccessToken(store.getState())) goToLobby();
    else goToOnboarding();
  }, [isBootstrapped]);

  return {isBootstrapped, serverPrompt};
}
