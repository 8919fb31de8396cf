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

/** Reads what all screens share, once by itself and again at each call. */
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
  // What has settled while the client was away is no longer among them.
  const entries = useRefetch(() => fetchEntries({statuses: availableEntryStatuses, overwrite: true}), {
    refetchWhenHidden: true,
  });

  const loadAppData = async () => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    const renewals = isSignedIn
      ? [user.refetch, balance.refetch, refetchLevels, refetchLobby, entries.refetch]
      : [refetchLobby];
    await runTasks(renewals.map(renew => () => renew(1)));
    dispatch(setIsLoadingGlobal({isLoading: false}));
  };

  useEffect(() => {
    dispatch(setIsLoadingGlobal({isLoading: true}));
    void loadAppData();
    // Once for each lobby that is shown.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  return {
    loadAppData,
    /** Asks for configuration, texts and required version again. */
    updateConfiguration: () => configuration.refetch(),
    fetchContestsLobby,
  };
}
