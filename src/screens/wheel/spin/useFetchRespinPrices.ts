/*
 * Finds the prices for a repeated spin, preferring those in the store and requesting new ones only
 * if the quote state rules the stored ones out. Prices and picks are read from the store at the
 * moment of each check, so a change during the request is noticed.
 */
import {deepEqual} from 'fast-equals';

import {ContestRenderTypes} from '@/constants/schema';
import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import type {PrizesPerGroup} from '@/services/records';
import {selectPickEmRawMultipliers, selectPickEmSelections, selectQuoteState, store} from '@/store';
import {handleNetworkError, readTimeout, withTimeout, type OperationError} from '@/utils';

import type {Spin} from '../entrySubmission/useWheelEntry';

/** Empty if the picks are no longer available. */
type RespinPrices = {prizesPerGroup?: PrizesPerGroup; error?: OperationError | null};

/** Loads the prices for another spin with the same picks. */
export function useFetchRespinPrices({contestId, rawSelections}: Spin) {
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const {getMultiLinePaytables} = useGetMultiLineMultipliers({...scope, isSecondary: true});

  const getCurrentPrices = () => {
    const state = store.getState();
    // Outdated prices may include a reward that was used up by the last spin.
    const arePricesValid = ['priced', 'moving', 'current'].includes(selectQuoteState(scope)(state));
    return arePricesValid ? selectPickEmRawMultipliers(scope)(state) : undefined;
  };
  const arePicksAvailable = () => deepEqual(selectPickEmSelections(scope)(store.getState()), rawSelections);

  const fetchRespinPrices = async (): Promise<RespinPrices> => {
    const currentPrices = getCurrentPrices();
    if (currentPrices) return {prizesPerGroup: currentPrices};
    if (!arePicksAvailable()) return {};

    // Whether the request succeeds, fails or times out, only `error` is taken from the outcome.
    // The prices themselves are read from the store on the next line.
    const {error} = await withTimeout(getMultiLinePaytables({}), readTimeout).catch(handleNetworkError);
    // An error is dropped if the picks changed during the request, because it no longer concerns
    // this spin.
    return {prizesPerGroup: getCurrentPrices(), error: arePicksAvailable() ? error : undefined};
  };
  return {fetchRespinPrices};
}
