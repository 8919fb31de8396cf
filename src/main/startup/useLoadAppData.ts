import {useEffect} from 'react';

import {useFetchUser} from '@/screens/accounts/useFetchUser';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useFetchLobbyData} from '@/screens/lobby/useFetchLobbyData';
import {useGetLevels} from '@/screens/lobby/useGetLevels';
import {retryDelays, untilAnswered} from '@/screens/shared/untilAnswered';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {availableEntryStatuses} from '@/services/entryDefaults';
import {selectAccessToken, store, useAppDispatch} from '@/store';
import {setIsLoadingGlobal} from '@/store/ui';
import {runTasks, type Outcome} from '@/utils';

import {useCheckAppVersion} from './useCheckAppVersion';
import {useFetchRemoteConfig} from './useFetchRemoteConfig';
import {useInitiateI18n} from './useInitiateI18n';

type Read = () => Promise<Outcome>;

/** Reads what all screens share, once by itself and again at each call. */
export function useLoadAppData() {
  const dispatch = useAppDispatch();
  const {fetchUser} = useFetchUser();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getLevels} = useGetLevels();
  const {fetchContestsLobby} = useFetchLobbyData();
  const {fetchEntries} = useFetchEntries();
  const {fetchRemoteConfig} = useFetchRemoteConfig();
  const {initiateI18n} = useInitiateI18n();
  const {checkAppVersion} = useCheckAppVersion();

  /** Asks for configuration, texts and required version again. */
  const updateConfiguration = () =>
    untilAnswered(() =>
      fetchRemoteConfig({
        isUpdate: true,
        onSuccess: async fetched => {
          await initiateI18n(fetched);
          await checkAppVersion(fetched);
        },
      }),
    );

  const loadAppData = async () => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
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

    await runTasks(tasks);
    dispatch(setIsLoadingGlobal({isLoading: false}));
    await Promise.all(failed.map(read => untilAnswered(read, retryDelays)));
  };

  useEffect(() => {
    dispatch(setIsLoadingGlobal({isLoading: true}));
    void loadAppData();
    // Once for each lobby that is shown.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  return {loadAppData, updateConfiguration, fetchContestsLobby};
}
