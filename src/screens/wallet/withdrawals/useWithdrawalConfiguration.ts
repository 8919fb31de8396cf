/*
 * Loads the configuration when the screen mounts and keeps it in state for rendering. The first
 * load and the later refetches share `fetchConfiguration`, which hands its error back to the
 * caller. `undefined` means that nothing has loaded yet.
 */
import {useCallback, useEffect, useState} from 'react';

import {showFailure, useNavigation} from '@/navigation';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import type {WithdrawalConfiguration} from '@/services/records';
import {useRequestOrder} from '@/utils';

import {useGetWithdrawalConfiguration} from './useGetWithdrawalConfiguration';

/**
 * Returns the withdrawal configuration once it has loaded, and refetches it after each reconnect. Shows an error and
 * closes the screen if the first request fails.
 */
export function useWithdrawalConfiguration() {
  const {getWithdrawalConfiguration} = useGetWithdrawalConfiguration();
  const {pop, isCurrentPage} = useNavigation();
  const [configuration, setConfiguration] = useState<Partial<WithdrawalConfiguration>>();

  const startRequest = useRequestOrder();
  const fetchConfiguration = useCallback(async () => {
    const request = startRequest();
    const {error, ...response} = await getWithdrawalConfiguration();
    // A failed request, or one that `accept` turns down, leaves the current configuration in
    // place.
    if (!error && request.accept()) setConfiguration(response);
    return {error};
  }, [startRequest, getWithdrawalConfiguration]);

  useEffect(() => {
    const fetchOrClose = async () => {
      const {error} = await fetchConfiguration();
      // If the player has already moved on, a late failure shows no message and pops nothing.
      if (!error || !isCurrentPage()) return;
      showFailure(error);
      await pop();
    };
    void fetchOrClose();
  }, [fetchConfiguration, isCurrentPage, pop]);

  const {refetch} = useRefetch(fetchConfiguration);
  useRefetchOnReconnect(() => {
    // Before the first success there is nothing to refresh, and the effect above handles that
    // request's failure.
    if (configuration) void refetch();
  });
  return configuration;
}
