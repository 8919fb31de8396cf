import {useEffect} from 'react';

import {useFetchUser} from '@/screens/accounts/useFetchUser';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useFetchLobbyData} from '@/screens/lobby/useFetchLobbyData';
import {useGetLevels} from '@/screens/lobby/useGetLevels';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {availableEntryStatuses} from '@/services/entryDefaults';
import {rememberPlayer, selectAccessToken, store, useAppDispatch} from '@/store';
import {setIsLoadingGlobal} from '@/store/ui';
import {runTasks, sleep, type Outcome} from '@/utils';

import {useCheckAppVersion} from './useCheckAppVersion';
import {useFetchRemoteConfig} from './useFetchRemoteConfig';
import {useInitiateI18n} from './useInitiateI18n';

type Read = () => Promise<Outcome>;

/** Until what has failed is tried again, in milliseconds. */
const pause = 1000;

/**
 * Keeps fresh what all screens share. Runs once by itself; each later call also asks for configuration, texts and
 * required version again, so it may end at a failure screen.
 */
export function useLoadAppData() {
  const dispatch = useAppDispatch();
  const {fetchUser} = useFetchUser();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getLevels} = useGetLevels();
  const {fetchContestsLobby, isLoading: isLobbyLoading} = useFetchLobbyData();
  const {fetchEntries} = useFetchEntries();
  const {fetchRemoteConfig} = useFetchRemoteConfig();
  const {initiateI18n} = useInitiateI18n();
  const {checkAppVersion} = useCheckAppVersion();

  const updateConfigAndI18n = () =>
    fetchRemoteConfig({
      onSuccess: async fetched => {
        await initiateI18n(fetched);
        await checkAppVersion(fetched);
      },
    });

  const loadAppData = async ({isInitialLoad = false} = {}) => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    const player = rememberPlayer();
    const failed: Read[] = [];
    /** What is the player's own has no button to ask for it again, and without it they look like a stranger. */
    const own = (read: Read) => async () => {
      const {error} = await read();
      if (error) failed.push(read);
    };
    const tasks = isSignedIn
      ? [
          own(fetchUser),
          own(fetchWalletBalance),
          own(getLevels),
          fetchContestsLobby,
          // What has settled while the client was away is no longer among them.
          own(() => fetchEntries({statuses: availableEntryStatuses, overwrite: true})),
        ]
      : [fetchContestsLobby];

    await runTasks(isInitialLoad ? tasks : [...tasks, updateConfigAndI18n]);
    dispatch(setIsLoadingGlobal({isLoading: false}));

    if (!failed.length) return;
    await sleep(pause);
    if (player.isSignedIn()) await runTasks(failed);
  };

  useEffect(() => {
    dispatch(setIsLoadingGlobal({isLoading: true}));
    void loadAppData({isInitialLoad: true});
    // Once for each lobby that is shown.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  return {loadAppData, fetchContestsLobby, isLobbyLoading};
}
