import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useUserService} from '@/services';
import {selectAccessToken, selectHasSavedLocation, store, useAppDispatch} from '@/store';
import {setSavedXpointLocation} from '@/store/settings';
import {useOperation} from '@/utils';

const isKnownAlready = (cause: unknown) => Object(cause).errorCode === ErrorCodesEnum.INITIAL_LOCATION_SET;

/** Tells the servers where the player was first seen, once. */
export function useSaveLocation() {
  const userService = useUserService();
  const dispatch = useAppDispatch();

  return useOperation({
    saveLocation: async ({xpointToken}: {xpointToken?: string}) => {
      const state = store.getState();
      if (!xpointToken || !selectAccessToken(state) || selectHasSavedLocation(state)) return;
      try {
        await userService.saveLocation({xpointToken});
      } catch (cause) {
        if (isKnownAlready(cause)) dispatch(setSavedXpointLocation());
        throw cause;
      }
      dispatch(setSavedXpointLocation());
    },
  });
}
