/*
 * Sends a location token to the backend unless the store says that a location is already saved.
 */
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useUserService} from '@/services';
import {selectAccessToken, selectHasSavedLocation, store, useAppDispatch} from '@/store';
import {setSavedXpointLocation} from '@/store/settings';
import {useOperation} from '@/utils';

const isAlreadySavedError = (cause: unknown) =>
  Object(cause).errorCode === ErrorCodesEnum.INITIAL_LOCATION_SET;

/** Saves the player's first location. The backend accepts only one. */
export function useSaveLocation() {
  const userService = useUserService();
  const dispatch = useAppDispatch();

  return useOperation({
    saveLocation: async ({xpointToken}: {xpointToken?: string}) => {
      // Read at the time of the call, so a save that finished since the last render counts.
      const state = store.getState();
      if (!xpointToken || !selectAccessToken(state) || selectHasSavedLocation(state)) return;
      try {
        await userService.saveLocation({xpointToken});
      } catch (cause) {
        // The error is still passed on, but setting the flag keeps later calls from sending a
        // request that would be rejected again.
        if (isAlreadySavedError(cause)) dispatch(setSavedXpointLocation());
        throw cause;
      }
      dispatch(setSavedXpointLocation());
    },
  });
}
