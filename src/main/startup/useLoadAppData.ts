import {useEffect} from 'react';

import {useFetchUser} from '@/screens/accounts/useFetchUser';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useFetchLobbyData} from '@/screens/lobby/useFetchLobbyData';
import {useGetLevels} from '@/screens/lobby/useGetLevels';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {availableEntryStatuses} from '@/services/entryDefaults';
import {selectAccessToken, store, useAppDispatch} from '@/store';
import {setIsLoadingGlobal} from '@/store/ui';
import {runTasks} from '@/utils';

import {useCheckAppVersion} from './useCheckAppVersion';
import {useFetchRemoteConfig} from './useFetchRemoteConfig';
import {useInitiateI18n} from './useInitiateI18n';

/**
 * Fetches the player's data and the lobby when the component mounts. Returns functions to refetch them and the
 * configuration.
 */
export function useLoadAppData() {
  const dispatch = useAppDispatch();
  const {fetchUser} = useFetchUser();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {refetchLevels} = useGetLevels();
  const {fetchContestsLobby, refetchLobby} = useFetchLobbyData();
  const {fetchEntries} = useFetchEntries();
  const {fetchRemoteConfig} = useFetchRemoteConfig();
  const {initiateI18n} = useInitiateI18n();
  const {checkAppVersion} = useCheckAppVersion();

  const configuration = useRefetch(
    () =>
      fetchRemoteConfig({
        isUpdate: true,
        onSuccess: async fetched => {
          await initiateI18n(fetched);
          await checkAppVersion(fetched);
        },
      }),
    {refetchWhenHidden: true},
  );
  const user = useRefetch(fetchUser, {refetchWhenHidden: true});
  const balance = useRefetch(fetchWalletBalance, {refetchWhenHidden: true});
  // Overwrite the stored entries, because some may have been settled while the app was in the background.
  const entries = useRefetch(() => fetchEntries({statuses: availableEntryStatuses, overwrite: true}), {
    refetchWhenHidden: true,
  });

  const loadAppData = async () => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    const refetchFunctions = isSignedIn
      ? [user.refetch, balance.refetch, refetchLevels, refetchLobby, entries.refetch]
      : [refetchLobby];
    await runTasks(refetchFunctions.map(refetch => () => refetch(1)));
    dispatch(setIsLoadingGlobal({isLoading: false}));
  };

  useEffect(() => {
    dispatch(setIsLoadingGlobal({isLoading: true}));
    void loadAppData();
    // Runs only when the component mounts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  return {
    loadAppData,
    /** Refetches the configuration and the translations, and checks the app version again. */
    updateConfiguration: () => configuration.refetch(),
    fetchContestsLobby,
  };
}
