import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService} from '@/services';
import {selectLoadedBalances, getSignedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setUserLevels} from '@/store/loyalty';
import {createRequestOrder, useOnChange, useOperation} from '@/utils';

/** In milliseconds. */
const debounceTime = 1000;

/** Ignores stale responses, so that they can't undo a level that the player has just reached. */
const startRequest = createRequestOrder();

/** Returns functions that fetch the player's loyalty levels. Also refetches the levels when they may have changed. */
export function useGetLevels() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    getLevels: async () => {
      const request = startRequest();
      const userId = getSignedInUserId();
      const {global, gameLevels = [], boostedXP = false} = await clientBackendService.getUserLevels({userId});
      if (!request.accept()) return;
      const levelsById = Object.fromEntries(gameLevels.map(level => [level._id, level]));
      dispatch(setUserLevels({global, gameLevels: levelsById, boostedXP}));
    },
  });

  const {refetch, refetchDebounced} = useRefetch(operation.getLevels, {
    refetchWhenHidden: true,
    debounceTime,
  });
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refetchDebounced);
  // Refetches the levels when the balance changes, because entries and wins earn loyalty points. The push event above
  // may not reach the device.
  useOnChange(useReduxSelector(selectLoadedBalances), refetchDebounced);

  return Object.assign(operation, {refetchLevels: refetch});
}
